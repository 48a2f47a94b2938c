using System.Numerics;
using Engine;

/// <summary>Knows of each press whether the player can have seen what they pressed, or whether it had just come there.</summary>
sealed class Eyes(OnlinePlayer player)
{
    /// <summary>Seconds from a click to another one in the same place that belongs to it.</summary>
    const float DoubleClickTime = 0.3f;

    /// <summary>A hand that clicks twice doesn't hold quite still.</summary>
    const float SamePlace = 8;

    Vector2 place;
    SceneObject? under, pressed;
    double underSince, released = double.MinValue;

    /// <summary>When mouse or keys were last used.</summary>
    public double LastAct { get; private set; } = double.MinValue;

    /// <summary>What the last press met if its player hadn't seen it yet, and it reacts; else empty.</summary>
    public string Unseen { get; private set; } = "";

    /// <summary>The last press belongs to the click before it.</summary>
    public bool IsDouble { get; private set; }

    /// <summary>Something was pressed without the player's hand, as by somebody who shows a newcomer the way.</summary>
    public void TakeHelp() => LastAct = player.App.Time.RealNow;

    public void Watch()
    {
        var (app, now) = (player.App, player.App.Time.RealNow);
        if (app.Input.RestTime == 0)
            LastAct = now;
        if (app.Input.BackPressed)
            Unseen = "";
        foreach (var touch in app.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Press(touch, now);
            else if (touch.Phase == TouchPhase.Ended)
                released = now;
        }
        if (app.Pointers.Under(place) is var next && next != under)
            (under, underSince) = (next, now);
    }

    void Press(Touch touch, double now)
    {
        var isAgain = Vector2.Distance(touch.StartedAt, place) < SamePlace;
        IsDouble = isAgain && now - released < DoubleClickTime;
        var isUnseen = IsDouble && touch.Target != pressed && touch.Target?.Get<Touchable>() is { IsPressed: true };
        Unseen = isUnseen ? $"{ScreenText.PathOf(touch.Target!)} had been there for {now - underSince:0.00} s" : "";
        pressed = touch.Target;
        if (!isAgain)
            (place, under, underSince) = (touch.StartedAt, touch.Target, double.MinValue);
    }
}
