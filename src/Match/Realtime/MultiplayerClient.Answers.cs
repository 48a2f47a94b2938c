using System.Numerics;
using Engine;
using G.Util;
using Swingvale;

/// <summary>The handlers for the server's messages. They don't fail if a message is late or names an unknown player.</summary>
public partial class MultiplayerClient<TProtocol>
{
    static readonly int swingInMid = AnimationStateHash.GetHash("Swing_In_Mid");

    public Result RefusalReason { get; private set; }

    protected static long MyId => Match.MyInfo.PlayerId;

    protected override bool Handle(TProtocol message)
    {
        switch (message)
        {
            case IConnectionStatusNotification alive: OnAlive(alive.Players); break;
            case IError error when InGame is not null: Refuse(error.Result); break;
            case IReconnectResponse answer: OnReconnectA(answer); break;
            case IPlayerReconnectedNotification back: OnReconnectB(IdOf(back)); break;
            case IPlayerLoadedNotification loaded when loaded.PlayerId == MyId: InGame?.OnLoadingEndA(); break;
            case IPlayerLoadedNotification: break;
            case IAllPlayersLoadedNotification: InGame?.OnLoadingEndAll(); break;
            case IPlayerReadyNotification ready: OnGameStartA(ready); break;
            case IGameStartNotification start: Playing?.OnGameStartAll(start.SkillObjects ?? []); break;
            case ITurnStartNotification turn: OnTurnStartA(turn); break;
            case ITurnEndNotification turn: OnTurnEndA(turn); break;
            case IPitchingStartNotification pitch: OnPitchingStartA(pitch); break;
            case IHittingStartNotification swing: OnHittingStartA(swing); break;
            case IBattedBallNotification hit: OnHittingBallDataA(hit); break;
            case IHitRatingNotification judge when Playing is not null: ShowJudge(judge, (HitSpot)judge.HitJudge); break;
            case IScoreNotification score: OnScoreResultA(score); break;
            case IGameEndNotification end: OnGameEndAll(end); break;
            case ISkillObjectSpawnNotification { SkillObject: { } placed }: Playing?.ZoneMgr.MakeSkillObject(placed); break;
            case ISkillObjectHitNotification crash: OnSkillObjectCrashA(crash); break;
            case IEmoticonNotification emoticon: OpponentDisplay.PlayEmoticon(IdOf(emoticon), emoticon.EmoticonId); break;
            case IPlayerDisconnectedNotification gone: OnDisconnected(IdOf(gone)); break;
            default: return false;
        }
        return true;
    }

    /// <summary>Shows the local player's result after the final banner. Does nothing if the match isn't over.</summary>
    /// <param name="show">Shows the result.</param>
    protected static void TakeResult(Action show)
    {
        if (Playing is { State: IngameState.MatchOver } play)
            play.Ending.OnGameResultA(show);
    }

    /// <summary>Called when the server has allowed or refused to continue the match, usually after a lost connection.</summary>
    protected virtual void OnReturn(bool isAccepted) => InGame?.OnReconnectA(isAccepted);

    protected virtual long GetWinner(IGameEndNotification end) => end.WinnerId;

    /// <summary>Returns the ID of the player whom a message is about. If the ID is missing, this is the opponent.</summary>
    static long IdOf(IPlayerMessage message) => message.PlayerId == 0 ? Match.OpponentInfo.PlayerId : message.PlayerId;

    static (PVPUserInfo Player, int Seat, PlayerSceneObjects? Side)? OpponentOf(IPlayerMessage message)
    {
        var id = IdOf(message);
        var seat = Array.FindIndex(Match.UserInfos, user => user.PlayerId == id);
        return seat < 0 ? null : (Match.UserInfos[seat], seat, Playing?.Opponents[seat]);
    }

    void OnAlive(IEnumerable<AliveInfo> players)
    {
        foreach (var info in players.OfType<AliveInfo>())
        {
            if (Match.GetPVPUser(info.PlayerId) is not { } user)
                continue;
            user.IsAlive = info.IsAlive;
            if (user == Match.OpponentInfo)
                Match.OpponentExist |= info.IsAlive;
        }
        OpponentDisplay.SetNetwork();
    }

