using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The list of players on this computer, which replaces an online sign-in service. Players choose their name instead of entering
/// a password. The list then creates a signed code for the chosen player, which the servers verify.
/// </summary>
public sealed class LocalProfileList
{
    const string Header = "Players of this computer. The second line is secret.";
    const int KeyLength = HMACSHA256.HashSizeInBytes;

    static readonly TimeSpan codeLifetime = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();
    readonly List<LocalPlayerProfile> players = [];
    readonly Action<IReadOnlyCollection<string>> save;
    readonly TimeProvider clock;
    readonly byte[] key;

    /// <param name="save">Saves the list as lines of text. If null, the list is lost when the program ends.</param>
    public LocalProfileList(
        IEnumerable<string>? savedLines = null, Action<IReadOnlyCollection<string>>? save = null, TimeProvider? clock = null)
    {
        (this.save, this.clock) = (save ?? (static _ => { }), clock ?? TimeProvider.System);
        string[] lines = [.. savedLines ?? []];
        // Skip lines that contain no player, and duplicates. If both copies of the file are damaged, the lines of both are read.
        players.AddRange(lines.Select(ReadPlayer).OfType<LocalPlayerProfile>().DistinctBy(static player => player.Id));
        key = lines.Select(ReadKey).OfType<byte[]>().FirstOrDefault() ?? RandomNumberGenerator.GetBytes(KeyLength);
    }

    public LocalPlayerProfile[] Players
    {
        get
        {
            lock (gate)
                return [.. players];
        }
    }

    /// <summary>Adds a player and saves the list.</summary>
    /// <exception cref="IOException">Thrown if the list can't be saved. The player isn't added then.</exception>
    public LocalPlayerProfile Add(string name)
    {
        lock (gate)
        {
            var number = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) & long.MaxValue;
            var player = new LocalPlayerProfile(number, name.ReplaceLineEndings(" "));
            Save([.. players, player]);
            players.Add(player);
            return player;
        }
    }

    /// <summary>Creates a code that signs a player in to a server. It expires after five minutes.</summary>
    public string CreateSignInCode(long player)
    {
        var payload = string.Create(CultureInfo.InvariantCulture, $"{player}.{clock.GetUtcNow().ToUnixTimeSeconds()}");
        return $"{payload}.{Sign(payload)}";
    }

    /// <summary>Returns the player for whom a sign-in code was created, or null if the code is invalid or has expired.</summary>
    public LocalPlayerProfile? VerifySignInCode(string? code)
    {
        if (code?.Split('.') is not [var player, var time, var signature]
            || !CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign($"{player}.{time}"))))
        {
            return null;
        }
        var created = DateTimeOffset.FromUnixTimeSeconds(long.Parse(time, CultureInfo.InvariantCulture));
        return clock.GetUtcNow() - created > codeLifetime
            ? null
            : Array.Find(Players, candidate => candidate.Id == long.Parse(player, CultureInfo.InvariantCulture));
    }

    static byte[]? ReadKey(string row)
    {
        var key = new byte[KeyLength];
        return Convert.TryFromBase64String(row, key, out var length) && length == KeyLength ? key : null;
    }

    static LocalPlayerProfile? ReadPlayer(string row) =>
        row.Split(' ', 2) is [var id, var name] && long.TryParse(id, CultureInfo.InvariantCulture, out var number)
            ? new(number, name)
            : null;

    string Sign(string payload) => Convert.ToHexString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(payload)));

    void Save(IEnumerable<LocalPlayerProfile> all)
    {
        var rows = all.Select(player => string.Create(CultureInfo.InvariantCulture, $"{player.Id} {player.Name}"));
        save([Header, Convert.ToBase64String(key), .. rows]);
    }
}

/// <param name="Id">The player's permanent ID. Several players can have the same name.</param>
public sealed record LocalPlayerProfile(long Id, string Name);
