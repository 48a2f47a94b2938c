using SwingvaleTable;

/// <summary>The balls that players can select for their matches.</summary>
public sealed class ConsumableBallBasicTable : DictionaryDataBase<ConsumableBallBasic, int>;

/// <summary>The effects of special balls on hits.</summary>
public sealed class ConsumableBallStatusTable(ConsumableBallBasicTable balls) : DictionaryDataBase<ConsumableBallStatus, int>
{
    const int Speed = 1;
    const int Acceleration = 2;
    const int Liner = 3;

    public float GetSpeed(int ballId) => ValueOf(ballId, Speed);

    public float GetAcceleration(int ballId) => ValueOf(ballId, Acceleration);

    public float GetLiner(int ballId) => ValueOf(ballId, Liner);

    /// <summary>Returns the strength of one of a ball's effects, or 0 if the ball doesn't have this effect.</summary>
    float ValueOf(int ballId, int kind)
    {
        if (balls.Item(ballId) is not { } ball)
            return 0;
        return OfKind(ball.ConsumableBallStatusId1)
            ?? OfKind(ball.ConsumableBallStatusId2)
            ?? OfKind(ball.ConsumableBallStatusId3)
            ?? 0;

        float? OfKind(int statusId) =>
            statusId > 0 && Item(statusId) is { } status && status.StatusType == kind ? status.ConsumableBallStatusValue : null;
    }
}
