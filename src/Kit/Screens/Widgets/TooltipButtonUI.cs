using System.Numerics;
using Engine;

/// <summary>Opens a tooltip when its object is clicked. The next click anywhere closes the tooltip.</summary>
public sealed class TooltipButtonUI : Component
{
    const float GrowTime = 0.12f;
    bool isClosing;
    double openedAt;

    /// <summary>The tooltip, which grows from the tip of its tail.</summary>
    public required Widget Tooltip { get; init; }

    public required Label Label { get; init; }

    public bool IsOpen => Tooltip.IsActiveSelf && !isClosing;

    public void SetTooltip(string text) => Label.Write(text);

    public void Hide()
    {
        isClosing = false;
        Tooltip.Hide();
    }

    public void OnClickTooltip()
    {
        if (!IsEnabled || Tooltip.IsActiveSelf)
            return;
        isClosing = false;
        Tooltip.Show();
        Tooltip.LocalScale = new Vector3(0.1f);
        Tooltip.ScaleTo(1, GrowTime).With(Ease.BackOut).RealTime();
        openedAt = App.Time.RealNow;
    }

    protected override void OnCreated()
    {
        if (Owner is Button button)
            button.Clicked += OnClickTooltip;
        else
            Owner.GetOrAdd<Touchable>().Clicked += OnClickRow;
    }

    protected override void OnShown() => Hide();

    void OnClickRow()
    {
        AudioManager.Instance.PlaySFX(MenuSounds.Click);
        OnClickTooltip();
    }

    protected override void OnFrame()
    {
        // Ignore the click that has opened the tooltip, and the second click of a double click.
        if (!IsOpen || !App.Input.HasTouchEnded || App.Time.RealNow - openedAt < PointerEventDispatcher.DoubleClickTime)
            return;
        isClosing = true;
        Tooltip.ScaleTo(0.1f, GrowTime).With(Ease.QuadIn).RealTime().OnDone(Hide);
    }
}

/// <summary>Keeps a speech bubble between the left and right edge of the window.</summary>
public sealed class WindowBoundsConstraint : Component
{
    const float Margin = 12;

    public required Widget Frame { get; init; }
    public required Widget Label { get; init; }

    protected override void OnLateFrame()
    {
        var scale = Owner.Scale.X / ScreenSpace.WorldScale;
        if (scale <= 0)
            return;
        var tail = ScreenSpace.FromWorld(Owner.Position).X;
        var maxX = MathF.Max(0, (App.Screen.Width / 2) - Margin - (Frame.Width * scale / 2));
        var x = (Math.Clamp(tail, -maxX, maxX) - tail) / scale;
        Frame.LocalPosition = Frame.LocalPosition with { X = x };
        Label.LocalPosition = Label.LocalPosition with { X = x };
    }
}

public static class TooltipExtensions
{
    extension(Widget owner)
    {
        /// <summary>Adds a tooltip that opens on a click. x and y are the tip of its tail, relative to the widget.</summary>
        public TooltipButtonUI Tooltip(float x, float y, SysMessageType text = SysMessageType.None, float width = 296) =>
            owner.Attach(
                new TooltipButtonUI { Tooltip = owner.Bubble("Tooltip", x, y, out var label, text, width), Label = label });
    }

    extension(SceneObject parent)
    {
        /// <summary>Adds a speech bubble with a tail that points down. x and y are the tip of the tail.</summary>
        public Widget Bubble(
            string name, float x, float y, out Label label, SysMessageType text = SysMessageType.None, float width = 296,
            string color = "night")
        {
            const float tail = 20, padding = 30;
            var bubble = parent.AddChild(new Panel(name, x, y, depth: 60));
            var back = bubble.Sprite("Back", "bubble_" + color, 0, tail, width + 44, 60);
            back.Pivot = new Vector2(0.5f, 0);
            bubble.Sprite("Tail", "bubble_tail_" + color, 0, tail - 8, 30, 18);
            var style = color == "night"
                ? Style.Small with { Size = 18, Color = Palette.Cream, HasColors = true }
                : Style.Small with { Size = 18 };
            var textLabel = bubble.Label("Words", 0, 50, width, style, text, lines: 8);
            back.Attach(new FitFrameToText
            {
                Label = textLabel,
                Frame = back,
                Padding = 48,
                VerticalPadding = padding,
                Changed = () => textLabel.LocalPosition = textLabel.LocalPosition with { Y = tail + back.Height / 2 },
            });
            bubble.Attach(new WindowBoundsConstraint { Frame = back, Label = textLabel });
            label = textLabel;
            return bubble;
        }
    }
}
