using System.Numerics;
using Engine;

/// <summary>
/// Controls the crowd's reactions. It gets louder while one of the player's balls flies towards the wall, cheers when the ball
/// crosses it, and calms down again. It also leans towards fouls.
/// </summary>
sealed class Crowd : Component, IAnimated
{
    /// <summary>Distance from the plate at which the crowd starts to expect a home run, in metres.</summary>
    const float HopefulDistance = 35;
    const float WallDistance = 105;

    /// <summary>
    /// Number of frames by which the cheering starts before the ball
    /// crosses the wall. The ball may hit the scoreboard right behind it.
    /// </summary>
    const int Foresight = 6;

    const float RiseSpeed = 3;
    const float CalmSpeed = 0.6f;

    /// <summary>Minimum excitement during cutscenes.</summary>
    const float CutSceneJoy = 0.7f;

    /// <summary>The home runs that the crowd has already cheered for. Several balls can be in flight at the same time.</summary>
    readonly HashSet<HittingBall> cheered = [];

    float excitement, alarm;
    Vector3 foul;

    public required HittingBallManager Balls { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required HomeRunEffects Show { get; init; }
    public required CutScenePlayer CutScenePlayer { get; init; }
    public required Park Park { get; init; }
    public required InGameCamera View { get; init; }

    protected override void OnFrame()
    {
        Park.Clock.IsCalm = CharacterManager.Instance.MyPitcher is { IsPitchComing: true };
        var (hope, isFoul) = (0f, false);
        foreach (var ball in Balls.HittingBalls)
        {
            if (!ball.IsMine || !ball.IsFlying)
                continue;
            if (ball is { IsBeforeBound: true, Data.IsFoul: true })
                (foul, isFoul) = (ball.CurrentPosition, true);
            else if (ball.IsBeforeBound)
                hope = MathF.Max(hope, HopeFor(ball));
            if (ball.Data is { IsHomeRun: true, IsBatted: true } flight && flight.Frame >= flight.FenceOverFrame - Foresight)
                Cheer(ball);
            else
                cheered.Remove(ball);
        }
        alarm = Approach(alarm, isFoul ? 1 : 0);
        var next = Approach(excitement, hope);
        if (next != excitement)
            Sounds.ExciteAudience(next);
        excitement = next;
        foreach (var stand in Park.Crowds)
        {
            stand.Excitement = CutScenePlayer.IsPlaying ? MathF.Max(CutSceneJoy, excitement) : excitement;
            (stand.Foul, stand.FoulReaction) = (foul, alarm);
            stand.IsZoomedIn = View.IsZoomingIn;
        }
    }

    /// <summary>
    /// Shows or hides the spectators at the wall. This runs right after the cutscene's timeline, so that they change in the same
    /// frame in which the camera cuts. They are also drawn once during loading, so that cutscenes don't have to wait for them.
    /// </summary>
    public void Animate(float seconds) =>
        Park.Fans.AreThere = CutScenePlayer.IsAwayFromPlate || ControllerManager.Instance.Cover.IsLoading;

    /// <summary>Moves a value towards its target. It rises faster than it falls.</summary>
    float Approach(float now, float wanted)
    {
        var speed = wanted > now ? RiseSpeed : CalmSpeed;
        return now + Math.Clamp(wanted - now, -speed * App.Time.Delta, speed * App.Time.Delta);
    }

    static float HopeFor(HittingBall ball)
    {
        var place = ball.CurrentPosition;
        var distance = new Vector2(place.X, place.Z).Length();
        return Math.Clamp((distance - HopefulDistance) / (WallDistance - HopefulDistance), 0, 1);
    }

    void Cheer(HittingBall ball)
    {
        if (!cheered.Add(ball))
            return;
        excitement = 1;
        Park.Board.Cheer();
        Sounds.Play(ParkSound.Roar);
        StartCoroutine(Show.Play(ball));
    }
}
