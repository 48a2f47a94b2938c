using System.Numerics;
using Engine;
using Native;
using Button = Engine.Button;

sealed class TwoButtonWindow : IDisposable
{
    public const float ButtonOffset = 300;

    public TwoButtonWindow(bool isHidden = false)
    {
        Window = new(new("Swingvale") { IsHidden = isHidden }, GameFiles.Assets);
        App = new(new AppOptions { Platform = Window, Assets = GameFiles.Assets });
        Shop = App.Scenes.ScreenRoot.AddChild(new Panel("Shop", depth: 1));
        foreach (var (name, x) in new[] { ("close", -ButtonOffset), ("buy", ButtonOffset) })
            Shop.AddChild(new Button(name, x, 0, 200, 100) { Clicked = () => PressedNames.Add(name) });
        RunFrames();
    }

    public NativePlatform Window { get; }
    public App App { get; }
    public Panel Shop { get; }

    /// <summary>The names of the buttons and keys that were pressed, in order.</summary>
    public List<string> PressedNames { get; } = [];

    /// <summary>Runs some frames, so that the game receives all input.</summary>
    public void RunFrames() => App.Run(0.1f);

    /// <summary>Converts a point in screen units to a share of the window's size, measured from its upper left corner.</summary>
    public Vector2 ShareOf(float x, float y = 0) => new(0.5f + (x / App.Screen.Width), 0.5f - (y / ScreenSpace.Height));

    public void Dispose()
    {
        App.Dispose();
        Window.Dispose();
    }
}
