using System.Numerics;
using Engine;

/// <summary>Bats for pictures, in the match that is there or that comes.</summary>
sealed class BattingScript : Component
{
    ScriptedBatter? batter;

    public Vector2 AimError { get; init; }

    /// <summary>Metres before the plate at which it swings at the ball.</summary>
    public float SwingAtZ { get; init; } = 2;

    protected override void OnFrame()
    {
        if (App.Scenes.Get<InGameController>() is { State: not IngameState.Loading } play)
            (batter ??= new ScriptedBatter(play, AimError, SwingAtZ)).Act();
    }

    /// <summary>Without a finger over it, the mark of the touch would only be a ring that nobody understands.</summary>
    protected override void OnLateFrame() => App.Scenes.Get<InGameController>()?.Operation.Press.Hide();
}
