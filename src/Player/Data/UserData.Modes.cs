using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The player's ballparks, game modes, missions and achievements.</summary>
public partial class UserData
{
    /// <summary>The unlocked ballparks, with the player's trophies in each of them.</summary>
    public List<StadiumData> Stadiums { get; internal set; } = [];

    public int Trophy => Stadiums.Sum(stadium => stadium.Trophy);

    public StadiumNotice StadiumNotice { get; } = new();

    /// <summary>Whether a reward for winning all the trophies of a ballpark can be collected.</summary>
    public bool IsMaxTrophyReward { get; set; }

    public List<StadiumRewardData> StadiumRewards { get; set; } = [];

    public List<TournamentInfo> TournamentInfos { get; set; } = [];

    public List<BattleRoyaleInfo> BattleRoyaleInfos { get; set; } = [];

    /// <summary>Whether the player has enough stars for a reward in the battle royale.</summary>
    public bool IsBattleRoyaleReward { get; set; }

    /// <summary>The time until the tournaments close. The server always sends seven days, so they stay open.</summary>
    public RemainTime TourRemainTime { get; } = new();

    /// <summary>The time until the practice mode closes. The server always sends seven days, so the mode stays open.</summary>
    public RemainTime MegaRemainTime { get; } = new();

    public DailyChallenge DailyChallenge { get; } = new();

    public bool IsChallengeReward { get; set; }

    /// <summary>Whether the daily challenge is unlocked and has ended, so that the next one must be loaded.</summary>
    public bool HasChallengeEnded => DailyChallenge.RemainTime.IsOver && IsOpenChallengeMode();

    /// <summary>The number of duels until the daily challenge is unlocked. At least 1, even if it is already unlocked.</summary>
    public int DuelsToChallenge => Math.Max(
        1, Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount
            - ProfileData.BattleGameCount);

    /// <summary>The missions for new players that the player has completed.</summary>
    public List<OpeningMissionData> OpeningMissions { get; internal set; } = [];

    /// <summary>Whether the tutorial is finished, but not all rewards of the beginner missions are collected.</summary>
    public bool OpeningMissionEnable => !TutorialManager.IsRunning
        && Tables.OpeningmissionTable.Container.Exists(row => !IsRewarded(row.OpmissionType));

    public List<AchievementData> Achievements { get; internal set; } = [];

    /// <summary>The number of completed achievement levels and the number of all levels, such as "12/60".</summary>
    public string AchievementSum => $"{Achievements.Sum(static goal => goal.Stars)}/{Tables.AchievementTable.Container.Count}";

    /// <summary>The most advanced ballpark for duels that the player has unlocked.</summary>
    public BaseballStadium? UserLastStadium => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
        .FindLast(stadium => HasStadium(stadium.StadiumId));

    /// <summary>The resource name of the player's most advanced ballpark, which some screens show as a background.</summary>
    public string BackgroundPark => UserLastStadium?.StadiumResource ?? PicturePathExtensions.FirstPark;

    public bool IsOpenChallengeMode() => Stadiums.Exists(stadium =>
        Tables.BaseballStadiumTable.Get(stadium.StadiumId) is { Enable: true, StadiumType: (int)StadiumType.ChallengeMode });

    /// <summary>Returns whether the player has won all the trophies of a ballpark. The last ballpark has no maximum.</summary>
    public bool IsMaxTrophy(int stadiumId) =>
        stadiumId != Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
        && Tables.BaseballStadiumTable.Get(stadiumId) is { } row
        && Stadiums.Find(stadium => stadium.StadiumId == stadiumId)?.Trophy >= row.MaxTrophy;

    internal bool HasStadium(int id) => Stadiums.Exists(stadium => stadium.StadiumId == id);

    internal bool IsRewarded(int opMissionType) => OpeningMissions.Exists(
        mission => mission.MissionId == opMissionType && mission.State == OpeningMissionState.Rewarded);
}
