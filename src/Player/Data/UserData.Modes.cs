using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>What is open to the player: ballparks, modes, missions and achievements.</summary>
public partial class UserData
{
    readonly RemainTime challengeTime = new();

    /// <summary>A reward for the most trophies in a ballpark can be taken.</summary>
    public bool IsMaxTrophyReward { get; set; }

    /// <summary>What each ballpark gives for all its trophies.</summary>
    public List<StadiumRewardData> StadiumRewards { get; set; } = [];

    public List<TournamentInfo> TournamentInfos { get; set; } = [];

    public List<BattleRoyaleInfo> BattleRoyaleInfos { get; set; } = [];

    /// <summary>Until the tournament closes.</summary>
    public RemainTime TourRemainTime { get; } = new();

    /// <summary>Until single play closes.</summary>
    public RemainTime MegaRemainTime { get; } = new();

    public DailyChallenge DailyChallenge { get; } = new();

    public bool IsChallengeReward { get; set; }

    /// <summary>The challenge's day has ended, and may have brought a reward.</summary>
    public bool IsChallengeOver => challengeTime.IsOver && IsOpenChallengeMode();

    /// <summary>A star box of the battle royale is full.</summary>
    public bool IsBattleRoyaleReward { get; set; }

    /// <summary>Missions that were cleared; one that isn't there hasn't been.</summary>
    public List<OpeningMissionData> OpeningMissions { get; private set; } = [];

    public List<AchievementData> Achievements { get; private set; } = [];

    /// <summary>The furthest ballpark for duels that is open.</summary>
    public BaseballStadium? UserLastStadium => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
        .FindLast(stadium => HasStadium(stadium.StadiumId));

    /// <summary>Its name in pictures, for screens that show where the player is at home.</summary>
    public string HomePark => UserLastStadium?.StadiumResource ?? CommonPictures.FirstPark;

    /// <summary>There are opening missions left, which begin after the tutorial.</summary>
    public bool OpeningMissionEnable =>
        !TutorialManager.IsRunning
        && Tables.OpeningmissionTable.Container.Exists(row => StateOf(row.OpmissionType) != OpeningMissionState.Rewarded);

    /// <summary>Checks again whether the reward of a ballpark waits.</summary>
    public void CheckParkRewards() =>
        IsMaxTrophyReward = StadiumRewards.Exists(static reward => reward.RewardState == StadiumRewardState.Cleared);

    /// <summary>Before the challenge opens.</summary>
    public int DuelsToChallenge => Math.Max(
        1, Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount
            - ProfileData.BattleGameCount);

    public bool IsOpenChallengeMode() => Stadiums.Exists(stadium =>
        Tables.BaseballStadiumTable.Get(stadium.StadiumId) is { Enable: true, StadiumType: (int)StadiumType.ChallengeMode });

    /// <summary>The player has won all trophies that a ballpark gives. The furthest one has no end of them.</summary>
    public bool IsMaxTrophy(int stadiumId) =>
        stadiumId != Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
        && Tables.BaseballStadiumTable.Get(stadiumId) is { } row
        && Stadiums.Find(stadium => stadium.StadiumId == stadiumId)?.Trophy >= row.MaxTrophy;

    /// <summary>Winning it again brings no second reward.</summary>
    public void ClearOpeningMission(int opMissionType)
    {
        if (StateOf(opMissionType) != OpeningMissionState.Rewarded)
            SetOpeningMission(opMissionType, OpeningMissionState.Cleared);
    }

    public void RewardOpeningMission(int opMissionType) => SetOpeningMission(opMissionType, OpeningMissionState.Rewarded);

    /// <summary>How many levels of all goals are done, and how many there are.</summary>
    public string AchievementSum => $"{Achievements.Sum(static goal => goal.Stars)}/{Tables.AchievementTable.Container.Count}";

