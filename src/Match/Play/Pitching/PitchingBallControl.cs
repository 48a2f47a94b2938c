using System.Numerics;
using Engine;

/// <summary>
/// A pitched ball. It moves along its path by an equal share in each physics step, triggers the effects of special pitches, and
/// notifies the match when it has passed without a hit.
/// </summary>
public sealed class PitchingBallControl : InGameMember
{
    /// <summary>The z position behind the plate at which the ball disappears.</summary>
    const float LastVisibleZ = -1.2f;
    const float ShadowHeight = 0.1f;

    readonly BezierCalculator path = new();
    PitchFlight flight;
    PitchCurve? curve;
    Vector3 startPosition = new(-0.85f, 1.93f, 16.9f);
    SceneObject? initialParent;
    int nextEvent;
    bool isMine;
    int index;

    /// <summary>The visible ball, which spins.</summary>
    public required SceneObject BallParent { get; init; }

    /// <summary>The model of the ball. Special pitches can hide it during the flight.</summary>
    public required BallMaterial Material { get; init; }

    public required SceneObject BallShadow { get; init; }
    public required SceneObject TailObject { get; init; }

    /// <summary>The parent of effects that move with the ball.</summary>
    public required SceneObject EffectRoot { get; init; }

    public required PhysicsInterpolation Smoothing { get; init; }

    public Pitch Pitch { get; private set; }

    public PitchFlight Flight => flight;

    public bool IsFlying { get; private set; }

    public void Init(bool myBall, int index)
    {
        Init();
        isMine = myBall;
        this.index = index;
        initialParent ??= Owner.Parent;
        InitBall(false);
    }

    /// <summary>Ends the flight, moves the ball back to its start position, and shows or hides it.</summary>
    public void InitBall(bool active)
    {
        IsFlying = false;
        Owner.SetParent(initialParent, keepWorldPlace: false);
        Owner.LocalPosition = startPosition;
        Owner.SetActive(active);
        SetVisible(active);
        BallShadow.Hide();
        TailObject.Hide();
        Stage.ClearPitchEffects(EffectRoot);
    }

    /// <summary>Puts the ball into the pitcher's hand.</summary>
    public void PutInHand(in Pitch pitch, SceneObject hand)
    {
        Pitch = pitch;
        Material.SetBallType(pitch.Material, pitch.BallItemId);
        Owner.SetParent(hand, keepWorldPlace: false);
        Owner.LocalPosition = Vector3.Zero;
        Smoothing.Reset();
    }

    /// <summary>Releases the ball from the pitcher's hand and starts its flight.</summary>
    public void SetBallTween(Vector3 release, bool leftHand)
    {
        Owner.SetParent(initialParent, keepWorldPlace: false);
        Owner.Position = startPosition = release;
        Smoothing.Reset();
        curve = Match.PitchCurves.Get(Pitch.Ball.PrefabName);
        curve.Fit(path, release, Pitch.Arrive.ArrivePos, leftHand, default, Random);
        flight = PitchFlight.Start(path, Pitch.Speed, Tuning.GetFloat(GMType.StandardPitchingBallSpeed), GameTime.PhysicsStep);
        nextEvent = 0;
        IsFlying = true;
        if (isMine)
            InGame.BallState = BallState.PitchingBall;
        Material.Owner.Show();
        BallShadow.Show();
        TailObject.Show();
        Step();
    }

    protected override void OnPhysicsStep()
    {
        if (IsFlying)
            Step();
    }

    void Step()
    {
        RunEvents();
        if (flight.HasEnded || !InGame.Playing)
        {
            EndFlight();
            return;
        }
        flight.Step();
        var position = flight.Position;
        Owner.Position = position;
        BallParent.Turn(curve!.BallRotation * new Vector3(1, 1, -1));
        BallShadow.Position = position with { Y = ShadowHeight };
        if (position.Z < LastVisibleZ)
            SetVisible(false);
    }

    void EndFlight()
    {
        IsFlying = false;
        if (isMine)
        {
            InGame.BallState = BallState.None;
            if (InGame.IsSwinging)
                InGame.HitCursor.ChangeStateHitCursor(HitcursorType.Off);
            if (InGame.Playing)
            {
                UiInGame.ShowBallInfo(this);
                UiInGame.TimingGaugeShow(InGame.Mine.Hitter.SwingAniPlay ? InGame.Swing : null);
            }
            Match.ScuffleCombo = 0;
            Match.EndStreaks(InGame.Mine.Hitter.Skills.Turn.ComboBlock);
        }
        InitBall(false);
        InGame.OnPitchingBallEnd(isMine, index);
    }

    void SetVisible(bool visible)
    {
        BallParent.SetActive(visible);
        if (!visible)
            BallShadow.Hide();
    }

    /// <summary>Runs the events that are due. They are sorted by time.</summary>
    void RunEvents()
    {
        for (; nextEvent < curve!.Events.Count && curve.Events[nextEvent].Percent < flight.Progress; nextEvent++)
            Run(curve.Events[nextEvent]);
    }

    void Run(PitchingBallEvent pitchEvent)
    {
        switch (pitchEvent.Type)
        {
            case PitchingBallEventType.EffectMake or PitchingBallEventType.RootEffectMake:
                var fliesAlong = pitchEvent.Type == PitchingBallEventType.RootEffectMake;
                Stage.ShowPitchEffect(pitchEvent.Effect!, fliesAlong ? EffectRoot : null, Owner);
                break;
            case PitchingBallEventType.RootEffectClear:
                Stage.ClearPitchEffects(EffectRoot);
                break;
            case PitchingBallEventType.SceneObjectOn:
                Material.Owner.Show();
                if (isMine)
                    UiInGame.ShowBallPoint();
                break;
            case PitchingBallEventType.SceneObjectOff:
                Material.Owner.Hide();
                if (isMine)
                {
                    UiInGame.HideBallPoint();
                    Stage.PlayFXSound(SoundType.Effect_OBJ_CommonBall);
                }
                break;
            case PitchingBallEventType.ShowPhantomCursor when isMine:
                UiInGame.ShowPhantomCursor();
                Stage.PlayFXSound(SoundType.Effect_OBJ_CommonBall);
                break;
        }
    }
}
