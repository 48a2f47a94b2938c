using System.Numerics;
using Engine;

/// <summary>Knows of each press whether the player can have seen what they pressed, or whether it had just come there.</summary>
sealed class Eyes(OnlinePlayer player)
{
    /// <summary>Seconds that anybody needs to see that there is something else under the mouse now.</summary>
    const float ReactionTime = 0.25f;

    /// <summary>A hand that clicks twice doesn't hold quite still.</summary>
    const float SamePlace = 8;

    Vector2 place;
    SceneObject? under;
    double underSince;

    /// <summary>When mouse or keys were last used.</summary>
    public double LastAct { get; private set; } = double.MinValue;

    /// <summary>The last press met something that its player hadn't seen yet, and that reacts; empty if there is no such thing.</summary>
    public string Unseen { get; private set; } = "";

    /// <summary>The player does something that leaves no trace in the input.</summary>
    public void Act() => LastAct = player.App.Time.RealNow;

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
        }
        if (app.Pointers.Under(place) is var next && next != under)
            (under, underSince) = (next, now);
    }

    void Press(Touch touch, double now)
    {
        var isAgain = Vector2.Distance(touch.StartedAt, place) < SamePlace;
        var isUnseen = isAgain && now - underSince < ReactionTime && touch.Target?.Get<Touchable>() is { IsPressed: true };
        Unseen = isUnseen ? $"{Hands.NameOf(touch.Target!)} had been there for {now - underSince:0.00} s" : "";
        if (!isAgain)
            (place, under, underSince) = (touch.StartedAt, touch.Target, double.MinValue);
    }
}
