using System.Numerics;
using Engine;

/// <summary>Finds buttons that can't be pressed, and widgets that hide the ball or the batter.</summary>
static class HudFaultFinder
{
    /// <summary>Minimum size of a button in screen units. It equals 7 mm on a small laptop.</summary>
    const float MinButtonSize = 44;

    /// <summary>Minimum opacity at which a widget counts as hiding the ball or the batter.</summary>
    const float HidingOpacity = 0.3f;

    /// <summary>Returns a message for each button that is too small, covered or partly outside of the window.</summary>
    public static IEnumerable<string> OfButtons(App app)
    {
        foreach (var button in app.Scenes.ScreenRoot.GetAllInChildren<Button>())
        {
            if (!button.IsActiveInTree || !button.IsEnabled)
                continue;
            var low = PlaceOf(button, new(button.Box.X, button.Box.Y));
            var high = PlaceOf(button, new(button.Box.Z, button.Box.W));
            var size = high - low + new Vector2(2 * button.Touch.Margin * UIManager.Instance.Scale);
            var path = ScreenTextReader.GetPath(button);
            if (ScreenFaultFinder.LeavesWindow(app, button))
                yield return $"{path} is partly outside of the window";
            if (MathF.Min(size.X, size.Y) < MinButtonSize)
                yield return $"{path} is too small for a finger: {size}";
            if (app.PointerEvents.FindUnder((low + high) / 2) is not { } touched)
                yield return $"{path} can't be touched";
            else if (!touched.IsInside(button))
                yield return $"{path} lies under {ScreenTextReader.GetPath(touched)}";
        }

        static Vector2 PlaceOf(Widget widget, Vector2 corner) => ScreenSpace.FromWorld(widget.ToWorld(new(corner, 0)));
    }

    /// <summary>Returns a message for each widget that hides the ball's path or the batter.</summary>
    /// <param name="isChoosing">Whether one of the HUD's dropdown lists is open. Such a list may cover the batter.</param>
    public static IEnumerable<string> OfView(App app, UIInGame display, bool isChoosing)
    {
        var (screen, play) = (new RenderedScreen(app), app.Scenes.Get<InGameController>()!);
        foreach (var (name, place) in isChoosing ? BallPaths() : BallPaths().Concat(Batter()))
        {
            Widget? last = null;
            var point = BattingCamera.ToScreen(place) * UIManager.Instance.Scale / ScreenSpace.WorldScale;
            if (screen.GetCoverage(point, 0, IsInTheWay) > HidingOpacity)
                yield return $"{ScreenTextReader.GetPath(last!)} hides {name}";

            bool IsInTheWay(Widget widget)
            {
                if (widget.IsInside(play.Screen) || widget.IsInside(display.ImpactPoint.Owner))
                    return false;
                last = widget;
                return true;
            }
        }
    }

    static IEnumerable<(string Name, Vector3 Place)> BallPaths()
    {
        const int steps = 4;
        var (zone, hand) = (StrikeZoneArea.Standard, Pitcher.MoundPosition + new Vector3(0, 1.5f, 0));
        for (var x = -1; x <= 1; x++)
        {
            for (var y = -1; y <= 1; y++)
            {
                var end = zone.Center + new Vector3(x * zone.Width, y * zone.Height, 0) / 2;
                for (var step = 0; step <= steps; step++)
                    yield return ($"the ball, {step} of {steps} on its way", Vector3.Lerp(hand, end, (float)step / steps));
            }
        }
    }

    static IEnumerable<(string Name, Vector3 Place)> Batter() => ((float[])[0.8f, 1.2f, 1.6f]).Select(
        static height => ("the batter", new Vector3(Match.MyInfo.IsRightSideFree ? -1.1f : 1.1f, height, 0)));
}
