using Engine;
using G.Util;
using Swingvale;
using SwingvaleGame;

namespace SwingvaleChallenge;

/// <summary>
/// Talks with the server of the challenge: play reports balls and strikes there, and learns what they were worth.
/// </summary>
public sealed class ChallengeClient : MatchClient<Protocol>
{
    public void SendGameStartQ() => Send(new GameStartQ());

    public void SendScoreResultQ(int points, int id) => Send(new ScoreResultQ
    {
        AddScore = points,
        Id = id,
        IsScuffleTime = true,
        Round = Tables.ScuffleTimeCycleTable.CurrentLevel,
        SecureScore = ScoreResult.Seal(points, 0, 0, id),
    });

    /// <summary>What is struck after the run counts for nothing.</summary>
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

    protected override KeyIndex KeyOf(int id) => (ProtocolId)id switch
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
            case GameStartA start: Playing?.OnRunStart(start.ChallengeObjects ?? []); break;
            case ObjectMake { NewObject: { } thing }: Playing?.PlaceThing(thing); break;
            case ObjectCrashA strike: OnStrike(strike); break;
            case ScoreResultA ball: Playing?.OnRunScore(ball.TotalScore, ball.Gold); break;
            case GameResultA result: OnResult(result); break;
            default: return false;
        }
        return true;
    }

    static void OnStrike(ObjectCrashA strike) =>
        Playing?.OnThingStruck(strike.ObjectType, strike.RewardType, strike.RewardCount, strike.TotalScore);

    static void OnResult(GameResultA result)
    {
        if (Playing?.OnRunResult(result.TotalScore, result.PlayGold, result.PlayCash) != true)
            return;
        User.SetBalances(result);
        foreach (var money in Currency.All)
            money.GainOf(User).Reset(); // the challenge's own screen shows them
        Web.Request(new AchievementsGetReq()); // other matches bring these with the result
        Web.Request(new ProfileInfoGetReq { Suid = User.Suid });
    }
}
