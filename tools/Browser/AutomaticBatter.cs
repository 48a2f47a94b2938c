using System.Numerics;
using Engine;

/// <summary>Bats automatically in the current or next match, for screenshots.</summary>
sealed class AutomaticBatter : Component
{
    TouchBattingBot? batter;

    public Vector2 AimError { get; init; }

    /// <summary>Distance between ball and plate at which the batter swings, in metres.</summary>
    public float SwingAtZ { get; init; } = 2;

    protected override void OnFrame()
    {
        if (App.Scenes.Get<InGameController>() is { State: not IngameState.Loading } play)
            (batter ??= new TouchBattingBot(play, AimError, SwingAtZ)).Act();
    }

    /// <summary>Hides the touch marker, which has no meaning without a finger on the screen.</summary>
    protected override void OnLateFrame() => App.Scenes.Get<InGameController>()?.Operation.Press.Hide();
}
