using Engine;

/// <summary>Tests that dimming darkens widgets and the outlines of labels.</summary>
public sealed class WidgetDimmerTests : IDisposable
{
    static readonly Color ink = Color.Hex("0A1432");

    readonly LocalizedTestGame game = new();
    readonly Panel screen;

    public WidgetDimmerTests() => screen = game.App.Scenes.ScreenRoot.AddChild(new Panel("Screen"));

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Around", "FFC864", "4C3C1E")]
    [InlineData("Around/Hidden", "FFC864", "4C3C1E")]
    [InlineData("Around/Translucent", "FFFFFF80", "4C4C4C")]
    [InlineData("Around/Faded", "FFFFFF", "4C4C4C")]
    [InlineData("Around/Unseen", "FFFFFF00", "FFFFFF00")]
    [InlineData("Around/Label", "FFFFFF", "4C4C4C", "03060F")]
    [InlineData("Around/Chosen", "FFC864", "FFC864")]
    [InlineData("Chosen", "FFC864", "FFC864")]
    [InlineData("Chosen/Part", "FFC864", "4C3C1E")]
    [InlineData("", "FFC864", "FFC864")]
    public void DimmingScreen_KeepsColorOfSelectedWidgets(
        string path, string before, string shaded, string? outline = null)
    {
        var around = screen.Group("Around");
        var chosen = screen.Group("Chosen");
        around.AddChild(new Label("Label", Style.Text with { Outline = ink }));
        foreach (var name in new[] { "Hidden", "Translucent", "Unseen", "Chosen" })
            around.Group(name).SetActive(name != "Hidden");
        around.Group("Faded").Alpha = 0.4f;
        chosen.Group("Part");

        var widget = path.Length == 0 ? screen : (Widget)screen.Find(path)!;
        widget.Color = Color.Hex(before);
        Check(widget, chosen.Attach(new UIShadedForSelect()), shaded, outline);
    }

    [Theory]
    [InlineData(false, "333333")]
    [InlineData(true, "803333")]
    public void WidgetsDimmedAsWarning_AreDarkRed(bool isWarning, string shaded)
    {
        var label = screen.AddChild(new Label("Label", Style.Text with { Outline = ink }));
        var shade = new UIShadedForTarget { ShadedTarget = [label], IsWarning = isWarning };
        Check(label, screen.Group("Carrier").Attach(shade), shaded, outline: "02040A");
    }

    static void Check(Widget widget, WidgetDimmer shade, string shaded, string? outline)
    {
        shade.Owner.Hide();
        var before = Look();
        for (var time = 0; time < 2; time++)
        {
            shade.Owner.Show();
            Assert.Equal((Color.Hex(shaded), 1, outline is null ? before.Outline : Color.Hex(outline)), Look());
            shade.Owner.Hide();
            Assert.Equal(before, Look());
        }

        (Color Color, float Alpha, Color? Outline) Look() => (widget.Color, widget.Alpha, (widget as Label)?.Style.Outline);
    }
}
