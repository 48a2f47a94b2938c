using Engine;

/// <summary>Lets the player turn a batter by dragging, and get a reaction with a double click.</summary>
public sealed class BatterDragRotator : Component
{
    const float DegreesPerUnit = 0.5f;

    public required BatterModelView Batter { get; init; }

    /// <summary>Called on a double click. By default, the batter sometimes plays a gesture.</summary>
    public Action? DoubleClicked { get; set; }

    protected override void OnCreated()
    {
        var touch = Owner.GetOrAdd<Touchable>();
        touch.Dragged = drag => Batter.Turn(-drag.Moved.X * DegreesPerUnit);
        touch.DoubleClicked = () => (DoubleClicked ?? PlayRandomGesture)();
    }

    /// <summary>Plays a random gesture, but only on about half of the double clicks.</summary>
    void PlayRandomGesture()
    {
        var gesture = App.EffectRandom.Next(4);
        if (gesture < 2)
            Batter.Play(gesture == 0 ? "Lobby_Equip" : "Lobby_Provoke");
    }
}
