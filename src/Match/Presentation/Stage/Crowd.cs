using System.Numerics;
using Engine;

/// <summary>
/// The people in the park: they grow loud while a ball of the player's climbs towards the wall, cheer when it clears it, and calm
/// down again. A foul they follow with their heads.
/// </summary>
sealed class Crowd : Component, IAnimated
{
    /// <summary>From this many metres on the crowd sees a home run coming.</summary>
    const float HopefulDistance = 35;
    const float WallDistance = 105;

    /// <summary>They cheer so many frames before it clears the wall: it may strike the scoreboard right behind.</summary>
    const int Foresight = 6;

    const float RiseSpeed = 3;
    const float CalmSpeed = 0.6f;

    /// <summary>Films are about great moments: nobody sits still in them.</summary>
    const float FilmJoy = 0.7f;

    /// <summary>Several may fly at once: each has its cheer, and only one.</summary>
    readonly HashSet<HittingBall> cheered = [];

    float excitement, alarm;
    Vector3 foul;

    public required HittingBallManager Balls { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required HomeRunShow Show { get; init; }
    public required CutScenePlayer Films { get; init; }
    public required Park Park { get; init; }
    public required InGameCamera View { get; init; }

    protected override void OnFrame()
    {
        Park.Life.IsCalm = CharacterManager.Instance.MyPitcher is { IsPitchComing: true };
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
            stand.Excitement = Films.IsPlaying ? MathF.Max(FilmJoy, excitement) : excitement;
            (stand.Foul, stand.Alarm) = (foul, alarm);
            stand.IsZoomedIn = View.IsZoomingIn;
        }
    }

    /// <summary>
    /// The film's timeline has moved just before, so that a cut and those who come or go with it are in one picture. Loading
    /// shows everybody once, behind its screen: a film waits for nothing.
    /// </summary>
    public void Animate(float seconds) =>
        Park.Fans.AreThere = Films.IsAwayFromPlate || ControllerManager.Instance.Cover.IsLoading;

    /// <summary>They rise faster than they calm down.</summary>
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
        StartRoutine(Show.Play(ball));
    }
}
