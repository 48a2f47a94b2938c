using System.Numerics;
using Engine;

/// <summary>Tests that windows and full-screen covers block clicks on the widgets below them.</summary>
public sealed class ClickBlockingTests
{
    /// <summary>A depth in front of all pages and the match HUD, but behind all windows.</summary>
    const int Windows = 1900;

    /// <summary>A depth in front of all windows, but behind the covers that fill the screen.</summary>
    const int Covers = 16000;

    const string ConnectionNotice = "UI/Prefabs/LobbyUI/MyLobbyNetwork";

    /// <summary>Test points in the default window, including its corners.</summary>
    static readonly Vector2[] places =
        [.. from x in new[] { -799, -400, 0, 400, 799 } from y in new[] { -449, 0, 449 } select new Vector2(x, y)];

    /// <summary>Two small notices are excluded because they don't cover the screen.</summary>
    [Fact]
    public void FullScreenOverlays_BlockClicksOnWindowsBelow()
    {
        using var game = new LocalizedTestGame();
        var faults = new List<string>();
        foreach (var path in game.Screens.Except([UINotice.Path, ConnectionNotice]))
        {
            if (game.App.Scenes.GetTemplate(path).Builder() is not Panel { Depth: > Covers })
                continue;
            var cover = game.Show(path);
            Check(path);
            cover.DestroyImmediate();
        }
        ScreenFadeManager.Instance.SetFadeOut(time: 1);
        game.Run(seconds: 0.1f);
        Check("The fade between two scenes");
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Check(string cover)
        {
            if (LetsThrough(game, Covers))
                faults.Add($"{cover} doesn't block touches");
        }
    }

    /// <summary>Popups of the title screen are excluded, because the title screen has no buttons of its own.</summary>
    [Fact]
    public void OpenWindow_BlocksClicksOnPageBelow()
    {
        var samples = SampleScreens.Names.Where(static sample => !sample.StartsWith("Title/", StringComparison.Ordinal));
        var faults = samples.AsParallel().AsOrdered().Where(static sample =>
        {
            using var game = new LocalizedTestGame();
            SampleScreens.Show(sample);
            game.Run(seconds: 0.1f);
            return UIManager.Instance.GetPopupCount() > 0 && LetsThrough(game, Windows);
        }).ToList();
        Assert.True(faults.Count == 0, $"These popups don't block touches:\n{string.Join('\n', faults)}");
    }

    static bool LetsThrough(LocalizedTestGame game, int depth)
    {
        var below = game.App.Scenes.ScreenRoot.AddChild(new Panel("Below", 0, 0, 9000, 9000, depth));
        below.Attach(new Touchable());
        game.Run(TestGame.Frame);
        var isThrough = Array.Exists(places, place => game.App.PointerEvents.FindUnder(place) == below);
        below.DestroyImmediate();
        return isThrough;
    }
}
