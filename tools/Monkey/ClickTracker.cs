using System.Numerics;
using Engine;

/// <summary>Finds double clicks whose second press hits another widget, which the player can't have intended.</summary>
sealed class ClickTracker(OnlinePlayer player)
{
    /// <summary>Maximum time from the end of the first click to the second press of a double click, in seconds.</summary>
    const float DoubleClickTime = 0.3f;

    /// <summary>Maximum distance between the two presses of a double click, in screen units.</summary>
    const float SamePlace = 8;

    Vector2 place;
    SceneObject? under, pressed;
    double underSince, released = double.MinValue;

    public double LastInput { get; private set; } = double.MinValue;

    /// <summary>
    /// Describes the widget that a double click hit by mistake, because the widget appeared between the two clicks. Empty if the
    /// last press was no such mistake.
    /// </summary>
    public string Unseen { get; private set; } = "";

    /// <summary>Whether the last press was the second one of a double click.</summary>
    public bool IsDouble { get; private set; }

    /// <summary>Counts a direct call of a button's handler as input, so that its effects aren't reported as unintended.</summary>
    public void CountAsInput() => LastInput = player.App.Time.RealNow;

    public void Watch()
    {
        var (app, now) = (player.App, player.App.Time.RealNow);
        if (app.Input.IdleTime == 0)
            LastInput = now;
        if (app.Input.IsBackPressed)
            Unseen = "";
        foreach (var touch in app.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Press(touch, now);
            else if (touch.Phase == TouchPhase.Ended)
                released = now;
        }
        if (app.PointerEvents.FindUnder(place) is var next && next != under)
            (under, underSince) = (next, now);
    }

    void Press(Touch touch, double now)
    {
        var isAgain = Vector2.Distance(touch.StartedAt, place) < SamePlace;
        IsDouble = isAgain && now - released < DoubleClickTime;
        var isUnseen = IsDouble && touch.Target != pressed && touch.Target?.Get<Touchable>() is { IsPressed: true };
        Unseen = isUnseen ? $"{ScreenTextReader.GetPath(touch.Target!)} had been there for {now - underSince:0.00} s" : "";
        pressed = touch.Target;
        if (!isAgain)
            (place, under, underSince) = (touch.StartedAt, touch.Target, double.MinValue);
    }
}