    /// <summary>Called when another player has reconnected.</summary>
    void OnReconnectB(long playerId)
    {
        Match.GetPVPUser(playerId)?.IsOpponentExist = true;
        OnAlive([new() { PlayerId = playerId, IsAlive = true }]);
    }

    void OnDisconnected(long playerId)
    {
        if (Match.GetPVPUser(playerId) is { } user && user != Match.MyInfo)
        {
            user.IsAlive = user.IsOpponentExist = false;
            Match.OpponentExist &= user != Match.OpponentInfo;
        }
        OpponentDisplay.Leave(playerId);
    }

    void OnReconnectA(IReconnectResponse answer)
    {
        if (!isReconnecting)
            return;
        if (answer.Result == Result.OK && !KeyChain.Set(KeyIndex.Remote, answer.RemoteKey))
        {
            Log.Warn("The response to the reconnection contains no valid key. Trying again.");
            return;
        }
        isReconnecting = false;
        if (answer.Result == Result.OK)
            OnReturn(isAccepted: true);
        else
            Refuse(answer.Result);
    }

    void Refuse(Result reason)
    {
        RefusalReason = reason;
        OnReturn(isAccepted: false);
    }

    static void OnGameStartA(IPlayerReadyNotification ready)
    {
        if (OpponentOf(ready) is { } other)
            other.Player.BotOn = ready.BotCheck;
        else if (Playing is { HasStarted: false } play)
            play.OnGameStartA();
    }

    void OnGameEndAll(IGameEndNotification end)
    {
        MatchInProgress.End();
        Playing?.OnGameEndAll(GetWinner(end));
    }

    static void OnTurnStartA(ITurnStartNotification turn)
    {
        if (turn.PlayerId == MyId)
            Playing?.OnTurnStartA(turn.SkillId, turn.ConsumableBallBasicId);
        else if (OpponentOf(turn) is { Side: { } side })
            side.Hitter.InstantSkill = turn.SkillId;
    }

    static void OnTurnEndA(ITurnEndNotification turn)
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

    static void OnPitchingStartA(IPitchingStartNotification pitch)
    {
        var target = new Vector3(pitch.ArrivePosX, pitch.ArrivePosY, pitch.ArrivePosZ);
        if (OpponentOf(pitch) is not { Side: { } side } other || !IsFinite(target))
            return;
        side.Hitter.TurnStart(pitch.EffectEnumIds ?? []);
        if (other.Player.BotOn)
        {
            side.Pitcher.PitchingStart(pitch.BallType, pitch.StrikeZoneId);
            return;
        }
        var arrive = new PitchingArrive { ArrivePos = target, SpotID = pitch.SpotId, SpotX = pitch.SpotX, SpotY = pitch.SpotY };
        side.Pitcher.PitchingStart(pitch.BallType, pitch.BallSpeed, arrive, pitch.ConsumableBallBasicId);
    }

    static void OnHittingStartA(IHittingStartNotification swing)
    {
        if (OpponentOf(swing) is { Side: { } side } other)
            side.Hitter.PlayReportedSwing(other.Player.BotOn ? swingInMid : swing.State);
    }

    void OnHittingBallDataA(IBattedBallNotification hit)
    {
        var start = new Vector3(hit.BallPosX, hit.BallPosY, hit.BallPosZ);
        if (Playing is not { } play || !IsFinite(start) || !float.IsFinite(hit.V))
            return;
        if (OpponentOf(hit) is not { Side.PitchingBall.Pitch.Ball: not null } other)
            return; // there is no ball to hit, for example because the connection was lost during the pitch
        var ball = play.MakeHittingBall(new HittingBallParameter
        {
            AngX = hit.X,
            AngY = hit.Y,
            V = hit.V,
            StPos = start,
            BMy = false,
            Index = other.Seat,
            HitSpot = (HitSpot)hit.HitSpot,
            BLiner = hit.Liner,
            ConsumableBallId = hit.ConsumableBallBasicId,
        });
        var spot = (HitSpot)hit.HitSpot;
        ShowJudge(hit, ball is null ? spot : HitLaunchCalculator.GetDisplayedRating(spot, ball));
    }

