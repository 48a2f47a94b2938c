using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>A player's attempt at the challenge. Checks the reported points and rewards hits on certain objects.</summary>
sealed class ChallengeSession(MatchServices services, ChallengeAttempt entry, ChallengeGoldRates rates, Action<Protocol> send)
{
    /// <summary>The longest possible flight of a ball, in metres.</summary>
    const int MaxFlight = 400;

    /// <summary>Number of home runs, one to each part of the field, for which the player gets additional time.</summary>
    const int CycleLength = 3;

    /// <summary>On average, one in this many hits on a foul pole or the ballpark's statue earns a reward.</summary>
    const int HitsPerReward = 4;

    /// <summary>Shortest possible time from one ball to the next: the wait, the pitch, the swing and the result.</summary>
    static readonly TimeSpan minBallTime = TimeSpan.FromSeconds(3);

    /// <summary>Additional time before an attempt is ended, because slow computers may need longer.</summary>
    static readonly TimeSpan tolerance = TimeSpan.FromSeconds(30);

    /// <summary>The longest attempt, even if the player wins more time. The <see cref="tolerance"/> is added to it.</summary>
    static readonly TimeSpan maxLength = TimeSpan.FromMinutes(5);

    /// <summary>The best possible home run, which determines the maximum number of points for a ball.</summary>
    readonly BallData best = new()
    {
        BallCheckResult = BallData.FenceResult.HomeRun,
        BoundFrame = 0,
        Distance = MaxFlight,
    };

    readonly TimeSpan fullClock =
        TimeSpan.FromSeconds(services.Tables.GameModifier.GetInt(GMType.ChallengeScuffleTime_BasicTime));
    readonly HitScoreTable points = new(services.Tables.GameModifier, challenge: true);
    readonly Dictionary<ChallengeObjectType, ChallengeObject> placed = [];
    readonly Dictionary<ChallengeObjectType, int> strikes = [];
    readonly List<IDisposable> pending = [];
    DateTimeOffset begin;
    DateTimeOffset end;
    DateTimeOffset nextBall;
    int lastBall = -1;
    int streak;
    int homeruns;
    int score;
    int gems;
    long gold;

    public ChallengeAttempt Entry => entry;

    public bool HasBegun { get; private set; }

    /// <summary>
    /// The latest possible end of the attempt, if the player's countdown is full now. Additional time never raises the countdown
    /// above its initial value.
    /// </summary>
    DateTimeOffset LatestEnd => Earlier(services.Scheduler.Now + fullClock, begin + maxLength) + tolerance;

    /// <summary>The maximum number of balls that can have been thrown so far.</summary>
    int MaxThrownBalls => 1 + (int)((Earlier(services.Scheduler.Now, end) - begin) / minBallTime);

    bool IsOpen => HasBegun && services.Scheduler.Now < end;

    public void Start()
    {
        if (!HasBegun)
        {
            (HasBegun, begin, nextBall) = (true, services.Scheduler.Now, services.Scheduler.Now);
            end = LatestEnd;
            for (var type = ChallengeObjectType.RandomBox; type <= ChallengeObjectType.GoldZone; type++)
            {
                if (type != ChallengeObjectType.Statue)
                    PlaceObject(type);
            }
        }
        send(new GameStartA { ChallengeObjects = [.. placed.Values] });
    }

    public void Count(ScoreResultQ ball)
    {
        var checksum = ScoreResult.ComputeChecksum(ball.AddScore, 0, ball.HitSpot, ball.Id);
        var won = 0L;
        if (IsOpen && ball.SecureScore == checksum && ball.Id > lastBall && services.Scheduler.Now >= nextBall)
        {
            // Add to the previous limit, not to the current time, because a bad connection can deliver several reports at once.
            (lastBall, nextBall) = (ball.Id, nextBall + minBallTime);
            var added = LimitPoints(ball.AddScore);
            if (added < ball.AddScore)
            {
                services.Log.LogInformation(
                    MatchServices.SuspiciousScore, "A challenge ball was reported with {Reported} points, not {Added}.",
                    ball.AddScore, added);
            }

            score += added;
            won = AddGold(added * rates.Percent / 100);
        }
        send(new ScoreResultA { TotalScore = score, Gold = (int)won });
    }

    /// <summary>Limits a ball's points to the possible maximum. Every third home run also wins additional time.</summary>
    int LimitPoints(int reported)
    {
        streak = reported >= points.Homerun ? streak + 1 : 0;
        if (streak > 0 && ++homeruns % CycleLength == 0)
            AddTime(services.Tables.GameModifier.GetInt(GMType.ChallengeScuffleTime_CyclingIncreaseTime));
        best.CyclingHR = homeruns >= CycleLength; // this bonus needs a home run to each part of the field
        return Math.Clamp(reported, 0, entry.Skills.Max(
            skills => BallPoints.OfScuffle(best, HitSpot.CRITICAL, streak, skills, services.Tables.GameModifier).GetTotal()));
    }

