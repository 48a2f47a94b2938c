using SwingvaleGame;

/// <summary>The board of gifts for coming every day.</summary>
public partial class UserData
{
    public List<AttendanceInfo> AttendanceInfos { get; private set; } = [];

    /// <summary>Days collected, and so the index of the next.</summary>
    public int AttendanceCount { get; set; }

    /// <summary>The next day can be collected now.</summary>
    public bool AttendanceReward { get; set; }

    /// <summary>Until the board starts again.</summary>
    public RemainTime AttendanceRefreshTime { get; } = new();

    /// <summary>Until the next day can be collected.</summary>
    public RemainTime AttendanceRewardTime { get; } = new();

    public void SetAttendance(AttendanceRefreshRes answer) => SetAttendance(
        answer.AttendanceInfos, answer.AttendanceCount, answer.AttendanceReward,
        answer.AttendanceRefreshTime, answer.AttendanceRewardTime);

    /// <summary>Today's gift was taken. After the last one, the next day begins a new board.</summary>
    void StampToday()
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
