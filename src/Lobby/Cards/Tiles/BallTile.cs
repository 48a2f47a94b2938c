using Engine;

/// <summary>A kind of ball in a list, and how many there are.</summary>
public sealed class BallTile : Component
{
    public required Button Button { get; init; }
    public required Image Art { get; init; }
    public required Label Name { get; init; }

    /// <summary>At the picture's foot: the one number that counts.</summary>
    public required Label Count { get; init; }

    /// <summary>Small below the name: how they are packed.</summary>
    public required Label Stock { get; init; }

    /// <summary>How far the open pack goes.</summary>
    public required Gauge Gauge { get; init; }

    /// <summary>In place of the numbers for the ball that never runs out.</summary>
    public required Label Endless { get; init; }

    public required Widget Used { get; init; }
    public required Widget New { get; init; }

    public void Set(string picture, long total, int packSize)
    {
        ShowArt(picture, isThere: total > 0);
        Endless.Hide();
        Count.Show();
        Count.Text = $"×{total:n0}";
        Stock.Show();
        Stock.ShowStock(total, packSize);
        Gauge.Owner.Show();
        Gauge.Set(Common.GetShareCount(total, packSize), packSize);
    }

    public void SetEndless(string picture)
    {
        ShowArt(picture, isThere: true);
        Endless.Show();
        Count.Hide();
        Stock.Hide();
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
    public static void ShowPacks(this Label label, int packs) => label.Show(WordOf(packs), packs);

    /// <summary>How balls are packed: the full packs and the open one, as "2 packs + 3/10".</summary>
    public static void ShowStock(this Label label, long total, int packSize)
    {
        var open = $"{Common.GetShareCount(total, packSize)}/{packSize}";
        var packs = Common.GetPackCount(total, packSize);
        label.Write(total > packSize
            ? $"{TextOf(WordOf(packs), packs)} + {open}"
            : TextOf(SysMessageType.ConsumableBall_Balls, open));
    }

    /// <summary>One pack is not "1 packs".</summary>
    static SysMessageType WordOf(int packs) =>
        packs == 1 ? SysMessageType.ConsumableBall_OnePack : SysMessageType.ConsumableBall_Pack;
}