    void AddTime(int seconds) => end = Earlier(end + TimeSpan.FromSeconds(seconds), LatestEnd);

    static DateTimeOffset Earlier(DateTimeOffset one, DateTimeOffset other) => one < other ? one : other;

    /// <summary>Handles a hit on an object. Each hit is answered, because the game only then shows its points.</summary>
    public void HandleObjectHit(ChallengeObjectType type)
    {
        var answer = new ObjectCrashA { ObjectType = type };
        // A ball can hit each object only once, so an object can't have more hits than there were balls.
        if (IsOpen && IsInPark(type) && strikes.GetValueOrDefault(type) < MaxThrownBalls)
        {
            strikes[type] = strikes.GetValueOrDefault(type) + 1;
            score += points.GetObjectPoints(type.Collider);
            GiveReward(placed.GetValueOrDefault(type) ?? DrawSmallReward(type), answer);
            // The gold zone, a part of the field with a high reward, stays until a hit earns gold.
            var stays = type == ChallengeObjectType.GoldZone && answer.RewardCount == 0;
            if (!stays && placed.Remove(type))
            {
                pending.Add(services.Scheduler.After(
                    services.RandomDelay(5, 10), () => send(new ObjectMake { NewObject = PlaceObject(type) })));
            }
        }
        answer.TotalScore = score;
        send(answer);
    }

    public ChallengeAttemptResult End(GameResultQ? statistics)
    {
        foreach (var action in pending)
            action.Dispose();
        if (statistics is not null)
            StatisticsValidator.Limit(statistics, MaxThrownBalls, MaxFlight);
        return new(entry, score, gold, gems, statistics);
    }

    /// <summary>Returns whether an object is in the ballpark now.</summary>
    bool IsInPark(ChallengeObjectType type) =>
        type is ChallengeObjectType.Statue or ChallengeObjectType.Pole || placed.ContainsKey(type);

    /// <summary>Returns a small reward for a hit on a foul pole or the ballpark's statue, or null most of the time.</summary>
    ChallengeObject? DrawSmallReward(ChallengeObjectType type) => services.Random.Next(HitsPerReward) > 0 ? null
        : new() { ObjectType = type, RewardType = RewardType.Gold, RewardMin = rates.Least, RewardMax = rates.Least * 2 };

    void GiveReward(ChallengeObject? target, ObjectCrashA answer)
    {
        if (target is null)
            return;
        answer.RewardType = target.RewardType;
        answer.RewardCount = services.Random.Next(target.RewardMin, target.RewardMax + 1);
        if (target.RewardType == RewardType.Jewel)
            gems += answer.RewardCount = Math.Min(answer.RewardCount, entry.Gems - gems);
        else if (target.RewardType == RewardType.Gold)
            answer.RewardCount = (int)AddGold(answer.RewardCount);
        else if (target.RewardType == RewardType.Time)
            AddTime(answer.RewardCount);
    }

    /// <summary>Adds earned gold and the player's bonus, up to today's maximum. Returns the added amount.</summary>
    long AddGold(long amount)
    {
        var won = Math.Min((long)(amount * entry.Buff), entry.Gold - gold);
        gold += won;
        return won;
    }

    ChallengeObject PlaceObject(ChallengeObjectType type)
    {
        var (least, most) = (rates.Least, rates.Most);
        var hasGem = type is ChallengeObjectType.RandomBox or ChallengeObjectType.Scoreboard
            && services.Random.NextDouble() < 0.12;
        return placed[type] = type switch
        {
            ChallengeObjectType.Clock => new() { ObjectType = type, RewardType = RewardType.Time, RewardMin = 3, RewardMax = 5 },
            ChallengeObjectType.GoldZone =>
                new() { ObjectType = type, RewardType = RewardType.Gold, RewardMin = most, RewardMax = most * 2 },
            _ when hasGem => new() { ObjectType = type, RewardType = RewardType.Jewel, RewardMin = 1, RewardMax = 1 },
            _ => new() { ObjectType = type, RewardType = RewardType.Gold, RewardMin = least, RewardMax = most },
        };
    }
}

/// <summary>How much gold players earn in the challenge, before their bonus and the daily limit.</summary>
/// <param name="Percent">The gold for every 100 points.</param>
/// <param name="Least">The smallest gold reward for a hit on an object.</param>
/// <param name="Most">The largest gold reward for a hit on an object. A home run to a marked area can earn twice as much.</param>
public readonly record struct ChallengeGoldRates(int Percent, int Least, int Most);
