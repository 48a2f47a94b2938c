/// <summary>The ball item that the own pitches are thrown with.</summary>
public sealed class MatchBalls
{
    public int CurrentId { get; set; } = InGameManager.BasicBallId;

    /// <summary>Told about every ball that is thrown, so that the player's stock shrinks.</summary>
    public Action<int>? Consumed { get; set; }

    public BallItem Current => Of(CurrentId);

    public static BallItem Of(int id)
    {
        var status = InGameManager.Instance.Tables.ConsumableBallStatusTable;
        return new(id, status.GetSpeed(id), status.GetLiner(id), status.GetAcceleration(id));
    }

    public void Consume() => Consumed?.Invoke(CurrentId);
}
