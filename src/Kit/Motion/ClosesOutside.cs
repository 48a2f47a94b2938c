using Engine;

/// <summary>Closes what has opened when the next touch begins somewhere else.</summary>
public sealed class ClosesOutside : Component
{
    /// <summary>What opens and closes.</summary>
    public required Widget Opened { get; init; }

    /// <summary>What opens begins at the button's edge, this far from its middle, and goes on past its other one.</summary>
    public float ButtonReach { get; init; }

    public void ToggleBy(Button button)
    {
        button.Touch.CountsOnce = true;
        button.Clicked = Toggle;
    }

    public void Toggle()
    {
        if (Opened.ActiveSelf)
            Opened.Vanish();
        else
            Opened.Appear();
    }

    /// <param name="side">1 is the right one, -1 the left.</param>
    public void OpenTowards(int side) => Opened.LocalPosition =
        Opened.LocalPosition with { X = side > 0 ? -ButtonReach : ButtonReach - Opened.Width };

    protected override void OnFrame()
    {
        if (!Opened.ActiveSelf)
            return;
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && touch.Target?.IsWithin(Owner) != true)
                Opened.Vanish();
        }
    }
}
