namespace Engine;

/// <summary>A button that switches between on and off. <see cref="Changed"/> is also called if code changes the value.</summary>
public sealed class Toggle : Component
{
    bool isOn;

    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            Changed?.Invoke(value);
        }
    }

    protected override void OnCreated()
    {
        var button = (Button)Owner;
        button.Touch.IsDoubleClickIgnored = true;
        button.Clicked += () => IsOn = !IsOn;
    }
}
