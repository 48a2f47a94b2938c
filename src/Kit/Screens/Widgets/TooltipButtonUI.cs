using System.Numerics;
using Engine;

/// <summary>A click on its owner opens a small explanation; the next release anywhere closes it.</summary>
public sealed class TooltipButtonUI : Component
{
    const float GrowTime = 0.12f;
    bool isClosing;
    long openedIn;

    /// <summary>The bubble. It grows from the tip of its tail, where its origin is.</summary>
    public required Widget Tooltip { get; init; }

    public required Label Label { get; init; }

    public bool IsOpen => Tooltip.ActiveSelf && !isClosing;

    public void SetTooltip(string text) => Label.Write(text);

    public void Hide()
    {
        isClosing = false;
        Tooltip.Hide();
    }

    public void OnClickTooltip()
    {
        if (!Enabled || Tooltip.ActiveSelf)
            return;
        isClosing = false;
        Tooltip.Show();
        Tooltip.LocalScale = new Vector3(0.1f);
        Tooltip.ScaleTo(1, GrowTime).With(Ease.BackOut).RealTime();
        openedIn = App.Time.Frame;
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
        // The release that opened it does not close it.
        if (!IsOpen || !App.Input.AnyTouchEnded || App.Time.Frame == openedIn)
            return;
        isClosing = true;
        Tooltip.ScaleTo(0.1f, GrowTime).With(Ease.QuadIn).RealTime().OnDone(Hide);
    }
}

public static class TooltipBubble
{
    extension(Widget owner)
    {
        /// <summary>
        /// Explains a widget when it is clicked. x and y are the tip of the bubble's tail, seen from the widget.
        /// </summary>
        public TooltipButtonUI Tooltip(float x, float y, SysMessageType text = SysMessageType.None, float width = 296) =>
            owner.Attach(
                new TooltipButtonUI { Tooltip = owner.Bubble("Tooltip", x, y, out var label, text, width), Label = label });
    }

    extension(SceneObject parent)
    {
        /// <summary>A speech bubble; its origin is the tip of its tail, which points down.</summary>
        /// <param name="shift">How far the words stand to the right of the tail: near an edge they need room.</param>
        public Widget Bubble(
            string name, float x, float y, out Label label, SysMessageType text = SysMessageType.None, float width = 296,
            string color = "night", float shift = 0)
        {
            const float tail = 20, padding = 30;
            var bubble = parent.AddChild(new Panel(name, x, y, depth: 60));
            var back = bubble.Sprite("Back", "bubble_" + color, shift, tail, width + 44, 60);
            back.Pivot = new Vector2(0.5f, 0);
            bubble.Sprite("Tail", "bubble_tail_" + color, 0, tail - 8, 30, 18);
            var style = color == "night" ? Style.Small with { Size = 18, Color = Palette.Cream } : Style.Small with { Size = 18 };
            var words = bubble.Label("Words", shift, 50, width, style, text, lines: 8);
            back.Attach(new Snug
            {
                Label = words,
                Frame = back,
                Padding = 48,
                PaddingHigh = padding,
                Changed = () => words.LocalPosition = new Vector3(shift, tail + back.Height / 2, 0),
            });
            label = words;
            return bubble;
        }
    }
}
