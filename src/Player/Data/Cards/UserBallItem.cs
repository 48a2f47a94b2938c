using SwingvaleTable;

/// <summary>A kind of ball that the player can own and play with.</summary>
public sealed class UserBallItem(int id) : IComparable<UserBallItem>
{
    const int OneSale = 12;

    public int Id { get; } = id;

    public long TotalCount { get; set; }

    /// <summary>Balls left in the pack in use.</summary>
    public int ShareCount => Counted is { } ball ? Common.GetShareCount(TotalCount, ball.OnePackCount) : 0;

    /// <summary>Full packs besides the one in use.</summary>
    public int Pack => Counted is { } ball ? Common.GetPackCount(TotalCount, ball.OnePackCount) : 0;

    ConsumableBallBasic? Counted => GetData() is { KeepType: not BallKeep.Unlimited } ball ? ball : null;

    public ConsumableBallBasic? GetData() => Tables.ConsumableBallBasicTable.Item(Id);

    public float GetSpeed() => Tables.ConsumableBallStatusTable.GetSpeed(Id);

    public float GetAcceleration() => Tables.ConsumableBallStatusTable.GetAcceleration(Id);

    public float GetLiner() => Tables.ConsumableBallStatusTable.GetLiner(Id);

    /// <summary>The shop sells it now, and the player has room for more.</summary>
    public bool BuyAble(int buyCount = OneSale) =>
        Counted is not null
        && TotalCount + buyCount <= int.MaxValue
        && Global.Instance.ShopData.GetBallTime(Id) > TimeSpan.Zero;

    /// <summary>Whether lists show it. Some balls appear only while the player has them or the shop lists them.</summary>
    public bool IsListed() =>
        GetData()?.KeepType != BallKeep.Rare || TotalCount != 0 || Global.Instance.ShopData.GetBallTime(Id) is not null;

    public int CompareTo(UserBallItem? other) =>
        (GetData()?.ConsumableBallUiposition ?? 0).CompareTo(other?.GetData()?.ConsumableBallUiposition ?? 0);
}
