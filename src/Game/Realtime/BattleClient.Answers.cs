using System.Numerics;
using Engine;
using G.Util;
using Swingvale;

namespace SwingvaleBattle;

/// <summary>What each message of the server does. One that comes too early or too late changes nothing.</summary>
public partial class BattleClient
{
    static readonly int swingInMid = StateHash.OfState("Swing_In_Mid");

    /// <summary>Gets the own result of a match, for the screen that shows it.</summary>
    public event Action<GameResultA>? Finished;

    /// <summary>Why the server ended the match or refused to go on with it.</summary>
    public Result Refusal { get; private set; }

    /// <summary>The ballpark, while one stands.</summary>
    static InGameController? InGame => App.Current.Scenes.Get<InGameController>();

    /// <summary>Play, once it is loaded.</summary>
    static InGameController? Playing => InGame is { State: not IngameState.Loading } play ? play : null;

    static long MyId => Match.MyInfo.PlayerId;

    protected override bool Handle(Protocol message)
    {
        switch (message)
        {
            case AliveA { AliveInfo: { } info }: OnAlive(info.PlayerId, info.IsAlive); break;
            case Error error: Refuse(error.Result); break;
            case ReconnectA answer: OnReconnectA(answer); break;
            case ReconnectB back: OnAlive(back.PlayerId, isAlive: true); break;
            case LoadingEndA: break;
            case LoadingEndAll: OnLoadingEndAll(); break;
            case GameStartA ready: OnGameStartA(ready); break;
            case GameStartAll start: OnGameStartAll(start); break;
            case TurnStartA turn: OnTurnStartA(turn); break;
            case TurnEndA turn: OnTurnEndA(turn); break;
            case PitchingStartA pitch: OnPitchingStartA(pitch); break;
            case HittingStartA swing: OnHittingStartA(swing); break;
            case HittingBallDataA hit: OnHittingBallDataA(hit); break;
            case HitJudgeA judge when Playing is not null: View.PlayEnemyScreen((HitSpot)judge.HitJudge); break;
            case ScoreResultA score: OnScoreResultA(score); break;
            case GameEndAll end: OnGameEndAll(end.WinnerId); break;
            case GameResultA result: OnGameResultA(result); break;
            case SkillObjectMake { SkillObject: { } placed }: Playing?.ZoneMgr.MakeSkillObject(placed); break;
            case SkillObjectCrashA crash: OnSkillObjectCrashA(crash); break;
            case EmoticonA emoticon: View.PlayEmoticon(emoticon.PlayerId == MyId, emoticon.EmoticonId); break;
            case Disconnected gone: OnDisconnected(gone.PlayerId); break;
            default: return false;
        }
        return true;
    }

    void OnAlive(long playerId, bool isAlive)
    {
        if (Match.GetPVPUser(playerId) is not { } user)
            return;
        user.IsAlive = isAlive;
        if (user == Match.OpponentInfo)
            Match.OpponentExist |= isAlive;
        View.SetNetwork();
    }

    void OnDisconnected(long playerId)
    {
        if (playerId == Match.OpponentInfo.PlayerId)
            Match.OpponentExist = Match.OpponentInfo.IsAlive = false;
        View.Leave(playerId);
    }

    void OnReconnectA(ReconnectA answer)
    {
        if (answer.Result != Result.OK)
            Refuse(answer.Result);
        else if (KeyChain.Set(KeyIndex.Remote, answer.RemoteKey))
            InGame?.OnReconnectA(isAccepted: true);
        else
            Log.Warn("The server took the player back without a key; asking again.");
    }

    void Refuse(Result reason)
    {
        Refusal = reason;
        InGame?.OnReconnectA(isAccepted: false);
    }

    static void OnLoadingEndAll()
    {
        if (InGame is not { } play)
            return;
        play.Receive(Awaited.LoadingEnd);
        play.AllUserLoading = true;
    }

    static void OnGameStartA(GameStartA ready)
    {
        if (ready.PlayerId != MyId)
        {
            if (Match.GetPVPUser(ready.PlayerId) is { } user)
                user.BotOn = ready.BotCheck;
        }
        else if (Playing is { HasStarted: false } play)
        {
            play.OnGameStartA();
        }
    }

    static void OnGameStartAll(GameStartAll start)
    {
        if (Playing is not { HasStarted: false } play)
            return;
        foreach (var placed in start.SkillObjects ?? [])
        {
            if (placed is not null)
                play.ZoneMgr.MakeSkillObject(placed);
        }
        play.OnGameStartAll();
    }

    static void OnTurnStartA(TurnStartA turn)
    {
        if (turn.PlayerId == MyId)
            Playing?.OnTurnStartA(turn.SkillId, turn.ConsumableBallBasicId);
        else if (Playing?.SideOf(turn.PlayerId) is { } side)
            side.Hitter.InstantSkill = turn.SkillId;
    }

