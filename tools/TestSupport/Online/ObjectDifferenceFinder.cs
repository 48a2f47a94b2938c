using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using MessagePack;

/// <summary>Compares two objects property by property and lists the differences.</summary>
sealed class ObjectDifferenceFinder
{
    /// <summary>Maximum difference between two countdowns. A countdown starts late if the game had to retry a request.</summary>
    static readonly TimeSpan tolerance = TimeSpan.FromSeconds(90);

    /// <summary>Matches a duration such as "1h 42m" in the player's language.</summary>
    readonly Regex clock = new($"(\\d+({string.Join('|', units.Select(static unit => Regex.Escape(TextOf(unit))))}) ?)+");

    static readonly SysMessageType[] units =
    [
        SysMessageType.MainLobby_Box_D, SysMessageType.MainLobby_Box_H, SysMessageType.MainLobby_Box_M,
        SysMessageType.MainLobby_Box_S, SysMessageType.MainLobby_BOX_D2, SysMessageType.MainLobby_BOX_H2,
    ];

    /// <summary>Properties that may differ, each with the reason.</summary>
    static readonly Dictionary<string, string> exceptions = new()
    {
        ["UserData.AccountId"] = "belongs to the login on this computer",
        ["UserData.ChallengeBatterCardId"] = "is chosen again in each session",
        ["UserData.Photo"] = "is only loaded when a screen shows it",
        ["UserData.GoldAni"] = "is waiting to be shown",
        ["UserData.JewelAni"] = "is waiting to be shown",
        ["UserData.TrophyAni"] = "is waiting to be shown",
        ["UserData.StarAni"] = "is waiting to be shown",
        ["UserData.QuestSlimInfos"] = "are only used on arrival",
        ["UserData.NextQuestRemainTime"] = "only runs while a quest slot is empty",
        ["UserData.TournamentInfos"] = "are loaded when their page opens",
        ["UserData.BattleRoyaleInfos"] = "are loaded when their page opens",
        ["UserData.DailyChallenge"] = "is loaded when its page opens",
        ["UserData.StadiumRewards"] = "are loaded when their page opens",
        ["UserData.TourRemainTime"] = "never ends, because cups are always open",
        ["UserData.MegaRemainTime"] = "never ends, because practice is always open",
        ["UserRewardBox.GetAni"] = "is waiting to be shown",
        ["UserRewardBox.HasCountdownEnded"] = "only triggers a request",
        ["UserData.MailRemainTime"] = "only triggers a request",
        ["UserRewardBox.Data"] = "is the message that announced the box",
        ["ProfileInfo.LeagueBestRank"] = "can still change, and is loaded when the profile opens",
        ["ProfileInfo.Batter"] = "is only shown to other players",
        ["ProfileInfo.Gold"] = "is never shown",
        ["ProfileInfo.EarnedGold"] = "is never shown",
        ["ShopData.Packages"] = "may include hidden packages",
        ["PackageData.Iap"] = "comes from the store",
        ["ProductData.Iap"] = "comes from the store",
    };

    public List<string> Differences { get; } = [];

    public void Compare(string name, object? known, object? fresh)
    {
        if (ReferenceEquals(known, fresh))
            return;
        switch (known, fresh)
        {
            case (RemainTime { IsOver: true }, RemainTime):
                break; // skip ended countdowns, because other properties show whether the game has reacted
            case (RemainTime left, RemainTime right):
                Compare(name, left.Time, right.Time);
                break;
            case (TimeSpan left, TimeSpan right):
                if ((left - right).Duration() > tolerance)
                    Note(name, known, fresh);
                break;
            case (string left, string right) when clock.Replace(left, "") == clock.Replace(right, ""):
                break; // these texts differ only in a duration, which is allowed
            case (null, _) or (_, null) or (string, _) or (ValueType, _):
                if (!Equals(known, fresh))
                    Note(name, known, fresh);
                break;
            case (IEnumerable left, IEnumerable right):
                CompareLists(name, Sort(left), Sort(right));
                break;
            case var _ when known.GetType() != fresh.GetType():
                Note(name, known, fresh);
                break;
            default:
                CompareProperties(name, known, fresh);
                break;
        }
    }

    void CompareLists(string name, object?[] known, object?[] fresh)
    {
        Compare($"{name}, their number", known.Length, fresh.Length);
        for (var place = 0; place < Math.Min(known.Length, fresh.Length); place++)
            Compare($"{name} {place + 1}", known[place], fresh[place]);
    }

    /// <summary>Sorts objects by their ID, because their order in a list may differ.</summary>
    static object?[] Sort(IEnumerable things) =>
        [.. things.Cast<object?>().OrderBy(static thing => thing?.GetType().GetProperty("Id")?.GetValue(thing))];

    void CompareProperties(string name, object known, object fresh)
    {
        // Ignore durations in messages, because they count from the message's arrival and are soon out of date.
        var isMessage = known.GetType().IsDefined(typeof(MessagePackObjectAttribute));
        foreach (var property in known.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            var isStale = isMessage && property.PropertyType == typeof(TimeSpan);
            if (!isStale && !exceptions.ContainsKey($"{property.DeclaringType!.Name}.{property.Name}"))
                Compare($"{name}, {property.Name}", property.GetValue(known), property.GetValue(fresh));
        }
    }

    void Note(string name, object? known, object? fresh) =>
        Differences.Add($"{name}: the running game has {known ?? "nothing"}, a restarted one {fresh ?? "nothing"}");
}
