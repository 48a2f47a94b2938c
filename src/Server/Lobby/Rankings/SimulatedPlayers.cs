using System.Collections.Concurrent;
using Swingvale;
using SwingvaleTable;
using LeagueGrade = Swingvale.LeagueGrade;

namespace Server;

/// <summary>
/// The simulated players who fill the rankings and compete in matches. Their data is calculated from their ID and the date, so
/// nothing is stored.
/// </summary>
/// <param name="isTaken">Returns whether a real player has this name.</param>
sealed partial class SimulatedPlayers(TableManager tables, Func<string, bool>? isTaken = null)
{
    /// <summary>The first player ID of the simulated players. It is higher than the IDs of all accounts.</summary>
    public const long FirstSuid = 1_000_000_000;

    public const int Population = 50_000;

    const int DaysKept = 8;

    /// <summary>The countries with the most simulated players, in descending order.</summary>
    static readonly string[] busyCountries =
    [
        "US", "KR", "JP", "TW", "ES", "MX", "CA", "DE", "FR", "IT", "BR", "AU", "NL", "GB", "DO", "VE", "CU", "PA", "CO", "NZ",
        "PH", "SE", "PL", "ZA", "AR", "CL", "PE", "PT", "CH", "AT", "BE", "DK", "NO", "FI", "IE", "CZ", "TH", "VN", "IN", "ID",
        "NI", "PR", "HK", "CN", "CR", "EC", "UY", "GR", "TR", "SG", "MY", "HU", "RO", "UA", "IL", "HR", "BG", "SK", "GT", "HN",
    ];

    /// <summary>Territories without permanent inhabitants. No simulated players live there.</summary>
    static readonly string[] emptyCountries = ["AQ", "BV", "GS", "HM", "TF", "UM"];

    /// <summary>All other countries. They have about 50 players each, so that no real player is alone in their country.</summary>
    static readonly string[] quietCountries = [.. CountriesFlags.Codes.Except(busyCountries).Except(emptyCountries)];

    readonly ConcurrentDictionary<DateTime, Lazy<WorldRankingSnapshot>> days = [];
    readonly Lazy<SimulatedPlayerNames> names = new(() => new(Population, CountryAt));

    /// <summary>Returns a simulated player's name. If a real player has taken the same name, a number is added.</summary>
    public string NameOf(long suid)
    {
        var plain = names.Value[GetIndex(suid)];
        var name = plain;
        for (var number = 2; isTaken?.Invoke(name) == true; number++)
        {
            name = $"{plain}{number}";
            if (!NicknameAndFlagRules.HasValidLength(name))
                name = $"{plain[..^$"{number}".Length]}{number}";
        }
        return name;
    }

    public static string CountryOf(long suid) => CountryAt(GetIndex(suid));

    public string PhotoOf(long suid)
    {
        var pictures = tables.ProfilePicTable.Container;
        var picture = ShowsBatter(suid)
            ? tables.ProfilePicTable.GetForBatter(BatterOf(suid))
            : pictures[(int)(Hash(suid + PictureChoice) / 2 % pictures.Count)];
        return picture is null ? "" : $"PicId:{picture.PicId}";
    }

    static bool ShowsBatter(long suid) => Hash(suid + PictureChoice) % 2 == 0;

    /// <summary>Returns the simulated players' trophies and ranks on a day. They change at midnight UTC.</summary>
    public WorldRankingSnapshot GetRanking(DateTime date)
    {
        if (days.Count > DaysKept)
            days.Clear();
        return days.GetOrAdd(date.Date, day => new(() => new(day, CountryAt, ParkProgression.GetMaxKeptTrophies(tables)))).Value;
    }

    public int LastRankOf(long suid, DateTime today) => GetRanking(LastSeasonEnd(today)).RankOf(GetIndex(suid));

    public static DateTime LastSeasonEnd(DateTime today) => WorldRanking.SeasonOf(today).AddDays(-1);

    public static long SuidOf(int number) => FirstSuid + number;

    public static int GetIndex(long suid) => (int)((suid - FirstSuid) % Population);

    public static bool IsSimulated(long suid) => suid is >= FirstSuid and < FirstSuid + Population;

    /// <summary>Returns a pseudo-random number for the argument. Consecutive arguments give unrelated results.</summary>
    internal static uint Hash(long number)
    {
        var bits = (ulong)number * 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 32)) * 0xD6E8FEB86659FD93;
        return (uint)(bits >> 33);
    }

    static string CountryAt(int number)
    {
        var seed = Hash(number + 1);
        var (isQuiet, rest) = (seed % 5 == 0, seed / 5);
        return isQuiet
            ? quietCountries[(int)(rest % quietCountries.Length)]
            : busyCountries[(int)(busyCountries.Length * Math.Pow(rest % 10_000 / 10_000.0, 1.6))];
    }
}
