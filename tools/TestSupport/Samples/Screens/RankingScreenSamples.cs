using Swingvale;
using SwingvaleGame;
using BoxKind = Swingvale.RewardBoxType;

static class RankingScreenSamples
{
    const int Group = 60;

    static readonly string[] names =
    [
        "Théo", "BatFan_22", "Minseo", "Grandpa Joe", "Lucía", "Kenji", "Olga", "Slowpoke", "Nils", "Ana",
        SampleUserData.LongestName,
    ];

    static readonly string[] countries = ["FR", "US", "KR", "CA", "ES", "JP", "UA", "GB", "NO", "BR", "GS"];

    [SampleScreen("Ranking/league")]
    static void League()
    {
        SampleLobbyResponses.Set(
            new LeagueRankGetRes
            {
                CurrentLeagueInfo = Info(LeagueGrade.Pro2, place: 14),
                CurrentLeagueRemainTime = new(2, 14, 0, 0),
            });
        Show(tab: 0);
    }

    [SampleScreen("Ranking/league, low rank and seconds left")]
    static void Low()
    {
        SampleLobbyResponses.Set(
            new LeagueRankGetRes
            {
                CurrentLeagueInfo = Info(LeagueGrade.Pro2, place: 55),
                CurrentLeagueRemainTime = new(0, 0, 9),
            });
        Show(tab: 0);
    }

    [SampleScreen("Ranking/world")]
    static void World()
    {
        SampleLobbyResponses.Set(new GlobalRankGetRes
        {
            TopRanks = [.. Enumerable.Range(1, 100).Select(place => Global(place, 9_900 - (place * 15)))],
            MyRanks =
            [
                // Seven rows around the player's rank, and two distant ranks, because the list also shows the latest opponents.
                .. Enumerable.Range(21_433, 7).Append(21_102).Append(21_790).Order().Select(
                    place => Global(place, 2_370 + 21_436 - place, isOwn: place == 21_436)),
            ],
            MyRank = 21_436,
            RankRewards = Rewards(),
            RemainTime = new(12, 4, 0, 0),
        });
        Show(tab: 1);
    }

    [SampleScreen("Ranking/world, no trophies yet")]
    static void NoPlace()
    {
        SampleLobbyResponses.Set(new GlobalRankGetRes { RemainTime = new(12, 4, 0, 0) });
        Show(tab: 1);
    }

    [SampleScreen("Ranking/countries")]
    static void Nations()
    {
        SampleLobbyResponses.Set(new NationalRankGetRes
        {
            TopRanks =
            [
                .. countries.Select(
                    (code, i) => new NationalRank { Rank = i + 1, Country = code, Trophy = 48_120_400 - (i * 3_111_000) }),
            ],
            PreviousNationRank = 2,
            MyRanking = 910,
            RemainTime = new(12, 4, 0, 0),
        });
        SampleLobbyResponses.Set(new NationalUserRankGetRes { TopRanks = Team(40) });
        Show(tab: 2);
    }

    [SampleScreen("Ranking/countries, long name")]
    static void LongCountry()
    {
        User.Country = "GS";
        Nations();
    }

    [SampleScreen("Ranking/countries, no flag chosen")]
    static void NoCountry()
    {
        User.Country = "";
        SampleLobbyResponses.Set(new NationalRankGetRes { RemainTime = new(12, 4, 0, 0) });
        Show(tab: 2);
    }

    [SampleScreen("Ranking/league, last rank and no flag chosen")]
    static void Last()
    {
        User.Country = "";
        SampleLobbyResponses.Set(
            new LeagueRankGetRes
            {
                CurrentLeagueInfo = Info(LeagueGrade.Rookie, place: 60),
                CurrentLeagueRemainTime = new(2, 14, 0, 0),
            });
        Show(tab: 0);
    }

