using System.Numerics;
using Engine;

/// <summary>
/// The frame of the strike zone, with a mark where the pitch will arrive. The player must aim at this mark. After a pitch that
/// wasn't hit, most game modes show the pitch's name and speed below the frame.
/// </summary>
public sealed class ImpactPoint : InGameMember
{
    const float InfoTime = 2.5f, MinPhantomPause = 0.01f, MaxPhantomPause = 0.05f;

    /// <summary>Horizontal and vertical distance of a decoy ball from the strike zone's centre, relative to the zone.</summary>
    const float QuarterPlace = 0.23f;

    /// <summary>Maximum random offset of a decoy ball from its usual place, as a fraction of the strike zone's size.</summary>
    const float MaxDrift = 0.05f;

    /// <summary>Minimum distance from the player's aim to a decoy ball, in metres. Closer balls are moved or left out.</summary>
    const float BesideCircle = 0.31f;

    /// <summary>Decoy balls that would appear within this distance of the player's aim are left out, in metres.</summary>
    const float InCircle = 0.12f;

    /// <summary>Scales of the first and the last decoy ball. Each decoy ball is larger than the one before.</summary>
    const float Smallest = 0.66f, Largest = 1.1f;

    /// <summary>Size of the mark where a pitch will arrive.</summary>
    const float MarkSize = 56;

    /// <summary>Size of the pulsating mark in the tutorial, and its growth relative to this size.</summary>
    const float LessonMarkSize = 78, PulseScale = 0.08f;

    const double PulseTime = 1.8;

    PitchingBallControl? ball;
    bool isFollowing, isPulsing;
    Coroutine? info;

    /// <summary>The frame around the strike zone.</summary>
    public required Widget Zone { get; init; }

    public required Widget BallPoint { get; init; }

    /// <summary>Shows where a pitch that wasn't hit has crossed the plate.</summary>
    public required Widget InfoPoint { get; init; }

    public required Widget BallInfo { get; init; }
    public required Label BallType { get; init; }
    public required Label BallSpeed { get; init; }

    /// <summary>The decoy balls, which come out of the real ball to distract the batter.</summary>
    public required DecoyBall[] PhantomList { get; init; }

    public override void Init()
    {
        base.Init();
        var area = InGame.StrikeZone.Area;
        var half = new Vector3(area.Width, area.Height, 0) / 2;
        var (low, high) = (OnScreen(area.Center - half), OnScreen(area.Center + half));
        Zone.Size = new Vector2(high.X - low.X, high.Y - low.Y);
        Zone.LocalPosition = (low + high) / 2;
        HideImpactPoint();
    }

    /// <summary>Shows where a pitch to the local player will arrive.</summary>
    public void ShowImpactPoint(PitchingBallControl thrown)
    {
        info?.Stop();
        BallInfo.Hide();
        InfoPoint.Hide();
        foreach (var phantom in PhantomList)
            phantom.Hide();
        ball = thrown;
        isFollowing = true;
        isPulsing = false;
        Follow();
        SizeMark(MarkSize);
        BallPoint.Appear();
    }

    public void HideImpactPoint()
    {
        isFollowing = isPulsing = false;
        BallPoint.Hide();
        InfoPoint.Hide();
        BallInfo.Hide();
    }

    public void ShowBallPoint() => BallPoint.Show();

    public void HideBallPoint() => BallPoint.Hide();

    public void ShowTutorialBallPoint()
    {
        isFollowing = false;
        BallPoint.LocalPosition = OnScreen(InGame.StrikeZone.Area.FirstCell.ArrivePos);
        SizeMark(LessonMarkSize);
        BallPoint.Appear();
        isPulsing = true;
    }

    public void ShowPhantomCursor() => StartCoroutine(FlashPhantoms());

    /// <summary>Shows where a pitch has crossed the plate and, except in the challenge, its name and speed.</summary>
    public void ShowBallInfo(PitchingBallControl thrown)
    {
        isFollowing = false;
        BallPoint.Hide();
        InfoPoint.LocalPosition = OnScreen(thrown.Pitch.Arrive.ArrivePos with { Z = 0 });
        InfoPoint.Show();
        if (Match.Rules.ScoringMode != ScoringMethod.Challenge)
        {
            BallType.Show((SysMessageType)thrown.Pitch.Ball.BallTypeSNameId);
            BallSpeed.Text = $"{thrown.Pitch.Speed}MPH";
            BallInfo.Appear();
        }
        info?.Stop();
        info = After(InfoTime, HideImpactPoint);
    }

    protected override void OnLateFrame()
    {
        if (!IsInMatch)
            return;
        // The strike zone is only visible together with the player's aim, and not after a hit.
        Zone.SetActive(
            InGame.State == IngameState.HitterView && InGame.BallState != BallState.HittingBall
                && InGame.HitCursor.Owner.IsActiveInTree);
        if (isFollowing)
            Follow();
        if (isPulsing)
        {
            var pulse = (float)Math.Sin(App.Time.Now % PulseTime / PulseTime * Math.Tau);
            SizeMark(LessonMarkSize * (1 + (PulseScale * pulse)));
        }
    }

    void SizeMark(float size) => BallPoint.Size = new Vector2(size);

    void Follow() =>
        BallPoint.LocalPosition = OnScreen(PitchMarkerPosition.At(ball!.Pitch.Arrive, ball.Pitch.Type, ball.Flight.Position));

    IEnumerator<Wait> FlashPhantoms()
    {
        var first = App.EffectRandom.Next(PhantomList.Length);
        for (var i = 0; i < PhantomList.Length; i++)
        {
            yield return Wait.Seconds(float.Lerp(MinPhantomPause, MaxPhantomPause, App.EffectRandom.NextSingle()));
            if (MoveOutOfCircle(DecoyPlace(first + i)) is { } place)
                PhantomList[i].FlyTo(BallOnScreen, OnScreen(place), float.Lerp(Smallest, Largest, i / (PhantomList.Length - 1f)));
        }
    }

    Vector3? MoveOutOfCircle(Vector3 place)
    {
        var circle = InGame.HitCursor.Position;
        var away = (place - circle) with { Z = 0 };
        var distance = away.Length();
        return distance >= BesideCircle ? place
            : distance < InCircle ? null
            : circle + (away * (BesideCircle / distance));
    }

    /// <summary>Returns a random position for a decoy ball in the given quarter of the strike zone.</summary>
    Vector3 DecoyPlace(int quarter)
    {
        var area = InGame.StrikeZone.Area;
        var (side, height) = (quarter % 2 == 0 ? -1 : 1, quarter % 4 is 0 or 3 ? -1 : 1);
        return area.Center + new Vector3(
            area.Width * ((side * QuarterPlace) + Drift()), area.Height * ((height * QuarterPlace) + Drift()), 0);

        float Drift() => MaxDrift * ((2 * App.EffectRandom.NextSingle()) - 1);
    }

    Vector3 BallOnScreen() => OnScreen(ball!.Flight.Position);

    public static Vector3 OnScreen(Vector3 point) => new(BattingCamera.ToScreen(point) / ScreenSpace.WorldScale, 0);
}
