using Engine;

/// <summary>A kind of ball in a list, and how many there are.</summary>
public sealed class BallTile : Component
{
    public required Button Button { get; init; }
    public required Image Art { get; init; }
    public required Label Name { get; init; }

    public required Label Count { get; init; }

    /// <summary>How many packs are full besides the open one.</summary>
    public required Label Packs { get; init; }

    /// <summary>How far the open pack goes.</summary>
    public required Gauge Gauge { get; init; }

    /// <summary>In place of the numbers for the ball that never runs out.</summary>
    public required Label Endless { get; init; }

    public required Widget Used { get; init; }
    public required Widget New { get; init; }

    /// <param name="left">Balls in the open pack.</param>
    public void Set(string picture, long total, int packs, int left, int packSize)
    {
        ShowArt(picture, isThere: left > 0);
        Endless.Hide();
        Count.Show();
        Count.Text = $"×{total:n0}";
        Packs.Show();
        Packs.ShowPacks(packs);
        Gauge.Owner.Show();
        Gauge.Set(left, packSize);
    }

    public void SetEndless(string picture)
    {
        ShowArt(picture, isThere: true);
        Endless.Show();
        Count.Hide();
        Packs.Hide();
        Gauge.Owner.Hide();
    }

    void ShowArt(string picture, bool isThere)
    {
        Art.SetPicture(picture);
        Art.Color = isThere ? Color.White : Palette.Stone;
    }
}

public static class BallTexts
{
    /// <summary>One pack is not "1 packs".</summary>
    public static void ShowPacks(this Label label, int packs) =>
        label.Show(packs == 1 ? SysMessageType.ConsumableBall_OnePack : SysMessageType.ConsumableBall_Pack, packs);
}
