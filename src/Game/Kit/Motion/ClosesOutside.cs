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

    protected override void OnFrame()
    {
        if (!Opened.ActiveSelf)
            return;
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && !IsOwn(touch.Target))
                Opened.Vanish();
        }
    }

    bool IsOwn(SceneObject? touched)
    {
        for (; touched is not null; touched = touched.Parent)
        {
            if (touched == Owner)
                return true;
        }
        return false;
    }
}