    /// <summary>Takes over the progress in all achievements; what isn't in the list hasn't been begun.</summary>
    public void SetAchievements(IReadOnlyList<Swingvale.AchievementData>? achievements)
    {
        var known = (achievements ?? []).ToLookup(achievement => achievement.Id);
        var order = Achievements.ConvertAll(static achievement => achievement.Id); // a page that shows them stays as it is
        Achievements =
        [
            .. Tables.AchievementBasicTable.Container.Values.OrderBy(row => order.IndexOf(row.AchievementBasicId)).Select(row =>
                known[row.AchievementBasicId].LastOrDefault() is { } own
                    ? new AchievementData { Id = own.Id, Level = own.Level, Count = own.Count, IsRewarded = own.IsRewarded }
                    : new AchievementData { Id = row.AchievementBasicId }),
        ];
    }

    /// <summary>The reward of a goal was collected: the next level of it begins, or it is done.</summary>
    void CollectAchievement(int rewardedId)
    {
        if (Tables.AchievementTable.Item(rewardedId) is not { } row)
            return;
        var place = Achievements.FindIndex(own => own.Id == row.AchievementBasicId);
        if (place < 0)
            return;
        Achievements[place] = Tables.AchievementTable.Get(row.AchievementBasicId, row.AchievementLevel + 1) is { } next
            ? new() { Id = row.AchievementBasicId, Level = next.AchievementLevel }
            : new()
            {
                Id = row.AchievementBasicId,
                Level = row.AchievementLevel,
                Count = Achievements[place].Count,
                IsRewarded = true,
            };
    }

    /// <summary>A box of the battle royale was opened: its stars are counted again.</summary>
    void SetStarBox(int park, BattleRoyaleStarBoxOpenRes now)
    {
        var place = Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, park);
        if (BattleRoyaleInfos.ElementAtOrDefault(place) is { } info)
        {
            (info.StarCount, info.StarMaxCount) = (now.StarCount, now.StarMaxCount);
            (info.BoxRemainCount, info.BoxRemainTime) = (now.BoxRemainCount, now.BoxRemainTime);
        }
        IsBattleRoyaleReward = BattleRoyaleInfos.Exists(static other => other.StarCount >= other.StarMaxCount);
    }

    void SetParks(List<PvpStadium> parks)
    {
        Tables.BaseballStadiumTable.ReLoad(parks);
        StadiumRewards = [.. parks.Select(static park => new StadiumRewardData(park))];
        CheckParkRewards();
    }

    void SetModes(PlayerInfo player, UserDataLoadRes answer)
    {
        var before = Trophy;
        Stadiums = player.Stadiums ?? [];
        TrophyAni.Add(Trophy - before); // a duel that was left is booked later
        TourRemainTime.Time = answer.TourRemainTime;
        MegaRemainTime.Time = answer.MegaRemainTime;
        IsMaxTrophyReward = answer.IsMaxTrophyReward;
        IsChallengeReward = answer.IsChallengeReward;
        challengeTime.Time = GiftDays.UntilMidnight(answer.AttendanceRewardTime);
        IsBattleRoyaleReward = answer.IsBattleRoyaleReward;
        OpeningMissions = answer.OpeningMissions ?? [];
    }

    void SetChallenge(ChallengeInfoGetRes day)
    {
        DailyChallenge.Info = day;
        IsChallengeReward = day is { IsUpdated: true, RewardBasicId: > 0 };
        challengeTime.Time = day.RemainTime;
    }

    bool HasStadium(int id) => Stadiums.Exists(stadium => stadium.StadiumId == id);

    OpeningMissionState StateOf(int opMissionType) =>
        OpeningMissions.Find(mission => mission.MissionId == opMissionType)?.State ?? OpeningMissionState.None;

    void SetOpeningMission(int opMissionType, OpeningMissionState state)
    {
        OpeningMissions.RemoveAll(mission => mission.MissionId == opMissionType);
        OpeningMissions.Add(new() { MissionId = opMissionType, State = state });
    }
}
