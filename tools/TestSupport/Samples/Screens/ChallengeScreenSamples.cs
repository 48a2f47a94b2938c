using Engine;
using Swingvale;
using SwingvaleGame;

static class ChallengeScreenSamples
{
    static readonly string[] names =
        ["Hanbyeol", "Rocco", "Suzu", "Big Bart", "Lucía", "Kenji", "Olga", SampleUserData.LongestName, "Nils", "Ana"];

    static readonly string[] countries = ["KR", "ES", "JP", "NL", "ES", "JP", "UA", "GS", "NO", "BR"];

    [SampleScreen("Challenge/today")]
    static void Day() =>
        Show(new() { EnterTickets = [new() { Type = PriceType.Gold, Count = 500 }, new() { Type = PriceType.AD }] });

    [SampleScreen("Challenge/explanation of the gold bonus")]
    static void Bonus()
    {
        Day();
        var bonus = Engine.App.Current.Scenes.ScreenRoot.GetInChildren<ChallengeDailyPlay>()!.BonusLabel;
        bonus.Parent!.Parent!.Get<TooltipButtonUI>()!.OnClickTooltip();
    }

    [SampleScreen("Challenge/maximum gold and gems")]
    static void FullPurse()
    {
        User.SetGold(Currency.Gold.MaxShown, 0);
        User.SetJewel(Currency.Gems.MaxShown, 0);
        Day();
    }

    [SampleScreen("Challenge/own rank scrolled out of view")]
    static void Far()
    {
        Show(new() { EnterTickets = [new()], BeforeRank = [Row(1, isOwn: false)], BeforeMyRank = Row(2, isOwn: true) });
        Engine.App.Current.Scenes.ScreenRoot.GetInChildren<RankingList>()!.Rows.ScrollTo(0, atOnce: true);
    }

    [SampleScreen("Challenge/free run available")]
    static void Free() => Show(new() { EnterTickets = [new()] });

    [SampleScreen("Challenge/after a run")]
    static void Back() => Show(new() { EnterTickets = [new() { Type = PriceType.Jewel, Count = 10 }] }, gold: 840, gems: 2);

    [SampleScreen("Challenge/no runs left")]
    static void UsedUp() => Show(new());

    [SampleScreen("Challenge/final ranking, with a box", Duration = 4)]
    static void Won() => Show(Ended(place: 2));

    [SampleScreen("Challenge/final ranking, no box", Duration = 4)]
    static void Nothing() => Show(Ended(place: 480));

    /// <summary>Sets the batters of the day and the time when the ranks are calculated.</summary>
    public static void ChooseBatters() => User.ApplyResponse(new GameModeSelectInfoReq(), new GameModeSelectInfoRes
    {
        BatterIds = [.. Tables.BatterBasicTable.Container.Keys.Order().Take(5)],
        RankCalcStart = DateTime.UtcNow.Date,
        RankCalcEnd = DateTime.UtcNow.Date.AddMinutes(1),
    });

    static ChallengeInfoGetRes Ended(int place) => new()
    {
        IsUpdated = true,
        BeforeMyRank = Row(place, isOwn: true),
        RewardBasicId = BoxAt(place),
        BeforeRank = [.. Enumerable.Range(1, 40).Select(rank => Row(rank, rank == place))],
    };

    static void Show(ChallengeInfoGetRes day, long gold = 0, long gems = 0)
    {
        SampleUserData.TakeOffHat();
        day.RemainTime = new(5, 12, 0);
        (day.CurrentGold, day.MaxGold) = (8200, 50_000);
        day.CurrentMyRank = Row(14, isOwn: true);
        day.CurrentRank = [.. Enumerable.Range(1, 40).Select(rank => Row(rank, rank == 14))];
        day.GoldBuffs = [.. new[] { (0, 1), (300, 1.1f), (900, 1.2f), (1800, 1.35f), (3000, 1.5f) }
            .Select((step, i) => new GoldBuff { Index = i + 1, Trophy = step.Item1, Buff = step.Item2 })];
        day.SelectedGoldBuff = 4;
        var match = Match;
        ChooseBatters();
        (match.PlayGold, match.PlayCash, User.DailyChallenge.Info) = (gold, gems, day);
        UIManager.Instance.Create(UIPanelName.Popup, ChallengePopupUI.Path, withBack: false);
    }

    static ChallengeRank Row(int rank, bool isOwn) => new()
    {
        Rank = rank,
        Suid = isOwn ? User.Suid : 1000 + rank,
        Nickname = names[rank % names.Length],
        Country = countries[rank % countries.Length],
        PhotoUrl = isOwn ? User.PhotoUrl : SampleUserData.GetPhotoUrl(names[rank % names.Length], rank),
        Point = 21_340 - (rank * 40),
        RewardBasicId = BoxAt(rank),
    };

    /// <summary>Returns the ID of the reward box for a rank, or 0 if there is none.</summary>
    static int BoxAt(int rank)
    {
        const int forRanks = 6;
        var box = rank switch
        {
            <= 3 => RewardBoxType.Unique_Box,
            <= 20 => RewardBoxType.Rare_Box,
            <= 60 => RewardBoxType.Gold_Box,
            _ => RewardBoxType.Silver_Box,
        };
        return rank > 100 ? 0 : Tables.RewardBasicTable.Get(box, forRanks)!.RewardBasicId;
    }
}