    /// <summary>Opens the players of a country from the list of countries, which takes a moment to load.</summary>
    [SampleScreen("Ranking/players of a country", Duration = 2)]
    static void Members()
    {
        Nations();
        var nations = Engine.App.Current.Scenes.ScreenRoot.GetInChildren<NationRankUI>()!;
        nations.After(1, () => nations.ShowMembers("JP"));
    }

    [SampleScreen("Ranking/friends")]
    static void Friends() => Friends(count: 4, came: 4);

    [SampleScreen("Ranking/no friends")]
    static void Alone()
    {
        Engine.App.Current.SetService(Tamrik.LocalSignInService.MakeServices(new()));
        Friends(count: 0, came: 0);
    }

    [SampleScreen("Ranking/all leagues")]
    static void Leagues() => UIManager.Instance.Create(UIPanelName.Popup, LeagueInfoPopupUI.Path);

    [SampleScreen("Ranking/world rewards")]
    static void WorldRewards() =>
        GlobalRankingRewardUI.Open(Rewards(), myRank: 7);

    [SampleScreen("Ranking/players of a country last season")]
    static void LastTeam() =>
        NationUserPreviousRankingUI.Open(new() { TopRanks = Team(20) }, place: 2);

    [SampleScreen("Ranking/invite a friend")]
    static void Invitation() => UIManager.Instance.Create(UIPanelName.Popup, InvitationLinkPopupUI.Path);

    [SampleScreen("Season/promoted", Duration = 3)]
    static void Rise() => End(LeagueGrade.Pro2, LeagueGrade.Pro3, rank: 3, BoxKind.GoldBox);

    [SampleScreen("Season/same league", Duration = 3)]
    static void Stay() => End(LeagueGrade.World3, LeagueGrade.World3, rank: 31, BoxKind.None);

    [SampleScreen("Season/first place in the highest league", Duration = 3)]
    static void Champion() => End(LeagueGrade.World3, LeagueGrade.World3, rank: 1, BoxKind.RareBox);

    [SampleScreen("Season/relegated", Duration = 3)]
    static void Fall() => End(LeagueGrade.Single2, LeagueGrade.Single1, rank: 54, BoxKind.None);

    [SampleScreen("Season/world ranking, large box", Duration = 3)]
    static void WorldEnd() => WorldEnd(87, 506);

    [SampleScreen("Season/world ranking, small box", Duration = 3)]
    static void PlainWorldEnd() => WorldEnd(21_436, 406);

    [SampleScreen("Season/world ranking, no rank", Duration = 3)]
    static void NoWorldEnd() => WorldEnd(0, 0);

    [SampleScreen("Season/higher rank after a duel", Duration = 3)]
    static void Climb()
    {
        User.ProfileData.LeagueGrade = LeagueGrade.Pro2;
        LeagueRankingChangePopupUI.Open(
            new(new() { CurrentLeagueInfo = Info(LeagueGrade.Pro2, place: 13), CurrentLeagueRemainTime = new(2, 14, 0, 0) }),
            beforeRanking: 16);
    }

    [SampleScreen("Season/first league")]
    static void First() => UIManager.Instance.Create(UIPanelName.Popup, LeagueAssignPopupUI.Path);

    static void Show(int tab) => SampleLobbyPages.Open<LobbyRankingUI>(LobbyPage.Ranking).SetTab(tab);

