using Swingvale;
using SwingvaleGame;

public sealed class UserDataTests : IDisposable
{
    const int Pippa = 31001;
    const int StarterBat = 35001;
    const int Bat = 35002;
    const int Cap = 38002;
    const int Skill = 210001;
    const int PlainBall = BallItem.Plain;
    const int SpecialBall = 300002;

    readonly TestPlayer player = new(suid: 1);
    readonly TestPlayer other = new(suid: 2);

    public void Dispose()
    {
        player.Dispose();
        other.Dispose();
    }

    [Fact]
    public void LoggingIn_LoadsDataOfThatPlayerOnly()
    {
        player.Load(new()
        {
            PlayerId = 7,
            Nickname = "Robin",
            TotalCash = 100,
            TotalFreeCash = 20,
            TotalFreeGold = 500,
            Trophy = 9999,
            Stadiums = [new() { StadiumId = 10001, Trophy = 120 }, new() { StadiumId = 10002, Trophy = 35 }],
            Equipments =
            [
                new() { BesBasicId = Bat, Level = 3, Count = 4 }, new() { BesBasicId = Cap, Level = 0, Count = 1 },
                new() { BesBasicId = StarterBat, Level = 4 },
            ],
            Skills = [new() { BesBasicId = Skill, Level = 2 }, new() { BesBasicId = 999 }],
            Batters = [new() { BesBasicId = Pippa, Level = 2, Equipments = [Bat, 0], Skills = [0, Skill] }],
            Balls = [new() { BasicId = SpecialBall, Count = 12 }],
            CurrentBatter = Pippa,
            CurrentBall = SpecialBall,
        });
        other.Load(new() { Nickname = "Kim", TotalGold = 3 });

        var data = player.Data;
        Assert.Equal(("Robin", 155), (data.NickName, data.Trophy));
        Assert.Equal((120, 100, 20, 500), (data.Jewel, data.ChargeJewel, data.FreeJewel, data.Gold));
        Assert.Equal(1, data.EquipmentCards.Find(Cap)!.Level);
        Assert.Equal(SpecialBall, data.CurrentBallItem!.Id);
        Assert.Equal(GameFiles.Tables.SkillBasicTable.Container.Values.Count(row => row.Enable), data.SkillCards.Count);

        var batter = data.GetCurrentBatterCard()!;
        Assert.Equal(GameFiles.Tables.EquipmentTable.Get(Bat, 3), batter.EquipmentCards[0]);
        Assert.NotNull(batter.EquipmentCards[3]);
        var toBeWon = data.BatterCards.First(card => card.Lock);
        Assert.Equal(GameFiles.Tables.EquipmentTable.Get(StarterBat, 4), toBeWon.EquipmentCards[0]);
        Assert.Equal([null, Skill, null, null], batter.SkillCards.Select(skill => skill?.SkillBasicId));
        Assert.Equal([Skill], data.GetCurrentSkillCards().Select(card => card.BasicId));

        Assert.Equal(("Kim", 3, PlainBall), (other.Data.NickName, other.Data.Gold, other.Data.CurrentBallItemId));
    }

    [Fact]
    public void RewardsReceivedDuringMatch_AreShownLaterInLobby()
    {
        var kept = new RewardBoxData { RewardBoxSeq = 5, RewardBasicId = AnyBox };
        player.Load(new() { TotalCash = 120, WinBoxStarCount = 5, RewardBoxes = [kept] });
        player.Data.ClearPendingGains();
        player.Data.AddRewardBox(new() { RewardBoxSeq = 6, RewardBasicId = AnyBox });
        player.Load(new()
        {
            TotalCash = 150,
            WinBoxStarCount = 3,
            RewardBoxes =
            [
                kept,
                new() { RewardBoxSeq = 6, RewardBasicId = AnyBox },
                new() { RewardBoxSeq = 7, RewardBasicId = -1 },
            ],
        });

        var data = player.Data;
        Assert.Equal((true, 30), (data.JewelAni.Set, data.JewelAni.Num));
        Assert.Equal((false, -2), (data.StarAni.Set, data.StarAni.Num));
        Assert.Equal([(5, false), (6, true)], data.RewardBoxes.Select(box => (box.Seq, box.GetAni)));
    }

