using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The player's ballparks, game modes, opening missions and achievements.</summary>
public partial class UserData
{
    readonly RemainTime challengeTime = new();

    /// <summary>Whether a reward for winning all the trophies of a ballpark can be collected.</summary>
    public bool IsMaxTrophyReward { get; set; }

    public List<StadiumRewardData> StadiumRewards { get; set; } = [];

    public List<TournamentInfo> TournamentInfos { get; set; } = [];

    public List<BattleRoyaleInfo> BattleRoyaleInfos { get; set; } = [];

    /// <summary>The time until the tournament closes.</summary>
    public RemainTime TourRemainTime { get; } = new();

    /// <summary>The time until single play closes.</summary>
    public RemainTime MegaRemainTime { get; } = new();

    public DailyChallenge DailyChallenge { get; } = new();

    public bool IsChallengeReward { get; set; }

    /// <summary>Whether the day of the challenge has ended, so that there may be a reward.</summary>
    public bool IsChallengeOver => challengeTime.IsOver && IsOpenChallengeMode();

    /// <summary>Whether a star box of the battle royale is full.</summary>
    public bool IsBattleRoyaleReward { get; set; }

    /// <summary>The opening missions that the player has completed. Other missions aren't in the list.</summary>
    public List<OpeningMissionData> OpeningMissions { get; private set; } = [];

    public List<AchievementData> Achievements { get; private set; } = [];

    /// <summary>The most advanced ballpark for duels that the player has unlocked.</summary>
    public BaseballStadium? UserLastStadium => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
        .FindLast(stadium => HasStadium(stadium.StadiumId));

    /// <summary>The resource name of the player's most advanced ballpark, which some screens show as a background.</summary>
    public string HomePark => UserLastStadium?.StadiumResource ?? CommonPictures.FirstPark;

    /// <summary>Whether there are opening missions left. They start after the tutorial.</summary>
    public bool OpeningMissionEnable =>
        !TutorialManager.IsRunning
        && Tables.OpeningmissionTable.Container.Exists(row => StateOf(row.OpmissionType) != OpeningMissionState.Rewarded);

    /// <summary>Updates <see cref="IsMaxTrophyReward"/>.</summary>
    public void CheckParkRewards() =>
        IsMaxTrophyReward = StadiumRewards.Exists(static reward => reward.RewardState == StadiumRewardState.Cleared);

    /// <summary>The number of duels that the player still needs to unlock the challenge.</summary>
    public int DuelsToChallenge => Math.Max(
        1, Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount
            - ProfileData.BattleGameCount);

    public bool IsOpenChallengeMode() => Stadiums.Exists(stadium =>
        Tables.BaseballStadiumTable.Get(stadium.StadiumId) is { Enable: true, StadiumType: (int)StadiumType.ChallengeMode });

    /// <summary>Returns whether the player has won all the trophies of a ballpark. The last ballpark has no maximum.</summary>
    public bool IsMaxTrophy(int stadiumId) =>
        stadiumId != Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
        && Tables.BaseballStadiumTable.Get(stadiumId) is { } row
        && Stadiums.Find(stadium => stadium.StadiumId == stadiumId)?.Trophy >= row.MaxTrophy;

    /// <summary>Marks a mission as completed, unless its reward was already collected.</summary>
    public void ClearOpeningMission(int opMissionType)
    {
        if (StateOf(opMissionType) != OpeningMissionState.Rewarded)
            SetOpeningMission(opMissionType, OpeningMissionState.Cleared);
    }

    public void RewardOpeningMission(int opMissionType) => SetOpeningMission(opMissionType, OpeningMissionState.Rewarded);

    /// <summary>The number of completed achievement levels and the number of all levels, such as "12/60".</summary>
    public string AchievementSum => $"{Achievements.Sum(static goal => goal.Stars)}/{Tables.AchievementTable.Container.Count}";

    /// <summary>Updates the progress in all achievements. Those that aren't in the list haven't been started.</summary>
    public void SetAchievements(IReadOnlyList<Swingvale.AchievementData>? achievements)
    {
        var progress = (achievements ?? []).ToLookup(achievement => achievement.Id);
        var order = Achievements.ConvertAll(static achievement => achievement.Id); // keeps the order on a page that is open
        Achievements =
        [
            .. Tables.AchievementBasicTable.Container.Values.OrderBy(row => order.IndexOf(row.AchievementBasicId)).Select(row =>
                progress[row.AchievementBasicId].LastOrDefault() is { } own
                    ? new AchievementData { Id = own.Id, Level = own.Level, Count = own.Count, IsRewarded = own.IsRewarded }
                    : new AchievementData { Id = row.AchievementBasicId }),
        ];
    }

    /// <summary>Marks the reward of an achievement as collected. If there is another level, it starts now.</summary>
    void CollectAchievement(int rewardedId)
    {
        if (Tables.AchievementTable.Item(rewardedId) is not { } row)
            return;
        var index = Achievements.FindIndex(own => own.Id == row.AchievementBasicId);
        if (index < 0)
            return;
        Achievements[index] = Tables.AchievementTable.Get(row.AchievementBasicId, row.AchievementLevel + 1) is { } next
            ? new() { Id = row.AchievementBasicId, Level = next.AchievementLevel }
            : new()
            {
                Id = row.AchievementBasicId,
                Level = row.AchievementLevel,
                Count = Achievements[index].Count,
                IsRewarded = true,
            };
    }

    /// <summary>Updates the stars of a battle royale ballpark after its star box was opened.</summary>
    void SetStarBox(int park, BattleRoyaleStarBoxOpenRes now)
    {
        var index = Tables.BaseballStadiumTable.GetStadiumIndex(StadiumType.BattleRoyale, park);
        if (BattleRoyaleInfos.ElementAtOrDefault(index) is { } info)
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
        TrophyAni.Add(Trophy - before); // the server may record a duel late if the player has left it
        TourRemainTime.Time = answer.TourRemainTime;
        MegaRemainTime.Time = answer.MegaRemainTime;
        IsMaxTrophyReward = answer.IsMaxTrophyReward;
        IsChallengeReward = answer.IsChallengeReward;
        challengeTime.Time = DailyReset.UntilMidnight(answer.AttendanceRewardTime);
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
