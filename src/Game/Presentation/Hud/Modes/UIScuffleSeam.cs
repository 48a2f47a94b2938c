using System.Numerics;
using Engine;

/// <summary>A golden seam along the window's edge, for as long as the challenge's clock runs.</summary>
public sealed class UIScuffleSeam : Component
{
    protected override void OnLateFrame() => ((Widget)Owner).Size = new Vector2(App.Screen.Width, ScreenSpace.Height);
}
