using System.Numerics;
using Engine;

sealed class Awning(string name, float x, float y, float width) : Widget(name, x, y, width, 38)
{
    protected override void Paint(in WidgetCanvas brush)
    {
        if (App.Current.Assets.FindSprite("awning") is not { } cloth)
            return;
        const float line = 4, hem = 24;
        var half = cloth.Size / 2;
        var pieces = (int)MathF.Round(Width / cloth.Size.X);
        var step = Width / pieces;
        brush.Fill(new Vector4(-Width / 2 - line, half.Y - hem, Width / 2 + line, half.Y + line), Palette.Ink);
        brush.Use(cloth.Picture);
        for (var i = 0; i < pieces; i++)
            brush.Quad(new Vector4(i * step - Width / 2, -half.Y, (i + 1) * step - Width / 2, half.Y), cloth.Uv, Color);
    }
}
