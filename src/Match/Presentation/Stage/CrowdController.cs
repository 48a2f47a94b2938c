using System.Numerics;
using Engine;

/// <summary>Controls the crowd, which gets louder for long balls and cheers for home runs.</summary>
sealed class CrowdController : Component, IAnimatedComponent
{
    /// <summary>Distance from the plate at which the crowd starts to expect a home run, in metres.</summary>
    const float ExpectationDistance = 35;
    const float WallDistance = 105;

    /// <summary>
    /// The crowd starts to cheer this many frames before a home run crosses the wall. If the crowd started later, it might not
    /// cheer for a ball that hits the scoreboard.
    /// </summary>
    const int CheerLead = 6;

    const float RiseSpeed = 3;
    const float CalmSpeed = 0.6f;

    const float CutSceneExcitement = 0.7f;

    /// <summary>The home runs that the crowd has already cheered for.</summary>
    readonly HashSet<HittingBall> cheered = [];

    float excitement, foulReaction;
    Vector3 foul;

    public required HittingBallManager Balls { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required HomeRunEffects HomeRunEffects { get; init; }
    public required CutScenePlayer CutScenePlayer { get; init; }
    public required Park Park { get; init; }
    public required InGameCamera View { get; init; }

    protected override void OnFrame()
    {
        Park.Clock.IsSlow = CharacterManager.Instance.MyPitcher is { IsPitchComing: true };
        var (expectation, isFoul) = (0f, false);
        foreach (var ball in Balls.HittingBalls)
        {
            if (!ball.IsMine || !ball.IsFlying)
                continue;
            if (ball is { IsBeforeBound: true, Data.IsFoul: true })
                (foul, isFoul) = (ball.CurrentPosition, true);
            else if (ball.IsBeforeBound)
                expectation = MathF.Max(expectation, ExpectationFor(ball));
            if (ball.Data is { IsHomeRun: true, IsBatted: true } flight && flight.Frame >= flight.FenceOverFrame - CheerLead)
                Cheer(ball);
            else
                cheered.Remove(ball);
        }
        foulReaction = Approach(foulReaction, isFoul ? 1 : 0);
        var next = Approach(excitement, expectation);
        if (next != excitement)
            Sounds.ExciteAudience(next);
        excitement = next;
        foreach (var stand in Park.StandSpectators)
        {
            stand.Excitement = CutScenePlayer.IsPlaying ? MathF.Max(CutSceneExcitement, excitement) : excitement;
            (stand.Foul, stand.FoulReaction) = (foul, foulReaction);
            stand.IsZoomedIn = View.IsZoomingIn;
        }
    }

    /// <summary>
    /// Shows the spectators at the wall in cutscenes, and during loading to prepare their graphics. This method runs right after
    /// the cutscene's timeline, so that the spectators appear in the same frame in which the camera cuts.
    /// </summary>
    public void Animate(float seconds) =>
        Park.WallSpectators.AreVisible = CutScenePlayer.IsAwayFromPlate || ControllerManager.Instance.Transition.IsLoading;

    /// <summary>Moves a value towards its target. The value rises faster than it falls.</summary>
    float Approach(float now, float wanted)
    {
        var speed = wanted > now ? RiseSpeed : CalmSpeed;
        return now + Math.Clamp(wanted - now, -speed * App.Time.Delta, speed * App.Time.Delta);
    }

    static float ExpectationFor(HittingBall ball)
    {
        var place = ball.CurrentPosition;
        var distance = new Vector2(place.X, place.Z).Length();
        return Math.Clamp((distance - ExpectationDistance) / (WallDistance - ExpectationDistance), 0, 1);
    }

    void Cheer(HittingBall ball)
    {
        if (!cheered.Add(ball))
            return;
        excitement = 1;
        Park.ScoreboardStars.Cheer();
        Sounds.Play(BallparkSound.Roar);
        StartCoroutine(HomeRunEffects.Play(ball));
    }
}
