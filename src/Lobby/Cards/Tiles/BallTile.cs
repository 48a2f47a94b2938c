using Engine;

/// <summary>The tile of a kind of ball, with the number owned.</summary>
public sealed class BallTile : Component
{
    public required Button Button { get; init; }
    public required Image Picture { get; init; }
    public required Label Name { get; init; }

    public required Label Count { get; init; }

    public required Label CountLabel { get; init; }

    public required Gauge Gauge { get; init; }

    /// <summary>The text for the standard ball, which never runs out.</summary>
    public required Label UnlimitedLabel { get; init; }

    public required Widget InUseMark { get; init; }
    public required Widget NewMark { get; init; }

    public void Set(string picture, long total, int packSize)
    {
        ShowArt(picture, isThere: total > 0);
        UnlimitedLabel.Hide();
        Count.Show();
        Count.Text = $"×{total:n0}";
        CountLabel.Show();
        CountLabel.ShowStock(total, packSize);
        Gauge.Owner.Show();
        Gauge.Set(Common.GetShareCount(total, packSize), packSize);
    }

    public void SetEndless(string picture)
    {
        ShowArt(picture, isThere: true);
        UnlimitedLabel.Show();
        Count.Hide();
        CountLabel.Hide();
        Gauge.Owner.Hide();
    }

    void ShowArt(string picture, bool isThere)
    {
        Picture.SetPicture(picture);
        Picture.Color = isThere ? Color.White : Palette.Stone;
    }
}

public static class BallCountFormatExtensions
{
    public static void ShowPacks(this Label label, int packs) => label.Show(GetPackText(packs), packs);

    /// <summary>Shows a number of balls as full packs and the current pack, such as "2 packs + 3/10".</summary>
    public static void ShowStock(this Label label, long total, int packSize)
    {
        var currentPack = $"{Common.GetShareCount(total, packSize)}/{packSize}";
        var packs = Common.GetPackCount(total, packSize);
        label.Write(total > packSize
            ? $"{TextOf(GetPackText(packs), packs)} + {currentPack}"
            : TextOf(SysMessageType.ConsumableBall_Balls, currentPack));
    }

    static SysMessageType GetPackText(int packs) =>
        packs == 1 ? SysMessageType.ConsumableBall_OnePack : SysMessageType.ConsumableBall_Pack;
}
