using Engine;

/// <summary>Closes what has opened when the next touch begins somewhere else.</summary>
public sealed class ClosesOutside : Component
{
    /// <summary>What opens and closes.</summary>
    public required Widget Opened { get; init; }

    public void Toggle()
    {
        if (Opened.ActiveSelf)
            Opened.Vanish();
        else
            Opened.Appear();
    }

    /// <summary>What opens lies mostly at that side of its button: 1 is the right one, -1 the left.</summary>
    public void OpenTowards(int side)
    {
        var half = Opened.Width / 2;
        var aside = MathF.Abs(Opened.LocalPosition.X + half);
        Opened.LocalPosition = Opened.LocalPosition with { X = (side * aside) - half };
    }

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
