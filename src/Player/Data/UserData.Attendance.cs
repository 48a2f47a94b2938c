using SwingvaleGame;

/// <summary>The gifts for daily attendance.</summary>
public partial class UserData
{
    public List<AttendanceInfo> AttendanceInfos { get; private set; } = [];

    /// <summary>The number of days collected, which is also the index of the next one.</summary>
    public int AttendanceCount { get; set; }

    /// <summary>Whether the gift for the next day can be collected now.</summary>
    public bool AttendanceReward { get; set; }

    /// <summary>The time until a new series of gifts starts.</summary>
    public RemainTime AttendanceRefreshTime { get; } = new();

    /// <summary>The time until the next gift can be collected.</summary>
    public RemainTime AttendanceRewardTime { get; } = new();

    public void SetAttendance(AttendanceRefreshRes answer) => SetAttendance(
        answer.AttendanceInfos, answer.AttendanceCount, answer.AttendanceReward,
        answer.AttendanceRefreshTime, answer.AttendanceRewardTime);

    /// <summary>Marks today's gift as collected. After the last gift, a new series starts the next day.</summary>
    void MarkTodayCollected()
    {
        (AttendanceReward, AttendanceCount) = (false, AttendanceCount + 1);
        if (AttendanceCount == AttendanceInfos.Count)
            AttendanceRefreshTime.Time = AttendanceRewardTime.Time;
    }

    void SetAttendance(UserDataLoadRes answer) => SetAttendance(
        answer.AttendanceInfos, answer.AttendanceCount, answer.AttendanceReward,
        answer.AttendanceRefreshTime, answer.AttendanceRewardTime);

    void SetAttendance(List<AttendanceInfo>? days, int count, bool reward, TimeSpan refreshTime, TimeSpan rewardTime)
    {
        AttendanceInfos = days ?? [];
        AttendanceCount = count;
        AttendanceReward = reward;
        AttendanceRefreshTime.Time = refreshTime;
        AttendanceRewardTime.Time = rewardTime;
    }
}
