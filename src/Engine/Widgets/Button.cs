namespace Engine;

/// <summary>A button without an appearance of its own. The code that creates it adds pictures and labels.</summary>
public sealed class Button : Widget
{
    readonly PressAnimation pressAnimation;

    public Button(string name, float x = 0, float y = 0, float width = 0, float height = 0) : base(name, x, y, width, height)
    {
        Touch = Attach(new Touchable { Clicked = Click });
        pressAnimation = Attach(new PressAnimation(this));
    }

    public Touchable Touch { get; }

    /// <summary>Called when the button is clicked, unless <see cref="IsUnavailable"/> is set.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Called before <see cref="Clicked"/>, for example to play the sound of a click.</summary>
    public Action? Accepted { get; set; }

    /// <summary>Whether the button reacts to the mouse and to touches. If not, clicks reach the widget behind it.</summary>
    public bool IsEnabled
    {
        get => Touch.IsEnabled;
        set => Touch.IsEnabled = value;
    }

    /// <summary>Whether the action isn't available. Clicks then call <see cref="Refused"/>, which informs the player.</summary>
    public bool IsUnavailable { get; set; }

    public Action? Refused { get; set; }

    /// <summary>
    /// Called when the button should look different, with values from 0 to 1 for how far it is pressed and how far it is
    /// highlighted by the mouse.
    /// </summary>
    public Action<float, float>? LookChanged
    {
        get => pressAnimation.LookChanged;
        set => pressAnimation.LookChanged = value;
    }

    void Click()
    {
        if (IsUnavailable)
        {
            Refused?.Invoke();
            return;
        }
        Accepted?.Invoke();
        Clicked?.Invoke();
    }

    sealed class PressAnimation(Button button) : Component
    {
        const float DownTime = 0.05f, UpTime = 0.09f, HoverTime = 0.1f;
        float press, hover;
        bool isPressing;

        public Action<float, float>? LookChanged { get; set; }

        protected override void OnFrame()
        {
            if (LookChanged is null)
                return;
            var seconds = App.Time.RealDelta;
            // after a quick click, the animation still continues until the button looks fully pressed
            isPressing = (isPressing || button.Touch.IsPressed) && (press < 1 || button.Touch.IsPressed);
            var nextPress = Approach(press, isPressing ? 1 : 0, seconds / (isPressing ? DownTime : UpTime));
            var nextHover = Approach(hover, button.Touch.IsHovered ? 1 : 0, seconds / HoverTime);
            if (nextPress == press && nextHover == hover)
                return;
            (press, hover) = (nextPress, nextHover);
            LookChanged(press, hover);
        }

        protected override void OnHidden()
        {
            (press, hover, isPressing) = (0, 0, false);
            LookChanged?.Invoke(0, 0);
        }

        static float Approach(float from, float to, float step) =>
            from < to ? MathF.Min(to, from + step) : MathF.Max(to, from - step);
    }
}
