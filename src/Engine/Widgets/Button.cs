namespace Engine;

/// <summary>Something to press. How it looks when pressed or pointed at is up to the one who dresses it.</summary>
public sealed class Button : Widget
{
    private readonly Feel feel;

    public Button(string name, float x = 0, float y = 0, float width = 0, float height = 0) : base(name, x, y, width, height)
    {
        Touch = Attach(new Touchable());
        feel = Attach(new Feel(this));
    }

    public Touchable Touch { get; }

    /// <summary>Replaces what a click does: setting it twice does not click twice.</summary>
    public Action? Clicked
    {
        get => Touch.Clicked;
        set => Touch.Clicked = value;
    }

    public bool IsEnabled
    {
        get => Touch.Enabled;
        set => Touch.Enabled = value;
    }

    /// <summary>Told whenever the look changes: how far it is pressed, and how far pointed at, both 0 to 1.</summary>
    public Action<float, float>? LookChanged
    {
        get => feel.LookChanged;
        set => feel.LookChanged = value;
    }

    private sealed class Feel(Button button) : Component
    {
        private const float DownTime = 0.05f, UpTime = 0.09f, HoverTime = 0.1f;
        private float press, hover;

        public Action<float, float>? LookChanged { get; set; }

        protected override void OnFrame()
        {
            if (LookChanged is null) return;
            var seconds = App.Time.RealDelta;
            var nextPress = Approach(press, button.Touch.IsPressed ? 1 : 0, seconds / (button.Touch.IsPressed ? DownTime : UpTime));
            var nextHover = Approach(hover, button.Touch.IsHovered ? 1 : 0, seconds / HoverTime);
            if (nextPress == press && nextHover == hover) return;
            (press, hover) = (nextPress, nextHover);
            LookChanged(press, hover);
        }

        protected override void OnHidden()
        {
            (press, hover) = (0, 0);
            LookChanged?.Invoke(0, 0);
        }

        private static float Approach(float from, float to, float step) =>
            from < to ? MathF.Min(to, from + step) : MathF.Max(to, from - step);
    }
}
