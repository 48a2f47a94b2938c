using Swingvale;
using SwingvaleGame;

static class QuestScreenSamples
{
    [SampleScreen("Quests/in progress")]
    static void Quests() => ShowQuests(points: 22, Quest(0, value: 3, goal: 3), Quest(1, value: 2, goal: 4), Pause());

    [SampleScreen("Quests/quest box full")]
    static void QuestsFull() =>
        ShowQuests(points: 30, Quest(2, value: 9, goal: 9, QuestRewardType.Card), Quest(3, value: 0, goal: 4));

    [SampleScreen("Quests/new player")]
    static void QuestsOfNewcomer()
    {
        SampleUserData.CreateNewPlayer();
        ShowQuests(points: 0, Quest(4, value: 0, goal: 20));
    }

    [SampleScreen("Quests/longest texts")]
    static void LongestQuests() => ShowFirst(60, static quest => TextOf(quest.QuestNameDesId).Length);

    /// <summary>Shows the quests with the highest IDs, which are the newest ones.</summary>
    [SampleScreen("Quests/newest quests")]
    static void NewestQuests() => ShowFirst(10, static quest => quest.QuestId);

    [SampleScreen("Attendance/gift available")]
    static void Today() => ShowDays(taken: 4, canCollect: true);

    [SampleScreen("Attendance/gift claimed")]
    static void Tomorrow()
    {
        SampleUserData.SelectBatter("Suki"); // a left-handed batter
        ShowDays(taken: 5, canCollect: false);
    }

    [SampleScreen("Goals/in progress")]
    static void Goals()
    {
        FillGoals();
        SampleUserData.SelectBatter("June"); // a left-handed batter
        SampleLobbyPages.Open(LobbyPage.Achievement);
    }

    [SampleScreen("Goals/rewards claimed")]
    static void CollectedGoals()
    {
        Goals();
        LobbyAchievementUI.ShowRewards(
            Tables.AchievementTable.Container.Values.OfType<SwingvaleTable.Achievement>()
                .Where(static row => row.AchievementLevel == 3));
    }

    internal static void FillGoals()
    {
        var rows = Tables.AchievementBasicTable.Container.Keys;
        User.SetAchievements([.. rows.Select((id, place) => new Swingvale.AchievementData
        {
            Id = id,
            Level = 1 + place % 5,
            Count = Tables.AchievementTable.Get(id, 1 + place % 5)!.AchievementCondition * (place % 9) / 8,
            IsRewarded = place % 5 == 4 && place > 10,
        })]);
    }

    [SampleScreen("Mail/many messages")]
    static void Mail()
    {
        var user = User;
        ItemKind[] kinds =
        [
            ItemKind.Gold, ItemKind.Cash, ItemKind.Batter, ItemKind.Box,
            ItemKind.Ball,
        ];
        user.Mails = [.. Enumerable.Range(0, 20).Select(i => new PlayerMail
        {
            Seq = i,
            MailBoxTab = i % 7 == 3 ? MailBoxTab.System : MailBoxTab.Normal,
            MailTitle = (MailTitle)(1 + i % 6),
            ItemType = kinds[i % kinds.Length],
            ItemId = (i % kinds.Length) switch
            {
                2 => SampleUserData.GetBatterId("Suki"),
                3 => 501,
                4 => Tables.ConsumableBallBasicTable.Container.Keys.Last(),
                _ => 0,
            },
            ItemCount = i == 1 ? 1_000_000 : 5 + i,
            RemainingTime = TimeSpan.FromMinutes(12 + i * 140),
        })];
        UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
    }