    void ShowJudge(IPlayerMessage message, HitSpot spot) => OpponentDisplay.PlayEnemyScreen(IdOf(message), spot);

    void OnScoreResultA(IScoreNotification score)
    {
        if (Playing is not { } play || !Match.GamePlay)
            return;
        var scores = (score.UserScores ?? []).FindAll(static entry => entry is not null);
        var before = Match.MyInfo.Score;
        Match.SetUserScore(scores);
        if (score.PlayerId == MyId)
        {
            play.OnScoreA();
            if (ShowProtection(play, scores.FindAll(static entry => entry.PlayerId != MyId)))
                play.UiInGame.ShowReducedPoints(Match.MyInfo.Score - before);
            return;
        }
        if (score.PlayerId == 0)
        {
            play.UiInGame.SetScore();
            return;
        }
        if (score.ResultType != (int)EnemyScreenType.Foul)
        {
            OpponentDisplay.FlyScore(
                score.PlayerId, () => TakeOpponentsScore(play, scores.FindLast(entry => entry.PlayerId == MyId)));
        }

        OpponentDisplay.PlayEnemyScreen(score.PlayerId, (EnemyScreenType)score.ResultType);
        OpponentDisplay.CyclingDirectionUISet(score.PlayerId, score.CyclingDirections ?? []);
    }

    /// <summary>Updates the displayed scores after another player has won points.</summary>
    void TakeOpponentsScore(InGameController play, UserScore? mine)
    {
        play.UiInGame.ResetGauge();
        if (Match.Rules.Players == 2)
            play.Stage.PlaySound(BallparkSound.RivalScores);
        if (mine is not null)
            ShowProtection(play, [mine]);
    }

    /// <summary>Shows the skills that have protected players from losing points.</summary>
    /// <returns>True if any player had such a skill.</returns>
    bool ShowProtection(InGameController play, List<UserScore> losers)
    {
        var wasActive = false;
        foreach (var loser in losers)
        {
            foreach (var id in loser.PassiveIds ?? [])
            {
                switch ((SkillGraphicEffect?)Tables.GetSkillBasic(id)?.SkillGraphicEffectEnumId)
                {
                    case SkillGraphicEffect.Eff_PointArmor:
                        OpponentDisplay.ShowPointArmorUI(loser.PlayerId, id);
                        PlaySound(SoundType.Effect_Skill_Sbatter_bf_PointArmor);
                        break;
                    case SkillGraphicEffect.Eff_PointShield:
                        OpponentDisplay.ShowPointShieldUI(loser.PlayerId, id);
                        PlaySound(SoundType.Effect_Skill_Sbatter_bf_PointShield);
                        break;
                }
            }
        }
        return wasActive;

        void PlaySound(SoundType sound)
        {
            wasActive = true;
            if (Match.Rules.Players == 2) // with three opponents, the sounds of protective skills would play almost constantly
                play.Stage.PlayFXSound(sound);
        }
    }

    void OnSkillObjectCrashA(ISkillObjectHitNotification crash)
    {
        if (Playing is not { } play)
            return;
        var isMine = crash.PlayerId == MyId;
        var held = play.ZoneMgr.GetSkillIdNCrash(crash.ObjectId, isMine);
        var victim = crash.VictimId != 0 ? crash.VictimId : isMine ? Match.OpponentInfo.PlayerId : MyId;
        OpponentDisplay.FlySkill(crash.PassiveId > 0 ? crash.PassiveId : held, crash.PlayerId, victim);
        play.Stage.PlayFXSound(SoundType.Effect_InGame_AttackSkill);
    }

    /// <summary>Returns whether a position from the server is finite. Other values would break all calculations.</summary>
    static bool IsFinite(Vector3 point) => float.IsFinite(point.LengthSquared());
}
