using System.Numerics;
using Engine;

public enum PitcherState { Stand_01 = 0, Pitching = 1 }

/// <summary>A pitcher, who throws to the local player or to an opponent.</summary>
public sealed class Pitcher : InGameMember, IAnimationEventHandler
{
    const float CrossFade = 0.2f;

    static readonly int pitchingClip = AnimationStateHash.GetHash("Pitching");
    static readonly int standClip = AnimationStateHash.GetHash("Stand");
    static readonly Vector3 plate = new(0, 1, 0);

    /// <summary>The pitcher's position on the mound.</summary>
    public static readonly Vector3 MoundPosition = new(0, 0.249f, BallPark.MoundDistance);

    PlayerSceneObjects side = null!;
    PitcherState state;
    Coroutine? throwing;

    public required Animator Anim { get; init; }

    /// <summary>The anchor that holds the ball until it is thrown.</summary>
    public required SceneObject HandDummy { get; init; }

    /// <summary>The anchor at which the ball leaves the hand.</summary>
    public required SceneObject ThrowDummy { get; init; }

    /// <summary>Length of the pitching clip in seconds. The ball is released before its end.</summary>
    public float PitchingLength { get; init; } = 1.2f;

    public bool LeftHand { get; init; }

    public PitchingPattern Pattern { get; } = new();

    /// <summary>Whether the pitcher is throwing or the ball is in flight.</summary>
    public bool IsPitchComing => state == PitcherState.Pitching || side?.PitchingBall.IsFlying == true;

    bool IsMine => side == InGame.Mine;

    public void Init(bool myPitcher, int index)
    {
        Init();
        side = myPitcher ? InGame.Mine : InGame.Opponents[index]!;
        Owner.Position = MoundPosition;
        Owner.LookAt(plate with { Y = MoundPosition.Y });
        Pattern.Init();
    }

    /// <summary>Starts the next pitch to the local player.</summary>
    /// <param name="send">Whether to report the pitch to the match server.</param>
    public void PitchingStart(bool send)
    {
        if (Match.Rules.ScoringMode == ScoringMethod.Challenge && InGame.State >= IngameState.MatchOver)
            return;
        var (ball, cell) = Pattern.Get(out var forcedSpeed);
        var speed = Random.RandomRange(ball.BallSpeedMin, ball.BallSpeedMax + 1);
        if (ball.IsSpecial != 0 && forcedSpeed > 0)
            speed = forcedSpeed;
        var pitch = new Pitch(ball, speed, ChooseTarget(cell), Match.NextBallId);

        if (ball.IsSpecial != 0)
            UiInGame.BallAnimationPlay(pitch.Material, ball.BalliconName);
        if (send)
        {
            Match.TcpClient?.SendPitchingStartQ(ball.PitchingBallId, speed, pitch.Arrive, side.Hitter.Skills.EffectEnumIds);
            if (pitch.Material == BallMaterialType.Normal)
                Match.UseUpBall();
        }
        Throw(pitch);
    }

    /// <summary>Starts a pitch that another player's game has reported.</summary>
    public void PitchingStart(int ballId, int ballSpeed, PitchingArrive arrive, int ballItemId)
    {
        if (Tables.PitchingBallTable.Item(ballId) is { } ball)
            Throw(new(ball, Math.Max(1, ballSpeed), arrive, ballItemId));
    }

    /// <summary>Starts a pitch to a bot. The server only sends the type of the ball and the cell of the strike zone.</summary>
    public void PitchingStart(int ballId, int strikeZoneId)
    {
        if (Tables.PitchingBallTable.Item(ballId) is not { } ball)
            return;
        var arrive = InGame.StrikeZone.Area.GetArrivePos(Math.Clamp(strikeZoneId, 1, 9) - 1, Random);
        Throw(new(ball, Tuning.GetInt(GMType.StandardPitchingBallSpeed), arrive, BallItemId: 0));
    }

    public void TurnEnd(bool crossFade)
    {
        ChangeState(PitcherState.Stand_01, crossFade);
        if (throwing is null)
            return;
        throwing.Stop();
        throwing = null;
        Pattern.Remove();
    }

    void IAnimationEventHandler.OnClipEvent(AnimationEvent clipEvent)
    {
        if (clipEvent.Call == "OnEventThrowBall" && throwing is not null && InGame.Playing)
            ReleaseBall();
    }

    /// <summary>Returns the target of a pitch. It is fixed in the tutorial, until the player bats freely at the end.</summary>
    PitchingArrive ChooseTarget(int cell)
    {
        var zone = InGame.StrikeZone.Area;
        return TutorialManager.TutorialDetailStep switch
        {
            TutorialDetailStep.BattingPracticeContinue when Match.Rules.IsTutorial => zone.FirstCell,
            TutorialDetailStep.MoveHit when Match.Rules.IsTutorial => zone.Middle,
            _ => zone.GetArrivePos(cell - 1, Random),
        };
    }

    void Throw(in Pitch pitch)
    {
        var ball = side.PitchingBall;
        ball.InitBall(true);
        ball.PutInHand(pitch, HandDummy);
        throwing?.Stop();
        throwing = StartCoroutine(Throw());
    }

    IEnumerator<Wait> Throw()
    {
        side.Hitter.SetPitching(false);
        while (side.Hitter.HitterState != HitterState.Stand_01)
            yield return Wait.Frame;
        if (!InGame.Playing)
            yield break;
        ChangeState(PitcherState.Pitching, crossFade: false);
        yield return Wait.Seconds(PitchingLength);
        ChangeState(PitcherState.Stand_01, crossFade: false);
    }

    void ReleaseBall()
    {
        var ball = side.PitchingBall;
        ball.SetBallTween(ThrowDummy.Position, LeftHand);
        if (IsMine)
        {
            UiInGame.ShowIndicator(ball);
            Stage.PlayFXSound(SoundOf(ball.Pitch.Type));
        }
        side.Hitter.SetPitching(true);
    }

    void ChangeState(PitcherState next, bool crossFade)
    {
        if (state == next)
            return;
        state = next;
        var clip = next == PitcherState.Pitching ? pitchingClip : standClip;
        if (crossFade)
            Anim.CrossFade(clip, CrossFade);
        else
            Anim.Play(clip);
    }

    static SoundType SoundOf(PitchingBallType type) => type switch
    {
        PitchingBallType.BallType_S_FourSeamFastball or PitchingBallType.BallType_S_TwoSeamFastball =>
            SoundType.Effect_PitchFastball,
        PitchingBallType.BallType_S_Ev_DropBall => SoundType.Effect_OBJ_Sball_de_SteelBall,
        PitchingBallType.BallType_S_Ev_TennisBall => SoundType.Effect_OBJ_Sball_de_TennisBall,
        PitchingBallType.BallType_S_Ev_TabletennisBall => SoundType.Effect_OBJ_Sball_de_TableTennisBall,
        PitchingBallType.BallType_S_Ev_NinjaBall => SoundType.Effect_OBJ_Sball_de_NinjaBall,
        PitchingBallType.BallType_S_Ev_PhantomBall => SoundType.Effect_OBJ_Sball_de_PhantomBall,
        PitchingBallType.BallType_S_Ev_FlareBall => SoundType.Effect_OBJ_Sball_de_FlareBall,
        _ => SoundType.Effect_PitchBreakingball,
    };
}
