using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>The plate below balls that were found: how many there are now, and the pack that is being filled.</summary>
public sealed class BallFind : Component
{
    const float CountTime = 1, FirstWait = 0.2f;

    ConsumableBallBasic? ball;
    long before, after;

    public required Label TotalCount { get; init; }
    public required Label BallPacks { get; init; }

    /// <summary>Balls in the open pack.</summary>
    public required Label BallCount { get; init; }
    public required Gauge BallProgress { get; init; }

    /// <param name="total">All that the player has of them now.</param>
    public void Setting(ItemData item, long total)
    {
        ball = Tables.ConsumableBallBasicTable.Item(item.BesBasicId);
        (before, after) = (total - item.Count, total);
    }

    protected override void OnShown() => StartRoutine(Fill());

    IEnumerator<Wait> Fill()
    {
        ShowTotal(before);
        yield return Wait.Seconds(FirstWait);
        var speed = (after - before) / CountTime;
        for (float value = before; value < after;)
        {
            var next = value + speed * App.Time.Delta;
            if ((long)next != (long)value && next > 1 && Common.GetShareCount((long)next, PackSize) == 1)
            {
                BallPacks.Pop();
                AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
            }
            value = next;
            ShowTotal(MathF.Min(value, after));
            yield return Wait.Frame;
        }
        ShowTotal(after);
    }

    int PackSize => Math.Max(1, ball?.OnePackCount ?? 1);

    void ShowTotal(float total)
    {
        TotalCount.Show(SysMessageType.ConsumableBall_Total, (long)total);
        BallPacks.ShowPacks(Common.GetPackCount((long)total, PackSize));
        BallCount.Text = $"{Common.GetShareCount((long)total, PackSize)}/{PackSize}";
        BallProgress.Fill(Common.GetShareCount(total, PackSize) / PackSize, animated: false);
    }
}
