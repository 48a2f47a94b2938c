using System.Numerics;
using Engine;

/// <summary>The slanted line between two players, given by its X positions at the top and bottom of a 16:9 screen.</summary>
public readonly record struct VersusDividerPosition(float Top, float Bottom)
{
    /// <summary>The dividing line in the middle of the screen, used while no player has won.</summary>
    public static VersusDividerPosition Even => new(66, -66);

    /// <summary>The dividing line far to the right, used when the local player has won.</summary>
    public static VersusDividerPosition Won => new(440, 320);

    /// <summary>The dividing line far to the left, used when the opponent has won.</summary>
    public static VersusDividerPosition Lost => new(-440, -320);

    /// <summary>The dividing line outside of the visible screen, used when there is no opponent.</summary>
    public static VersusDividerPosition Alone => new(1400, 1280);

    public static VersusDividerPosition Between(
        VersusDividerPosition from, VersusDividerPosition to, float share) => new(
        float.Lerp(from.Top, to.Top, share), float.Lerp(from.Bottom, to.Bottom, share));
}

/// <summary>The background behind two players: the local player's colour on the left, and the opponent's on the right.</summary>
public sealed class VersusBackground() : Widget("Ground")
{
    /// <summary>Number of horizontal strips per side. Together, their ends form the slanted border between the sides.</summary>
    const int Steps = 45;

    const string Folder = "Texture/Screen/";
    Picture? own;
    Picture? other;

    public VersusDividerPosition Seam { get; set; } = VersusDividerPosition.Even;

    /// <summary>Loads the pictures in advance, so that starting a search doesn't cause a long frame.</summary>
    public static void Preload()
    {
        foreach (var name in new[] { "Own", "Other" })
            PictureOf(name)?.IsKept = true;
    }

    /// <summary>Sets which sides are lit. The loser's side is dark.</summary>
    public void Light(bool isOwnLit, bool isOtherLit)
    {
        own = PictureOf(isOwnLit ? "Own" : "OwnDim");
        other = PictureOf(isOtherLit ? "Other" : "OtherDim");
    }

    /// <summary>Shows the opponents' colour on both sides, because the local player hasn't won the battle royale.</summary>
    public void LightOthersOnly() => (own, other) = (PictureOf("Other"), PictureOf("OtherDim"));

    public void MoveSeam(VersusDividerPosition to, float seconds)
    {
        var from = Seam;
        this.Animate(seconds, share => Seam = VersusDividerPosition.Between(from, to, share)).With(Ease.BackOut);
    }

    protected override void Paint(in WidgetCanvas brush)
    {
        if (own is null || other is null)
            Light(isOwnLit: true, isOtherLit: true);
        PaintSide(brush, own!, isLeft: true);
        PaintSide(brush, other!, isLeft: false);
    }

    void PaintSide(in WidgetCanvas brush, Picture picture, bool isLeft)
    {
        brush.Use(picture);
        for (var step = 0; step < Steps; step++)
        {
            var (low, high) = (step / (float)Steps, (step + 1f) / Steps);
            var y = ((low + high) / 2 - 0.5f) * Height;
            var edge = float.Lerp(Seam.Bottom, Seam.Top, y / ScreenSpace.Height + 0.5f) / Width + 0.5f;
            var (left, right) = isLeft ? (0f, edge) : (edge, 1f);
            var box = new Vector4(left * Width, low * Height, right * Width, high * Height)
                - new Vector4(Size / 2, Width / 2, Height / 2);
            brush.Quad(box, new Vector4(left, 1 - high, right, 1 - low), Color.White);
        }
    }

    static Picture? PictureOf(string name) => App.Current.Assets.FindPicture(Folder + name);
}

/// <summary>A line that looks like the seam of a baseball. It separates the two sides of a background.</summary>
public sealed class VersusDivider(VersusBackground ground) : Widget("Seam")
{
    protected override void Paint(in WidgetCanvas brush) => Paint(brush, ground.Seam, ground.Height);

    public static void Paint(in WidgetCanvas brush, VersusDividerPosition seam, float height)
    {
        if (App.Current.Assets.FindSprite("leather_seam") is not { } leather)
            return;
        brush.Use(leather.Picture);
        var (half, length) = (leather.Size.X / 2, leather.Size.Y);
        var reach = height / 2;
        var lean = (seam.Top - seam.Bottom) / ScreenSpace.Height;
        var middle = (seam.Top + seam.Bottom) / 2;
        for (var y = -reach; y < reach; y += length)
            brush.Quad(new Vector4(middle - half, y, middle + half, y + length), leather.Uv, Color.White, lean: lean);
    }
}
