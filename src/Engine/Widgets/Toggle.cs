namespace Engine;

/// <summary>On or off. Setting it by code tells its listeners too, unless nothing changes.</summary>
public sealed class Toggle : Component
{
    bool isOn;

    /// <summary>Toggles that share a group object switch each other off.</summary>
    public ToggleGroup? Group { get; init; }

    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            if (value)
                Group?.SwitchedOn(this);
            Changed?.Invoke(value);
        }
    }

    protected override void OnCreated()
    {
        Group?.Add(this);
        if (Owner.Get<Touchable>() is { } touch)
            touch.Clicked += () => IsOn = Group is not null || !IsOn;
    }

    protected override void OnDestroyed() => Group?.Remove(this);
}

/// <summary>Lets at most one of its toggles be on.</summary>
public sealed class ToggleGroup
{
    readonly List<Toggle> toggles = [];

    public Toggle? Selected => toggles.Find(static toggle => toggle.IsOn);

    public void AllOff()
    {
        foreach (var toggle in toggles)
            toggle.IsOn = false;
    }

    internal void Add(Toggle toggle) => toggles.Add(toggle);
    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchedOn(Toggle on)
    {
        foreach (var toggle in toggles)
        {
            if (toggle != on)
                toggle.IsOn = false;
        }
    }
}
