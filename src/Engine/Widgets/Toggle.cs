namespace Engine;

/// <summary>A button that switches on or off. Setting it by code tells its listeners too, unless nothing changes.</summary>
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
        button.Touch.CountsOnce = true;
        button.Clicked += () => IsOn = !IsOn;
    }
}
