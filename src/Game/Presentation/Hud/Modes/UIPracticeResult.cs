using Engine;

/// <summary>What a practice came to. It stands there until the player has seen enough.</summary>
public sealed class UIPracticeResult : Component
{
    const float CountTime = 0.7f;

    public required Label Score { get; init; }

    public void Show()
    {
        ((Widget)Owner).Appear();
        NumberCounter.Begin(Score, 0, InGameManager.Instance.MyInfo.Score, CountTime);
    }
}
