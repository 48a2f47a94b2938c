namespace Engine;

/// <summary>Something to press. How it looks when pressed or pointed at is up to the one who dresses it.</summary>
public sealed class Button : Widget
{
    readonly Feel feel;

    public Button(string name, float x = 0, float y = 0, float width = 0, float height = 0) : base(name, x, y, width, height)
    {
        Touch = Attach(new Touchable { Clicked = Click });
        feel = Attach(new Feel(this));
    }

    public Touchable Touch { get; }

    /// <summary>What a click does.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Called before <see cref="Clicked"/>: the answer that all buttons give.</summary>
    public Action? Accepted { get; set; }

    /// <summary>Off: it reacts to no touch at all, and what lies behind it does.</summary>
    public bool IsEnabled
    {
        get => Touch.Enabled;
        set => Touch.Enabled = value;
    }

    /// <summary>Can be pressed but does nothing now: <see cref="Refused"/> tells the player so.</summary>
    public bool IsOff { get; set; }

    public Action? Refused { get; set; }

    /// <summary>Called whenever the look changes: how far it is pressed, and how far pointed at, both 0 to 1.</summary>
    public Action<float, float>? LookChanged
    {
        get => feel.LookChanged;
        set => feel.LookChanged = value;
    }

    void Click()
    {
        if (IsOff)
        {
            Refused?.Invoke();
            return;
        }
        Accepted?.Invoke();
        Clicked?.Invoke();
    }

    sealed class Feel(Button button) : Component
    {
        const float DownTime = 0.05f, UpTime = 0.09f, HoverTime = 0.1f;
        float press, hover;
        bool goesDown;

        public Action<float, float>? LookChanged { get; set; }

        protected override void OnFrame()
        {
            if (LookChanged is null)
                return;
            var seconds = App.Time.RealDelta;
            // a quick click goes all the way down, too
            goesDown = (goesDown || button.Touch.IsPressed) && (press < 1 || button.Touch.IsPressed);
            var nextPress = Approach(press, goesDown ? 1 : 0, seconds / (goesDown ? DownTime : UpTime));
            var nextHover = Approach(hover, button.Touch.IsHovered ? 1 : 0, seconds / HoverTime);
            if (nextPress == press && nextHover == hover)
                return;
            (press, hover) = (nextPress, nextHover);
            LookChanged(press, hover);
        }

        protected override void OnHidden()
        {
            (press, hover, goesDown) = (0, 0, false);
            LookChanged?.Invoke(0, 0);
        }

        static float Approach(float from, float to, float step) =>
            from < to ? MathF.Min(to, from + step) : MathF.Max(to, from - step);
    }
}