    static void Friends(int count, int came)
    {
        SampleLobbyResponses.Set(new FriendRankGetRes
        {
            Ranks =
            [
                .. Enumerable.Range(1, count + 1).Select(
                    place => Global(
                        place, place > Math.Max(1, count) ? 0 : 2_900 - (place * 400), isOwn: place == Math.Min(2, count + 1))),
            ],
        });
        SampleLobbyResponses.Set((ProfileInfoGetReq friend) => new ProfileInfoGetRes
        {
            ProfileInfo =
                new() { Batter = new() { BesBasicId = SampleUserData.GetBatterId(friend.Suid == 1001 ? "Tobi" : "June") } },
        });
        SampleLobbyResponses.Set(new FriendInviteRewardInfoRes
        {
            InviteCount = came,
            Rewards =
            [
                new() { Id = 1, FriendCount = 1, ItemType = ItemKind.Cash, RewardCount = 50, IsRewarded = came > 1 },
                new() { Id = 2, FriendCount = 3, ItemType = ItemKind.Box, BasicId = 604, RewardCount = 1 },
                new()
                {
                    Id = 3,
                    FriendCount = 5,
                    ItemType = ItemKind.Ball,
                    BasicId = Tables.ConsumableBallBasicTable.Container.Keys.Last(),
                    RewardCount = 50,
                },
                new() { Id = 4, FriendCount = 10, ItemType = ItemKind.Box, BasicId = 806, RewardCount = 1 },
            ],
        });
        Show(tab: 3);
    }

    static void End(LeagueGrade before, LeagueGrade now, int rank, BoxKind box) =>
        LeagueEndPopupUI.Open(new(new()
        {
            BeforeLeagueInfo = new() { Grade = before, Rank = rank },
            CurrentLeagueInfo = new() { Grade = now, LeagueDate = new(2026, 2, 2) },
            CurrentLeagueRemainTime = new(6, 23, 0, 0),
            RewardBoxType = box,
            Rewards = box == BoxKind.None ? null : new() { Gold = 100 },
        }), seen: static () => { });

    static void WorldEnd(int rank, int box) =>
        UIManager.Instance.Create<GlobalRankEndPopupUI>(UIPanelName.Popup, GlobalRankEndPopupUI.Path, withBack: false)!
            .Setting(
                new() { IsEnded = true, PreviousGlobalRank = rank, RewardBasicId = box, RewardCount = 1 },
                left: new(new(29, 22, 0, 0)));

    static LeagueInfo Info(LeagueGrade grade, int place) => new()
    {
        LeagueDate = new(2026, 1, 5),
        Grade = grade,
        Rank = place,
        Ranks = [.. Enumerable.Range(1, Group).Select(rank => new LeagueRank
        {
            Suid = rank == place ? SampleUserData.Suid : 1000 + rank,
            Nickname = NameOf(rank),
            Country = countries[rank % countries.Length],
            PhotoUrl = rank == place ? User.PhotoUrl : PhotoOf(rank),
            Gold = (Group + 1 - rank) * 1_950L,
        })],
    };

    static GlobalRank Global(int place, int trophies, bool isOwn = false) => new()
    {
        Rank = place,
        Suid = isOwn ? SampleUserData.Suid : 1000 + place,
        Nickname = NameOf(place),
        Country = countries[place % countries.Length],
        PhotoUrl = isOwn ? User.PhotoUrl : PhotoOf(place),
        Trophy = trophies,
    };

    static List<NationalUserRank> Team(int size) => [.. Enumerable.Range(1, size).Select(place => new NationalUserRank
    {
        Rank = place,
        Suid = 1000 + place,
        Nickname = NameOf(place),
        Country = "JP",
        PhotoUrl = PhotoOf(place),
        Trophy = 9_812 - (place * 97) - (place * place * 37 % 83),
    })];

    static List<GlobalRankReward> Rewards() =>
    [
        new() { RankMin = 1, RankMax = 1, RewardBasicId = 806, RewardCount = 1 },
        new() { RankMin = 2, RankMax = 3, RewardBasicId = 706, RewardCount = 1 },
        new() { RankMin = 4, RankMax = 10, RewardBasicId = 606, RewardCount = 1 },
        new() { RankMin = 11, RankMax = 100, RewardBasicId = 506, RewardCount = 1 },
        new() { RankMin = 101, RankMax = 100_000, RewardBasicId = 406, RewardCount = 1 },
    ];

    static string NameOf(int place) => names[place % names.Length];

    static string PhotoOf(int place) => SampleUserData.GetPhotoUrl(NameOf(place), place);
}
