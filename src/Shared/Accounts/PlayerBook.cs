using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The players of this computer. The book stands in for sign-in services, of which a desktop has none: whoever sits here may be
/// any of them. Servers trust its codes, since nobody else could have written them.
/// </summary>
public sealed class PlayerBook
{
    const string Head = "Players of this computer. The second line is secret.";
    const int KeyLength = HMACSHA256.HashSizeInBytes;

    static readonly TimeSpan codeLife = TimeSpan.FromMinutes(5);

    readonly Lock gate = new();
    readonly List<BookedPlayer> players = [];
    readonly Action<IReadOnlyCollection<string>> save;
    readonly TimeProvider clock;
    readonly byte[] key;

    /// <param name="written">What the last run has saved.</param>
    /// <param name="save">None forgets everybody at the end.</param>
    public PlayerBook(
        IEnumerable<string>? written = null, Action<IReadOnlyCollection<string>>? save = null, TimeProvider? clock = null)
    {
        (this.save, this.clock) = (save ?? (static _ => { }), clock ?? TimeProvider.System);
        // Of a damaged book all lines come twice, and some are spoilt: whoever can be read is in it.
        string[] lines = [.. written ?? []];
        players.AddRange(lines.Select(ReadPlayer).OfType<BookedPlayer>().DistinctBy(static player => player.Id));
        key = lines.Select(ReadKey).OfType<byte[]>().FirstOrDefault() ?? RandomNumberGenerator.GetBytes(KeyLength);
    }

    public BookedPlayer[] Players
    {
        get
        {
            lock (gate)
                return [.. players];
        }
    }

    /// <summary>Writes a new player into the book.</summary>
    /// <exception cref="IOException">The book can't be saved: then they aren't in it.</exception>
    public BookedPlayer Add(string name)
    {
        lock (gate)
        {
            var number = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) & long.MaxValue;
            var player = new BookedPlayer(number, name.ReplaceLineEndings(" "));
            Save([.. players, player]);
            players.Add(player);
            return player;
        }
    }

    /// <summary>Proves to a server that somebody signs in as this player, for some minutes.</summary>
    public string WriteCode(long player)
    {
        var words = string.Create(CultureInfo.InvariantCulture, $"{player}.{clock.GetUtcNow().ToUnixTimeSeconds()}");
        return $"{words}.{Sign(words)}";
    }

    /// <returns>Null for what this book hasn't written, or long ago.</returns>
    public BookedPlayer? ReadCode(string? code)
    {
        if (code?.Split('.') is not [var player, var time, var sign]
            || !CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(sign), Encoding.UTF8.GetBytes(Sign($"{player}.{time}"))))
        {
            return null;
        }
        var written = DateTimeOffset.FromUnixTimeSeconds(long.Parse(time, CultureInfo.InvariantCulture));
        return clock.GetUtcNow() - written > codeLife
            ? null
            : Array.Find(Players, each => each.Id == long.Parse(player, CultureInfo.InvariantCulture));
    }

    static byte[]? ReadKey(string row)
    {
        var key = new byte[KeyLength];
        return Convert.TryFromBase64String(row, key, out var length) && length == KeyLength ? key : null;
    }

    static BookedPlayer? ReadPlayer(string row) =>
        row.Split(' ', 2) is [var id, var name] && long.TryParse(id, CultureInfo.InvariantCulture, out var number)
            ? new(number, name)
            : null;

    string Sign(string words) => Convert.ToHexString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(words)));

    void Save(IEnumerable<BookedPlayer> all)
    {
        var rows = all.Select(player => string.Create(CultureInfo.InvariantCulture, $"{player.Id} {player.Name}"));
        save([Head, Convert.ToBase64String(key), .. rows]);
    }
}

/// <param name="Id">The same for ever; names may be alike.</param>
public sealed record BookedPlayer(long Id, string Name);
