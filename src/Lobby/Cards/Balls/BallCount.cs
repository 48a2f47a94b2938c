using Engine;

/// <summary>All balls of a kind, and how full the open pack is. Counting up, it jumps whenever a pack is full.</summary>
public sealed class BallCount : Component
{
    Routine? counting;

    public required Label TotalCount { get; init; }

    /// <summary>How many packs are full besides the open one.</summary>
    public required Label Pack { get; init; }
    public required Gauge Progress { get; init; }

    public void Set(UserBallItem item, long total)
    {
        var packSize = item.GetData()?.OnePackCount ?? 1;
        Pack.ShowPacks(Common.GetPackCount(total, packSize));
        TotalCount.Show(SysMessageType.ConsumableBall_Total, total);
        Progress.Set(Common.GetShareCount(total, packSize), packSize);
    }

    /// <summary>Shows one ball more than before.</summary>
    public void Add(UserBallItem item, long total)
    {
        Set(item, total);
        if (total <= 1 || Common.GetShareCount(total, item.GetData()?.OnePackCount ?? 1) != 1)
            return;
        ((Widget)Progress.Owner).Pop(1.12f, 0.2f);
        AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
    }

    /// <summary>Counts up; a new count takes the place of one that runs.</summary>
    public void GaugeAni(UserBallItem item, long from, long to, float seconds)
    {
        counting?.Stop();
        counting = StartRoutine(Count(item, from, to, seconds));
    }

    IEnumerator<Wait> Count(UserBallItem item, long from, long to, float seconds)
    {
        var shown = from;
        for (var passed = 0f; passed < seconds; passed += App.Time.Delta)
        {
            var now = from + (long)((to - from) * (passed / seconds));
            while (shown < now)
                Add(item, ++shown);
            yield return Wait.Frame;
        }
        Set(item, to);
    }
}
