using Swingvale;
using SwingvaleTable;
using LeagueGrade = Swingvale.LeagueGrade;

namespace Server;

/// <summary>
/// The other players of the world. There are none on this computer, so they are made up: each from his number alone, and so
/// the same whenever somebody looks.
/// </summary>
sealed class Neighbours(TableManager tables)
{
    /// <summary>Above the numbers of accounts, below those of rivals in matches.</summary>
    public const long FirstSuid = 1_000_000_000;

    /// <summary>As many as the world ranking has places.</summary>
    public const int Population = 50_000;

    const int MostTrophies = 11_000;

    static readonly string[] beginnings =
        ["Ba", "Ko", "Mi", "Tu", "Ra", "Lo", "Ni", "Su", "Fe", "Jo", "Pi", "Ya", "Ve", "Zu", "Da", "Hi", "Ol", "Em", "Ar", "Ki"];

    static readonly string[] endings =
    [
        "ster", "ko", "ra", "bee", "dan", "lin", "mo", "tto", "nny", "ki", "rou", "vel", "shi", "zz", "bo", "ria", "mel", "pper",
        "tan", "gus",
    ];

    static readonly string[] countries =
    [
        "US", "KR", "JP", "TW", "ES", "MX", "CA", "DE", "FR", "IT", "BR", "AU", "NL", "GB", "DO", "VE", "CU", "PA", "CO", "NZ",
        "PH", "SE", "PL", "ZA",
    ];

    public static IReadOnlyList<string> Countries => countries;

    /// <summary>Trophies that a place in the world is worth: few have many.</summary>
    public static int TrophiesAt(int place) =>
        (int)(MostTrophies * Math.Pow(1 - (Math.Log(place) / Math.Log(Population + 1)), 1.3));

    /// <summary>The place that so many trophies earn among the others.</summary>
    public static int PlaceOf(int trophies)
    {
        var (low, high) = (1, Population + 1);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (TrophiesAt(middle) > trophies)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    /// <summary>The place in the season before: their trophies stay as they are.</summary>
    public static int LastRankOf(long suid) => (int)((suid - FirstSuid) % Population) + 1;

    public static string NameOf(long suid)
    {
        var seed = Mix(suid);
        var name = beginnings[seed % (uint)beginnings.Length] + endings[seed / 32 % (uint)endings.Length];
        return seed / 1024 % 3 == 0 ? $"{name}{seed / 4096 % 90 + 10}" : name;
    }

    public static string CountryOf(long suid) => countries[Mix(suid + 1) % (uint)countries.Length];

    public string PhotoOf(long suid)
    {
        var pictures = tables.ProfilePicTable.Container;
        return $"PicId:{pictures[(int)(Mix(suid + 2) % (uint)pictures.Count)].PicId}";
    }

    /// <summary>The profile of somebody in a ranking or league; null for a number that nobody has.</summary>
    public ProfileInfo? Profile(long suid)
    {
        if (suid < FirstSuid)
            return null;
        var trophies = TrophiesAt(LastRankOf(suid));
        var seed = Mix(suid + 3);
        var duels = (trophies / 8) + (int)(seed % 40) + 5;
        var won = duels * (45 + (int)(seed % 20)) / 100;
        var park = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .FindLast(row => row.StadiumOpenTrophy <= trophies)!;
        return new()
        {
            Nickname = NameOf(suid),
            PhotoUrl = PhotoOf(suid),
            Country = CountryOf(suid),
            Gold = (long)(seed % 60) * park.WinGold,
            Trophy = trophies,
            LeagueGrade = GradeFor(trophies),
            LeagueBestGrade = GradeFor(trophies),
            LeagueBestRank = (int)(seed % 20) + 1,
            BattleGameCount = duels,
            BattleWinCount = won,
            BattleLoseCount = duels - won,
            BattleContinueWinCount = (int)(seed % 9) + 1,
            EarnedGold = (long)won * park.WinGold,
            BestHitDistance = 380 + (seed % 900 / 10f),
            BestCombo = (int)(seed / 7 % 12) + 2,
            BestContinueCritical = (int)(seed / 11 % 6) + 1,
            Batter = BatterOf(seed, park),
            PreviousGlobalRank = LastRankOf(suid),
            StadiumId = park.StadiumId,
        };
    }

    static LeagueGrade GradeFor(int trophies) =>
        (LeagueGrade)Math.Clamp(1 + (trophies / 600), (int)LeagueGrade.Rookie, (int)LeagueGrade.World3);

    /// <summary>A batter whom one can have who plays in that park.</summary>
    BatterData2 BatterOf(uint seed, BaseballStadium park)
    {
        var parks = tables.BaseballStadiumTable;
        var reach = parks.GetStadiumIndex(StadiumType.Pvp, park.StadiumId);
        var cards = tables.BatterBasicTable.Container.Values.OfType<BatterBasic>()
            .Where(card => card.Enable && parks.GetStadiumIndex(StadiumType.Pvp, card.GetPosition) <= reach).ToArray();
        return new()
        {
            BesBasicId = cards[seed / 13 % (uint)cards.Length].BatterBasicId,
            Level = 1 + (reach * 2),
            Equipments = [],
            Skills = [],
        };
    }

    /// <summary>Spreads numbers that lie side by side.</summary>
    internal static uint Mix(long number)
    {
        var bits = (ulong)number * 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 32)) * 0xD6E8FEB86659FD93;
        return (uint)(bits >> 33);
    }
}
