using Engine;

/// <summary>Lets the player turn a batter by dragging over the owner, and poke the batter with a double click.</summary>
public sealed class BatterTurn : Component
{
    const float DegreesPerUnit = 0.5f;

    public required BatterView Batter { get; init; }

    /// <summary>What a double click does; without it the batter now and then does one of their tricks.</summary>
    public Action? Poked { get; set; }

    protected override void OnCreated()
    {
        var touch = Owner.GetOrAdd<Touchable>();
        touch.Dragged = drag => Batter.Turn(-drag.Moved.X * DegreesPerUnit);
        touch.DoubleClicked = () => (Poked ?? DoTrick)();
    }

    /// <summary>Every other time they do nothing: that keeps players trying.</summary>
    void DoTrick()
    {
        var trick = App.EffectRandom.Next(4);
        if (trick < 2)
            Batter.Play(trick == 0 ? "Lobby_Equip" : "Lobby_Provoke");
    }
}