    [Fact]
    public void RewardsOfSameKind_AreCombinedForDisplay()
    {
        player.Load(new());
        other.Load(new());
        var answer = TestPlayer.Receive(new RewardBoxOpenRes
        {
            TotalFreeGold = 150,
            Items =
            [
                new() { ItemType = ItemKind.Gold, Count = 100 },
                new() { ItemType = ItemKind.Batter, BesBasicId = Pippa, Count = 2 },
                new() { ItemType = ItemKind.Gold, BesBasicId = 1, Count = 50 },
                new() { ItemType = ItemKind.Batter, BesBasicId = Pippa, Count = 3, IsBonus = true },
                new() { ItemType = ItemKind.Ball, BesBasicId = SpecialBall, Count = 5 },
                new() { ItemType = ItemKind.Box, BesBasicId = AnyBox, Count = 1 },
                new() { ItemType = ItemKind.Skill, BesBasicId = 999, Count = 1 },
            ],
        });

        var shown = player.Data.ApplyGrantedItems(answer)!;

        Assert.Equal(
            [(ItemKind.Gold, 150, false), (ItemKind.Batter, 5, true), (ItemKind.Ball, 5, false)],
            shown.Select(item => (item.ItemType, item.Count, item.IsBonus)));
        Assert.Equal((150, 5), (player.Data.Gold, player.Data.BatterCards.Find(Pippa)!.Count));
        Assert.Equal(5, player.Data.BallItems.Find(SpecialBall)!.TotalCount);
        Assert.Equal((0, 0), (other.Data.Gold, other.Data.BatterCards.Find(Pippa)!.Count));
    }

    [Fact]
    public void BallCountAtMaximum_DoesNotOverflow()
    {
        player.Load(new() { Balls = [new() { BasicId = SpecialBall, Count = int.MaxValue }] });
        player.Data.OpenRewardBox([new() { ItemType = ItemKind.Ball, BesBasicId = SpecialBall, Count = 5 }]);
        player.Data.TrimSurplus();
        Assert.Equal(int.MaxValue, player.Data.BallItems.Find(SpecialBall)!.TotalCount);
    }

    [Fact]
    public void UsingLastSpecialBall_SelectsNormalBall()
    {
        player.Load(new() { Balls = [new() { BasicId = SpecialBall, Count = 2 }], CurrentBall = SpecialBall });

        player.Data.ConsumeBallItem(SpecialBall);
        Assert.Equal(SpecialBall, player.Data.CurrentBallItemId);
        player.Data.ConsumeBallItem(SpecialBall);
        Assert.Equal((PlainBall, 0), (player.Data.CurrentBallItemId, player.Data.BallItems.Find(SpecialBall)!.TotalCount));
    }

    [Fact]
    public void PlayingChallenge_DoesNotChangeBallSelectedForDuels()
    {
        player.Load(new() { Balls = [new() { BasicId = SpecialBall, Count = 2 }], CurrentBall = SpecialBall });

        Match.Begin(GameMode.Challenge);
        Assert.Equal((PlainBall, SpecialBall), (Match.NextBallId, player.Data.CurrentBallItemId));
        Match.Begin(GameMode.PVP);
        Assert.Equal(SpecialBall, Match.NextBallId);
    }

    [Fact]
    public void UnseenQuests_AreMarkedAsNew()
    {
        QuestSlimInfo[] quests =
        [
            new() { QuestId = 12, UpdateTimeTick = 1 },
            new() { QuestId = 7 },
            new() { QuestId = -1, NextQuestTime = TimeSpan.FromHours(1) },
            new() { QuestId = -1, NextQuestTime = TimeSpan.FromHours(2) },
        ];
        player.Load(new(), new() { QuestSlimInfos = [.. quests], QuestBoxPoint = 10, QuestBoxMaxPoint = 10 });
        Assert.Equal((true, false), (player.Data.IsNewQuest, player.Data.CheckNextQuest));

        player.Data.SetQuestUpdateInfo(TestPlayer.Receive(new QuestUpdateInfoRes
        {
            IsQuestReward = true,
            DailyRewards = [new() { State = DailyRewardState.CanReward }, new() { State = DailyRewardState.CanReward }, new()],
        }));
        Assert.Equal(5, player.Data.QuestNoticeCount);
        player.Data.SetQuestUpdateInfo(TestPlayer.Receive(new QuestUpdateInfoRes()));
        Assert.Equal(3, player.Data.DailyRewards.Count);

        player.Data.QuestNotice.SaveData([(12, 1), (7, 0)]);
        player.Data.SetNewQuest();
        Assert.Equal((false, true), (player.Data.IsNewQuest, player.Data.CheckNextQuest));
        Assert.Equal(TimeSpan.FromHours(1), player.Data.NextQuestRemainTime.Time);
    }

