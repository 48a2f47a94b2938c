using SwingvaleTable;

/// <summary>A kind of ball, with the number of balls that the player owns.</summary>
public sealed class UserBallItem(int id) : IComparable<UserBallItem>
{
    const int BallsPerSale = 12;

    public int Id { get; } = id;

    public long TotalCount { get; set; }

    /// <summary>The number of balls left in the opened pack.</summary>
    public int ShareCount => LimitedBall is { } ball ? Common.GetShareCount(TotalCount, ball.OnePackCount) : 0;

    /// <summary>The number of unopened packs.</summary>
    public int Pack => LimitedBall is { } ball ? Common.GetPackCount(TotalCount, ball.OnePackCount) : 0;

    ConsumableBallBasic? LimitedBall => GetData() is { KeepType: not BallAvailability.Unlimited } ball ? ball : null;

    public ConsumableBallBasic? GetData() => Tables.ConsumableBallBasicTable.Item(Id);

    public float GetSpeed() => Tables.ConsumableBallStatusTable.GetSpeed(Id);

    public float GetAcceleration() => Tables.ConsumableBallStatusTable.GetAcceleration(Id);

    public float GetLiner() => Tables.ConsumableBallStatusTable.GetLiner(Id);

    /// <summary>Returns whether the shop sells this ball now and the player can own more of them.</summary>
    public bool BuyAble(int buyCount = BallsPerSale) =>
        LimitedBall is not null
        && TotalCount + buyCount <= int.MaxValue
        && Shop.GetBallRemainTime(Id) > TimeSpan.Zero;

    /// <summary>Returns whether lists show this ball. Rare balls are only listed if the player owns or can buy them.</summary>
    public bool IsListed() =>
        GetData()?.KeepType != BallAvailability.Rare || TotalCount != 0 || Shop.GetBallRemainTime(Id) is not null;

    public int CompareTo(UserBallItem? other) =>
        (GetData()?.ConsumableBallUiposition ?? 0).CompareTo(other?.GetData()?.ConsumableBallUiposition ?? 0);
}
