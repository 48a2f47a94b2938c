using Engine;

/// <summary>Shows how many balls of one kind the player owns, in total and in packs.</summary>
public sealed class OwnedBallCountPanel : Component
{
    Coroutine? counting;

    public required Label TotalCount { get; init; }

    public required Label CountLabel { get; init; }

    /// <summary>The number of balls left in the current pack.</summary>
    public required Gauge Progress { get; init; }

    public void Set(UserBallItem item, long total)
    {
        var packSize = item.GetData()?.OnePackCount ?? 1;
        CountLabel.ShowStock(total, packSize);
        TotalCount.Show(SysMessageType.ConsumableBall_Total, total);
        Progress.Set(Common.GetShareCount(total, packSize), packSize);
    }

    /// <summary>Shows the new total after balls were added, with an animation if the last ball starts a new pack.</summary>
    public void Add(UserBallItem item, long total)
    {
        Set(item, total);
        if (total <= 1 || Common.GetShareCount(total, item.GetData()?.OnePackCount ?? 1) != 1)
            return;
        Progress.Widget.Pop(1.12f, 0.2f);
        AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
    }

    /// <summary>Counts the displayed number of balls up. An earlier animation is stopped.</summary>
    public void GaugeAni(UserBallItem item, long from, long to, float seconds, bool isSmooth = false)
    {
        counting?.Stop();
        counting = StartCoroutine(Count(item, from, to, seconds, isSmooth));
    }

    IEnumerator<Wait> Count(UserBallItem item, long from, long to, float seconds, bool isSmooth)
    {
        var packSize = item.GetData()?.OnePackCount ?? 1;
        var shown = from;
        for (var passed = 0f; passed < seconds; passed += App.Time.Delta)
        {
            var added = (to - from) * (passed / seconds);
            while (shown < from + (long)added)
                Add(item, ++shown);
            if (isSmooth)
                Progress.Fill(Common.GetShareCount(from + added, packSize) / packSize, animated: false);
            yield return Wait.Frame;
        }
        Set(item, to);
    }

    public static OwnedBallCountPanel Build(Widget parent, float x, float y, bool isOnNight = false)
    {
        const float textWidth = 404, gaugeWidth = 220;
        var group = parent.Group("Count", x, y);
        return group.Attach(new OwnedBallCountPanel
        {
            TotalCount = group.Label("Total", 0, 0, textWidth, Style.Bold(36, isOnNight ? Color.White : Palette.Ink)),
            CountLabel = group.Label(
                "Stock", 0, -44, textWidth, Style.Bold(20, isOnNight ? Palette.Stone : Palette.OpponentShade)),
            Progress = group.Gauge("Gauge", 0, -73, gaugeWidth, "S", "sun", hasFigures: false, height: 10),
        });
    }
}