    [Fact]
    public void MissionsForNewPlayers_EndWhenAllRewardsAreClaimed()
    {
        var missions = GameFiles.Tables.OpeningmissionTable.Container.ConvertAll(row => row.OpmissionType);
        player.Load(new() { TutorialStep = 5 });
        Assert.False(player.Data.OpeningMissionEnable);
        player.Load(new() { TutorialStep = 6 });
        missions.Skip(1).ToList().ForEach(player.Data.RewardOpeningMission);
        player.Data.ClearOpeningMission(missions[0]);
        player.Data.ClearOpeningMission(missions[0]);
        Assert.True(player.Data.OpeningMissionEnable);
        Assert.Equal(missions.Count, player.Data.OpeningMissions.Count);

        player.Data.RewardOpeningMission(missions[0]);
        player.Data.ClearOpeningMission(missions[0]);
        Assert.False(player.Data.OpeningMissionEnable);
    }

    [Fact]
    public void Achievements_AreSortedByProgress()
    {
        var ids = GameFiles.Tables.AchievementBasicTable.Container.Keys.Take(4).ToArray();
        player.Data.SetAchievements([At(ids[0], 0.5f), At(ids[1], 1), At(ids[2], 1, rewarded: true), At(-5, 1)]);

        Assert.Equal(GameFiles.Tables.AchievementBasicTable.Count, player.Data.Achievements.Count);
        var order = player.Data.Achievements.Where(own => ids.Contains(own.Id)).Order().Select(own => own.Id);
        Assert.Equal([ids[1], ids[0], ids[3], ids[2]], order);

        static Swingvale.AchievementData At(int id, float share, bool rewarded = false) => new()
        {
            Id = id,
            Level = 1,
            Count = (int)((GameFiles.Tables.AchievementTable.Get(id, 1)?.AchievementCondition ?? 0) * share),
            IsRewarded = rewarded,
        };
    }

    [Fact]
    public void OpponentWithoutEquipment_GetsStarterBat()
    {
        player.Load(new() { PlayerId = 7, Batters = [new() { BesBasicId = Pippa, Level = 2 }], CurrentBatter = Pippa });
        var stranger = new UserSlimData();
        Assert.Equal(LeagueGrade.Rookie, stranger.CurrentLeagueGrade);

        stranger.SetSlimData(Info(playerId: 8));
        Assert.Equal([StarterBat, null, null, null], stranger.BatterCard!.EquipmentCards.Select(gear => gear?.EquipBasicId));
        stranger.SetSlimData(Info(playerId: 8, new CardData2 { BesBasicId = Bat, Level = 2 }, null));
        Assert.Equal([Bat, null, null, null], stranger.BatterCard.EquipmentCards.Select(gear => gear?.EquipBasicId));
        stranger.SetSlimData(Info(playerId: 7));
        Assert.DoesNotContain(null, stranger.BatterCard.EquipmentCards);

        var own = new UserSlimData(player.Data);
        var copy = own.Clone();
        copy.BatterCard!.Level = 5;
        Assert.Equal(2, own.BatterCard!.Level);

        static UserSlimInfo Info(long playerId, params CardData2?[] gear) => new()
        {
            PlayerId = playerId,
            Batter = new() { BesBasicId = Pippa, Level = 1, Equipments = gear },
        };
    }

    static int AnyBox => GameFiles.Tables.RewardBasicTable.Container.Keys.First();
}
