using System.Numerics;
using Engine;

/// <summary>A picture behind everything. It covers the window whatever its shape, and loses what is too much at its edges.</summary>
public sealed class ScreenGround : Image
{
    public ScreenGround(string picture) : base("Ground") => SetPicture(picture);

    protected override void Paint(in Brush brush)
    {
        if (Picture is { } picture)
        {
            var window = UIManager.Instance;
            Size = new Vector2(window.CUSTOM_WIDTH, ScreenSpace.Height / MathF.Min(1, window.CUSTOM_RATE));
            var cover = MathF.Max(Size.X / picture.Size.X, Size.Y / picture.Size.Y);
            var cut = (Vector2.One - Size / (picture.Size * cover)) / 2;
            PictureBox = new Vector4(cut, 1 - cut.X, 1 - cut.Y);
        }
        base.Paint(brush);
    }
}
