using Swingvale;
using SwingvaleGame;

/// <summary>Tests responses that change a player's data. The data of a second player must stay unchanged.</summary>
public sealed class LobbyResponseTests : IDisposable
{
    const int Pippa = 31001;

    readonly TestPlayer player = new(suid: 1);
    readonly TestPlayer other = new(suid: 2);

    public LobbyResponseTests()
    {
        player.Load(new() { Nickname = "Robin", Batters = [new() { BesBasicId = Pippa, Level = 1 }], CurrentBatter = Pippa });
        other.Load(new() { Nickname = "Kim", TotalFreeGold = 5, TotalFreeCash = 6 });
    }

    public void Dispose()
    {
        var data = other.Data;
        Assert.Equal(("Kim", 5, 6, 0), (data.NickName, data.Gold, data.Jewel, data.BatterCards.Find(Pippa)!.Count));
        Assert.Empty(data.RewardBoxes);
        player.Dispose();
        other.Dispose();
    }

    public static TheoryData<Type> AnswersWithBalances =>
    [
        .. typeof(ICurrencyBalanceUpdate).Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(ICurrencyBalanceUpdate))),
    ];

    [Theory]
    [MemberData(nameof(AnswersWithBalances))]
    public void GoldAndGems_AreReplacedByBalancesInServerResponse(Type answer)
    {
        var sent = (ICurrencyBalanceUpdate)Activator.CreateInstance(answer)!;
        var (gold, gems) = ((0, 0), (0, 0));
        if (sent is IGoldBalances ofGold)
            (ofGold.TotalGold, ofGold.TotalFreeGold) = gold = (10, 30);
        if (sent is IGemBalances ofGems)
            (ofGems.TotalCash, ofGems.TotalFreeCash) = gems = (20, 40);
        var bytes = MessagePack.MessagePackSerializer.Serialize(answer, sent, MessageSerializer.Options);

        player.Data.SetBalances(
            (ICurrencyBalanceUpdate)MessagePack.MessagePackSerializer.Deserialize(answer, bytes, MessageSerializer.Options)!);

        var data = player.Data;
        Assert.Equal((gold, gems), ((data.ChargeGold, data.FreeGold), (data.ChargeJewel, data.FreeJewel)));
        Assert.Equal((gold.Item1 + gold.Item2, gems.Item1 + gems.Item2), (data.GoldAni.Num, data.JewelAni.Num));
    }

    [Fact]
    public void ClaimingFinalRewardOfAchievement_KeepsProgressCount()
    {
        var last = GameFiles.Tables.AchievementTable.Container.Values.MaxBy(static row => row!.AchievementLevel)!;
        var count = last.AchievementCondition + 3;
        player.Data.SetAchievements([new() { Id = last.AchievementBasicId, Level = last.AchievementLevel, Count = count }]);
        player.Data.ApplyResponse(new AchievementRewardReq { AchievementId = last.AchievementId }, new AchievementRewardRes());
        var goal = player.Data.Achievements.Find(own => own.Id == last.AchievementBasicId)!;
        Assert.Equal((true, count), (goal.IsRewarded, goal.Count));
    }

    /// <summary>The servers also spend earned money before bought money.</summary>
    [Theory]
    [InlineData(4, 10, 1)]
    [InlineData(7, 8, 0)]
    public void EarnedGoldAndGems_AreSpentBeforePurchasedOnes(int price, int bought, int earned)
    {
        var data = player.Data;
        data.SetGold(free: 5, charge: 10);
        data.SetJewel(free: 5, charge: 10);
        data.Pay(price, price);
        Assert.Equal(
            (bought, earned, bought, earned), (data.ChargeGold, data.FreeGold, data.ChargeJewel, data.FreeJewel));
    }

    [Fact]
    public void RewardsInServerResponse_AreAddedToPlayersInventory()
    {
        player.Data.FreeGold = 100;
        var answer = TestPlayer.Receive(new OpeningMissionRewardRes
        {
            Rewards = new()
            {
                Gold = 20,
                Cash = 3,
                Items = [new() { ItemType = ItemKind.Batter, BesBasicId = Pippa, Count = 2 }],
            },
        });
        Assert.Single(player.Data.ApplyGrantedItems(answer.Rewards!)!);
        Assert.Equal((120, 3, 2), (player.Data.Gold, player.Data.Jewel, player.Data.BatterCards.Find(Pippa)!.Count));
    }

    [Fact]
    public void LevelUp_IncreasesCardPower()
    {
        var card = player.Data.GetCurrentBatterCard()!;
        card.Count = 3;
        var power = card.Power;
        var answer = TestPlayer.Receive(new CardLevelUpRes { CardLevel = 2, CardCount = 1 });

        card.LevelUp(answer.CardLevel, answer.CardCount);
        Assert.Equal((2, 1), (card.Level, card.Count));
        Assert.True(card.Power > power);
    }

    [Fact]
    public void Countdowns_AreUpdatedFromServerResponse()
    {
        player.Data.SetRemainTimes(TestPlayer.Receive(new RemainTimeGetRes
        {
            TourRemainTime = TimeSpan.FromHours(1),
            WinBoxStarCount = 3,
            HomeAdRewardAbleCount = 2,
            RewardBoxes = [Box(seq: 9)],
        }));
        Assert.Equal(TimeSpan.FromHours(1), player.Data.TourRemainTime.Time);
        Assert.True(player.Data.MegaRemainTime.IsOver);
        Assert.Equal((3, 2, 9), (player.Data.WinBoxStarCount, player.Data.HomeAdRewardAbleCount, player.Data.RewardBoxes[0].Seq));
    }

    [Fact]
    public void ClaimingAttendanceGift_AdvancesAttendanceCalendar()
    {
        player.Data.SetAttendance(TestPlayer.Receive(new AttendanceRefreshRes
        {
            AttendanceInfos = [new(), new()],
            AttendanceReward = true,
            AttendanceRewardTime = TimeSpan.FromHours(3),
        }));
        Assert.Equal((2, true), (player.Data.AttendanceInfos.Count, player.Data.AttendanceReward));
        Assert.Equal(TimeSpan.FromHours(3), player.Data.AttendanceRewardTime.Time);
        player.Data.ApplyResponse(new AttendanceRewardGetReq(), TestPlayer.Receive(new AttendanceRewardGetRes()));
        Assert.Equal((1, false), (player.Data.AttendanceCount, player.Data.AttendanceReward));
    }

    [Fact]
    public void EmptyProfileAndMailResponses_ClearStoredData()
    {
        player.Data.ProfileData = new() { BestCombo = 9 };
        player.Data.Mails = [new()];
        var question = new ProfileInfoGetReq { Suid = player.Data.Suid };
        player.Data.ApplyResponse(question, TestPlayer.Receive(new ProfileInfoGetRes()));
        player.Data.ApplyResponse(new MailBoxListGetReq(), TestPlayer.Receive(new MailBoxListGetRes()));
        Assert.Equal((0, 0), (player.Data.ProfileData.BestCombo, player.Data.Mails.Count));
    }

    [Fact]
    public void RewardsOfDuel_AreKeptUntilLobbyShowsThem()
    {
        var sent = new SwingvaleBattle.GameResultA
        {
            TotalFreeGold = 700,
            EarnedTrophy = 25,
            Stadiums = [new() { StadiumId = 10001, Trophy = 125 }],
            OpenedStadiums = [10002],
            WinBoxStarTotal = 4,
            RewardBox = Box(seq: 3),
            ProfileInfo = new() { CurrentBattleContinueWinCount = 2 },
        };
        var result = MessageSerializer.Deserialize<SwingvaleBattle.Protocol>(
            MessageSerializer.Serialize<SwingvaleBattle.Protocol>(sent));
        player.Data.AccountId = "Robin";
        Global.Instance.StadiumIndex_1vs1 = 2;
        player.Data.SetDuelResult((SwingvaleBattle.GameResultA)result);

        var data = player.Data;
        // The value -1 makes the lobby suggest the ballpark that this duel has unlocked.
        Assert.Equal(-1, Global.Instance.StadiumIndex_1vs1);
        Assert.Equal((700, 125, 25, 4), (data.GoldAni.Num, data.Trophy, data.TrophyAni.Num, data.StarAni.Num));
        Assert.Equal([10001, 10002], data.Stadiums.Select(stadium => stadium.StadiumId));
        Assert.Equal([10002], data.StadiumNotice.GetOpenStadium());
        Assert.True(Assert.Single(data.RewardBoxes).GetAni);
        Assert.Equal((10002, 2), (data.UserLastStadium!.StadiumId, new UserSlimData(data).CurrentBattleContinueWinCount));
    }

    static RewardBoxData Box(long seq) => new()
    {
        RewardBoxSeq = seq,
        RewardBasicId = GameFiles.Tables.RewardBasicTable.Container.Keys.First(),
    };
}
