using System.Numerics;
using Engine;

/// <summary>Finds visible faults on the screen, and destroyed objects that are still referenced.</summary>
static class ScreenFaultFinder
{
    /// <summary>How far text may extend over the edge of its frame, in screen units.</summary>
    const float Tolerance = 3;

    /// <summary>Minimum margin above and below a button's caption that has several lines, in screen units.</summary>
    const float ButtonMargin = 8;

    /// <summary>Returns a message for each missing picture and each text that doesn't fit, even in hidden widgets.</summary>
    public static IEnumerable<string> Of(App app, SceneObject screen)
    {
        // Loads the texts of hidden labels, which are otherwise loaded when a label is first shown.
        foreach (var label in screen.GetAllInChildren<LocalizedUIText>())
            label.Localize();
        return screen.GetAllInChildren<Widget>().SelectMany(widget => Of(app, widget));
    }

    public static IEnumerable<string> FindVisible(App app) =>
    [
        .. app.Scenes.ScreenRoot.GetAllInChildren<Widget>().Where(widget => widget.IsActiveInTree)
            .SelectMany(widget => Of(app, widget)),
        .. TextFaultFinder.Of(new RenderedScreen(app)),
    ];

    public static IReadOnlyList<Widget> FindFullScreenWidgets(App app)
    {
        var screen = new RenderedScreen(app);
        var (x, y) = (screen.Width / 2 - 1, ScreenSpace.Height / 2 - 1);
        return [.. new Vector2[] { new(-x, -y), new(x, -y), new(x, y), new(-x, y) }
            .Select(corner => screen.At(corner).Append(app.PointerEvents.FindUnder(corner)).OfType<Widget>())
            .Aggregate(Enumerable.Intersect)];
    }

    public static IReadOnlyList<Button> ButtonsInside(App app) =>
        [.. app.Scenes.ScreenRoot.GetAllInChildren<Button>()
            .Where(button => button.IsActiveInTree && !LeavesWindow(app, button))];

    public static bool LeavesWindow(App app, Widget widget)
    {
        var window = new Vector2(app.Screen.Width, ScreenSpace.Height) / 2;
        return IsOutside(new(widget.Box.X, widget.Box.Y, 0)) || IsOutside(new(widget.Box.Z, widget.Box.W, 0));

        bool IsOutside(Vector3 corner) =>
            Vector2.Abs(ScreenSpace.FromWorld(widget.ToWorld(corner))) is var place && (place.X > window.X || place.Y > window.Y);
    }

    /// <summary>Returns a message for each destroyed object that an event or a list still refers to.</summary>
    public static IReadOnlyList<string> FindLeakedObjects(TestGame game)
    {
        var gone = FindGone().Select(static link => link.Target).ToHashSet();
        // Objects that were just destroyed are only released in the next frames.
        game.Run(seconds: 0.1f);
        return [.. FindGone().Where(link => gone.Contains(link.Target))
            .Select(static link => $"{link.Place} still has a {link.Target.GetType().Name} that was destroyed").Distinct()];

        IEnumerable<ObjectGraphWalker.ObjectGraphReference> FindGone() =>
            ObjectGraphWalker.From(game.App, IsGone).Concat(ObjectGraphWalker.StaticEvents)
                .Where(static link => link.IsListed && IsGone(link.Target));

        static bool IsGone(object reference) => reference is Component { IsDestroyed: true } or SceneObject { IsDestroyed: true };
    }

    static IEnumerable<string> Of(App app, Widget widget)
    {
        if (widget is Image { SpriteName: { Length: > 0 } sprite } && app.Assets.FindSprite(sprite) is null)
            yield return $"there is no picture \"{sprite}\" for {ScreenTextReader.GetPath(widget)}";
        if (widget is Label label && Fault(label) is { } fault)
            yield return $"\"{label.Text}\" {fault} {ScreenTextReader.GetPath(label)}";
    }

    public static string? Fault(Label label)
    {
        if (!label.Fits)
            return $"is wider than the {label.Width} units of";
        if (!label.KeepsWords && label.Text != SampleUserData.LongestName)
            return "has a line break within a word in";
        var more = label is { Name: "Caption", LineCount: > 1, Parent.Parent: Button } ? -ButtonMargin : Tolerance;
        if (label.Parent is Widget { Height: > 0 } frame
            && label.PrintedSize.Y / 2 + MathF.Abs(label.LocalPosition.Y) > frame.Height / 2 + more)
        {
            return $"is higher than the frame around";
        }

        return null;
    }
}
