using System.Numerics;
using Engine;

/// <summary>Lets a list fade out at its lower edge, to tell that it goes on.</summary>
public sealed class EdgeShade(
    string name, float x, float y, float width, float height, Color ground) : Widget(name, x, y, width, height)
{
    const int Strips = 12;

    protected override void Paint(in Brush brush)
    {
        for (var i = 0; i < Strips; i++)
        {
            var (from, to) = (i / (float)Strips, (i + 1) / (float)Strips);
            brush.Fill(
                new Vector4(-Width / 2, Height * (from - 0.5f), Width / 2, Height * (to - 0.5f)),
                ground.Fade((1 - from) * (1 - from)));
        }
    }
}