    static void OnTurnEndA(TurnEndA turn)
    {
        if (Playing is not { } play)
            return;
        if (turn.PlayerId == MyId)
        {
            play.OnTurnEndA(turn.IsContinue, turn.RemainTime);
            return;
        }
        Match.RemainTime = turn.RemainTime;
        play.OnOpponentTurnEnd(turn.PlayerId);
    }

    static void OnPitchingStartA(PitchingStartA pitch)
    {
        var target = new Vector3(pitch.ArrivePosX, pitch.ArrivePosY, pitch.ArrivePosZ);
        if (InGame?.Others[0] is not { } side || !IsSound(target))
            return;
        side.Hitter.TurnStart(pitch.EffectEnumIds ?? []);
        if (Match.OpponentInfo.BotOn)
        {
            side.Pitcher.PitchingStart(pitch.BallType, pitch.StrikeZoneId);
            return;
        }
        var arrive = new PitchingArrive { ArrivePos = target, SpotID = pitch.SpotId, SpotX = pitch.SpotX, SpotY = pitch.SpotY };
        side.Pitcher.PitchingStart(pitch.BallType, pitch.BallSpeed, arrive, pitch.ConsumableBallBasicId);
    }

    static void OnHittingStartA(HittingStartA swing) =>
        InGame?.Others[0]?.Hitter.SwingAs(Match.OpponentInfo.BotOn ? swingInMid : swing.State);

    void OnHittingBallDataA(HittingBallDataA hit)
    {
        var start = new Vector3(hit.BallPosX, hit.BallPosY, hit.BallPosZ);
        if (Playing is not { } play || !IsSound(start) || !float.IsFinite(hit.V))
            return;
        if (play.Others[0] is not { PitchingBall.Pitch.Ball: not null })
            return; // the pitch came while the connection was lost
        play.MakeHittingBall(new HittingBallParameter
        {
            AngX = hit.X,
            AngY = hit.Y,
            V = hit.V,
            StPos = start,
            BMy = false,
            HitSpot = (HitSpot)hit.HitSpot,
            ConsumableBallId = hit.ConsumableBallBasicId,
        });
        View.PlayEnemyScreen((HitSpot)hit.HitSpot);
    }

    void OnScoreResultA(ScoreResultA score)
    {
        if (Playing is not { } play || !Match.GamePlay)
            return;
        var scores = score.UserScores ?? [];
        Match.SetUserScore(scores);
        if (score.PlayerId == MyId)
        {
            play.OnScoreA();
            return;
        }
        if (score.ResultType != (int)EnemyScreenType.Foul)
            View.FlyScore(() => TakeOpponentsScore(play, scores.FindLast(entry => entry.PlayerId == MyId)));
        View.PlayEnemyScreen((EnemyScreenType)score.ResultType);
        View.CyclingDirectionUISet(score.CyclingDirections ?? []);
    }

    /// <summary>The opponent's points have arrived, less what the own skills have held off.</summary>
    void TakeOpponentsScore(InGameController play, UserScore? mine)
    {
        play.UiInGame.ResetGauge();
        foreach (var id in mine?.PassiveIds ?? [])
        {
            var skill = Match.Tables.SkillTable.Item(id);
            var effect = skill is null ? null : Match.Tables.SkillBasicTable.Item(skill.SkillBasicId);
            switch ((SkillGraphicEffect?)effect?.SkillGraphicEffectEnumId)
            {
                case SkillGraphicEffect.Eff_PointArmor:
                    View.ShowPointArmorUI();
                    play.Stage.PlayFXSound(SoundType.Effect_Skill_Sbatter_bf_PointArmor);
                    break;
                case SkillGraphicEffect.Eff_PointShield:
                    View.ShowPointShieldUI();
                    play.Stage.PlayFXSound(SoundType.Effect_Skill_Sbatter_bf_PointShield);
                    break;
            }
        }
    }

    static void OnGameEndAll(long winner)
    {
        if (Playing is { State: not (IngameState.MatchOver or IngameState.GameResult) } play)
            play.OnGameEndAll(winner);
    }

    void OnGameResultA(GameResultA result)
    {
        if (result.PlayerId != MyId || Playing is not { State: IngameState.MatchOver } play)
            return;
        play.OnGameResultA();
        Finished?.Invoke(result);
    }

    void OnSkillObjectCrashA(SkillObjectCrashA crash)
    {
        if (Playing is not { } play)
            return;
        var isMine = crash.PlayerId == MyId;
        var held = play.ZoneMgr.GetSkillIdNCrash(crash.ObjectId, isMine);
        View.FlySkill(crash.PassiveId > 0 ? crash.PassiveId : held, isMine);
        play.Stage.PlayFXSound(SoundType.Effect_InGame_AttackSkill);
    }

    /// <summary>A number from outside that is none would spoil everything computed from it.</summary>
    static bool IsSound(Vector3 point) => float.IsFinite(point.LengthSquared());
}