    [SampleScreen("Mail/no messages")]
    static void NoMail() => UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);

    [SampleScreen("Card received/legend", Duration = 4)]
    static void CardGained() => GainCard(level: 1, count: 1);

    /// <summary>Shows how copies of a card that the player no longer needs are exchanged for gold.</summary>
    [SampleScreen("Card received/surplus exchanged for gold", Duration = 4)]
    static void SurplusGained() => GainCard(level: 6, count: 5);

    static void GainCard(int level, int count)
    {
        var card = User.BatterCards.Find(SampleUserData.GetBatterId("Noor"))!;
        (card.Level, card.Count) = (level, count);
        UIManager.Instance.Create<CardGetEffectPopupUI>(UIPanelName.Popup, CardGetEffectPopupUI.Path)!
            .Setting(card.BasicId, ItemKind.Batter, count);
    }

    static void ShowFirst(int goal, Func<SwingvaleTable.Quest, int> order)
    {
        var first = Tables.QuestTable.Container.Values.OfType<SwingvaleTable.Quest>().OrderByDescending(order)
            .DistinctBy(static quest => quest.QuestBasicId).Take(3);
        ShowQuests(
            points: 22, [.. first.Select((quest, place) => Quest(place, value: goal * place / 2, goal, id: quest.QuestId))]);
    }

    static void ShowQuests(int points, params List<QuestInfo> quests)
    {
        var user = User;
        (user.QuestBoxPoint, user.QuestBoxMaxPoint) = (points, 30);
        user.QuestBoxRewardBasicId = Tables.RewardBasicTable.Get(RewardBoxType.Star_Box, 3)!.RewardBasicId;
        var farthest = Math.Max(0, user.Stadiums.Count - 1);
        user.QuestBoxStadiumId = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[farthest].StadiumId;
        user.SetDailyRewards(
        [
            Gift(DailyRewardType.Gold, 300, DailyRewardState.AlreadyRewarded),
            Gift(DailyRewardType.NormalCard, 10, DailyRewardState.CanReward),
            Gift(DailyRewardType.Jewel, 5, DailyRewardState.Waiting), Gift(DailyRewardType.MinorCard, 3, DailyRewardState.Locked),
            Gift(DailyRewardType.Box, 1, DailyRewardState.Locked),
        ], TimeSpan.FromMinutes(312));
        QuestPopup.Open(new QuestInfoRes { QuestInfos = quests, IsQuestChange = true });
    }

    static DailyReward Gift(DailyRewardType type, int count, DailyRewardState state) =>
        new() { RewardType = type, Count = count, State = state, Point = 1, RemainTime = TimeSpan.FromMinutes(12.6) };

    static QuestInfo Quest(int place, int value, int goal, QuestRewardType type = QuestRewardType.Gold, int id = 0) => new()
    {
        Index = place + 1,
        QuestId = id > 0 ? id : Tables.QuestTable.Container.Keys.ElementAt(place * 7),
        Value = value,
        ConditionValue = goal,
        QuestStarPoint = 3 + place,
        RewardType = type,
        RewardValue = type == QuestRewardType.Gold ? 1_400 : 8,
    };

    static QuestInfo Pause() => new() { Index = 9, NextQuestTime = TimeSpan.FromMinutes(222) };

    static void ShowDays(int taken, bool canCollect)
    {
        FillDays(taken, canCollect);
        UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path);
    }

    internal static void FillDays(int taken, bool canCollect)
    {
        (AttendanceRewardType Type, int Id, int Count)[] gifts =
        [
            (AttendanceRewardType.Gold, 0, 500), (AttendanceRewardType.NormalCard, 0, 15), (AttendanceRewardType.Ball, 0, 10),
            (AttendanceRewardType.Jewel, 0, 20), (AttendanceRewardType.MinorCard, 0, 5), (AttendanceRewardType.Gold, 0, 1500),
            (AttendanceRewardType.Box, 507, 1),
            (AttendanceRewardType.Ball, 0, 10), (AttendanceRewardType.NormalCard, 0, 40), (AttendanceRewardType.Jewel, 0, 40),
            (AttendanceRewardType.Gold, 0, 4000), (AttendanceRewardType.MajorCard, 0, 3), (AttendanceRewardType.Ball, 0, 20),
            (AttendanceRewardType.Box, 707, 1),
        ];
        User.SetAttendance(new()
        {
            AttendanceInfos = [.. gifts.Select(gift => new AttendanceInfo
            {
                AttendanceRewardType = gift.Type,
                RewardId =
                    gift.Type == AttendanceRewardType.Ball ? Tables.ConsumableBallBasicTable.Container.Keys.Last() : gift.Id,
                Count = gift.Count,
                NameId = (int)SysMessageType.Common_Gold,
            })],
            AttendanceCount = taken,
            AttendanceReward = canCollect,
            AttendanceRewardTime = TimeSpan.FromHours(7),
            AttendanceRefreshTime = taken == gifts.Length ? TimeSpan.FromHours(7) : TimeSpan.Zero,
        });
    }
}
