using Engine;

/// <summary>Opens and closes a menu. A touch outside also closes the menu.</summary>
public sealed class DropdownToggle : Component
{
    public required Widget Menu { get; init; }

    /// <summary>Half the width of the button, to align the menu with the left or right edge of the button.</summary>
    public float ButtonReach { get; init; }

    public void ToggleBy(Button button)
    {
        button.Touch.IsDoubleClickIgnored = true;
        button.Clicked = Toggle;
    }

    public void Toggle()
    {
        if (Menu.IsActiveSelf)
            Menu.FadeOut();
        else
            Menu.Appear();
    }

    /// <param name="side">1 to open to the right, -1 to open to the left.</param>
    public void OpenTowards(int side) => Menu.LocalPosition =
        Menu.LocalPosition with { X = side > 0 ? -ButtonReach : ButtonReach - Menu.Width };

    protected override void OnFrame()
    {
        if (!Menu.IsActiveSelf)
            return;
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && touch.Target?.IsInside(Owner) != true)
                Menu.FadeOut();
        }
    }
}
