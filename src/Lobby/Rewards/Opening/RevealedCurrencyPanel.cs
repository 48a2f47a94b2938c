using Engine;

/// <summary>Shows gold or gems that were found in a box. The amount counts up.</summary>
public sealed class RevealedCurrencyPanel : Component
{
    const float CountTime = 1, FirstWait = 0.2f;

    long from, to;

    public required Label Total { get; init; }

    /// <summary>The previous balance, or null if only the new total is shown.</summary>
    public Label? BalanceLabel { get; init; }

    public void Setting(long before, long after) => (from, to) = (before, after);

    protected override void OnShown() =>
        NumberCounter.Begin(Total, from, to, CountTime, delay: FirstWait, callback: Jump);

    void Jump()
    {
        if (Total.LocalScale.X <= 1.01f)
            Total.Pop(1.08f, 0.1f);
    }
}
