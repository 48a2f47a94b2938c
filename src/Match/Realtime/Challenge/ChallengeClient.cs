using Engine;
using G.Util;
using Swingvale;
using SwingvaleGame;

namespace SwingvaleChallenge;

/// <summary>The client for the challenge's server. It reports balls and hit objects, and receives points and rewards.</summary>
public sealed class ChallengeClient : MatchClient<Protocol>
{
    public void SendGameStartQ() => Send(new GameStartQ());

    public void SendScoreResultQ(int points, int id) => Send(new ScoreResultQ
    {
        AddScore = points,
        Id = id,
        IsScuffleTime = true,
        Round = Tables.ScuffleTimeCycleTable.CurrentLevel,
        SecureScore = ScoreResult.ComputeChecksum(points, 0, 0, id),
    });

    /// <summary>Reports that a ball has hit an object, unless the match has already ended.</summary>
    public void SendObjectCrashQ(ChallengeObjectType type)
    {
        if (Playing is { State: <= IngameState.HitterView })
            Send(new ObjectCrashQ { ObjectType = type });
    }

    public void SendGameResultQ() => Send(new GameResultQ
    {
        QuestCounts = Match.QuestCounts,
        Combo = Match.BestCombo,
        AchievementCounts = Match.AchievCounts,
        HitDistance = Match.BestHitDistance,
    });

    protected override KeyIndex GetKey(int id) => (ProtocolId)id switch
    {
        ProtocolId.AliveQ or ProtocolId.AliveA => KeyIndex.None,
        ProtocolId.AuthQ or ProtocolId.AuthA or ProtocolId.Error => KeyIndex.Common,
        _ => KeyIndex.Remote,
    };

    protected override bool Handle(Protocol message)
    {
        switch (message)
        {
            case AliveA: break;
            case GameStartA start: Playing?.Challenge.OnRunStart(start.ChallengeObjects ?? []); break;
            case ObjectMake { NewObject: { } placed }: Playing?.Challenge.PlaceObject(placed); break;
            case ObjectCrashA crash: OnObjectCrash(crash); break;
            case ScoreResultA ball: Playing?.Challenge.OnRunScore(ball.TotalScore, ball.Gold); break;
            case GameResultA result: OnResult(result); break;
            default: return false;
        }
        return true;
    }

    static void OnObjectCrash(ObjectCrashA crash) =>
        Playing?.Challenge.OnObjectHit(crash.ObjectType, crash.RewardType, crash.RewardCount, crash.TotalScore);

    static void OnResult(GameResultA result)
    {
        if (Playing?.Challenge.OnRunResult(result.TotalScore, result.PlayGold, result.PlayCash) != true)
            return;
        User.SetBalances(result);
        foreach (var money in Currency.All)
            money.GainOf(User).Reset(); // the result screen shows these gains, so the lobby doesn't animate them again
        Web.Request(new AchievementsGetReq()); // the challenge's result doesn't contain the achievements
        Web.Request(new ProfileInfoGetReq { Suid = User.Suid });
    }
}
