using Engine;
using Swingvale;
using SwingvaleBattleRoyale;
using BattleRoyaleInfo = SwingvaleGame.BattleRoyaleInfo;

static class RoyaleScreenSamples
{
    [SampleScreen("Battle royale/selection")]
    static void Choice()
    {
        ShowClasses();
        SampleLobbyPages.Open(LobbyPage.BattleRoyaleSelect);
    }

    [SampleScreen("Battle royale/selection, next box not available")]
    static void NoBox()
    {
        User.BattleRoyaleInfos =
        [
            Info(fee: 150, prize: 700, limit: 450, trophies: 0, stars: 4),
            Info(fee: 800, prize: 3800, limit: 600, trophies: 0, stars: 7),
            Info(fee: 3000, prize: 12_500, limit: 900, trophies: 0, stars: 0),
        ];
        var last = User.BattleRoyaleInfos[^1];
        (last.BoxRemainCount, last.BoxRemainTime) = (0, TimeSpan.FromHours(11));
        SampleLobbyPages.Open(LobbyPage.BattleRoyaleSelect);
    }

    [SampleScreen("Battle royale/waiting room")]
    static void Room() => Fill(3);

    [SampleScreen("Battle royale/waiting room, full")]
    static void FullRoom() => Fill(4).BattleRoyaleStart();

    [SampleScreen("Battle royale/won", Duration = 5)]
    static void Won() => Finish(rank: 1, stars: 10);

    [SampleScreen("Battle royale/third place", Duration = 5)]
    static void Third() => Finish(rank: 3, stars: 4);

    [SampleScreen("Battle royale/nobody scored", Duration = 5)]
    static void Goalless() => Finish(rank: 4, stars: 3, isGoalless: true);

    static void ShowClasses()
    {
        foreach (var park in User.Stadiums)
            park.Trophy = 610; // too few trophies for the most expensive ballpark
        User.BattleRoyaleInfos =
        [
            Info(fee: 150, prize: 700, limit: 450, trophies: 0, stars: 10),
            Info(fee: 800, prize: 3800, limit: 600, trophies: 700, stars: 7),
            Info(fee: 3000, prize: 12_500, limit: 900, trophies: 1800, stars: 0),
        ];
    }

    static BattleRoyaleInfo Info(int fee, int prize, int limit, int trophies, int stars) => new()
    {
        EntryFee = fee,
        WinningPrize = prize,
        LimitStatus = limit,
        OpenTrophy = trophies,
        Lock = trophies > User.Trophy,
        StarCount = stars,
        StarMaxCount = 10,
        BoxRemainCount = 1,
    };

    static BattleRoyaleMatchingPopupUI Fill(int players)
    {
        Match.RoyaleType = BattleRoyaleType.Super;
        Match.MyInfo.PlayerId = 1;
        var room = UIManager.Instance.Create<BattleRoyaleMatchingPopupUI>(
            UIPanelName.Popup, BattleRoyaleMatchingPopupUI.Path, withBack: false)!;
        var all = Players();
        if (players < all.Length)
            all[2] = null;
        room.SetPVPUserInfo(all);
        return room;
    }

    static void Finish(int rank, int stars, bool isGoalless = false)
    {
        SampleUserData.TakeOffHat();
        ShowClasses();
        Match.Begin(GameMode.BattleRoyale);
        Match.RoyaleType = BattleRoyaleType.Royal;
        Match.SelectBaseballStadiumId = BattleRoyaleMatchingPopupUI.Park.StadiumId;
        Match.MyInfo.PlayerId = 1;
        var players = Players(isGoalless ? SampleUserData.LongestName : "Rocco");
        Match.SetPlayers(players[0], players[1..]);
        Match.StarCount = stars - (4 - rank);
        if (!isGoalless)
            CupScreenSamples.Bat();
        var ranks = new[] { 1, 2, 3, 4 }.Where(place => place != rank).ToArray();
        int[] points = [5_620, 3_480, 1_260, 0];
        Match.MyInfo.Score = points[rank - 1];
        for (var i = 0; i < ranks.Length; i++)
            Match.UserInfos[i].Score = points[ranks[i] - 1];
        var screen = UIManager.Instance.Create<BattleRoyaleResultPopupUI>(
            UIPanelName.Popup, BattleRoyaleResultPopupUI.Path, withBack: false)!;
        screen.Setting(new()
        {
            PlayerId = 1,
            RankInfos =
            [
                new() { PlayerId = 1, Rank = rank },
                .. ranks.Select((place, i) => new RankInfo { PlayerId = i + 2, Rank = isGoalless ? 4 : place }),
            ],
            WinningPrize = rank == 1 ? 12_500 : 0,
            WinningBonusPrize = rank == 1 ? 1250 : 0,
            NotPlayDraw = isGoalless,
            StarCount = isGoalless ? stars - (4 - rank) : stars,
            StarMaxCount = 10,
            BoxRemainCount = 1,
        });
    }

    static UserSlimInfo?[] Players(string third = "Rocco")
    {
        string[] names = ["Pippa", "Fenn", third, "Malia"];
        string[] countries = ["KR", "GB", "BR", "ES"];
        var batters = Tables.BatterBasicTable.Container.Keys.ToList();
        return [.. names.Select((name, i) => new UserSlimInfo
        {
            Nickname = name,
            PlayerId = i + 1,
            Country = countries[i],
            Batter = new() { BesBasicId = batters[i * 2], Level = 1, Equipments = [], Skills = [] },
        })];
    }
}
