using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>One player against the clock. Objects pay only while they stand there, and each ball counts once.</summary>
sealed class ChallengeRun(MatchHall hall, ChallengeEntry entry, ChallengeGold rates, Action<Protocol> send)
{
    /// <summary>In metres: no ball flies farther.</summary>
    const int FarthestFlight = 400;

    /// <summary>How many home runs make a round of the field, which gives time back.</summary>
    const int RoundLength = 3;

    /// <summary>One strike of a landmark or a pole out of this many finds gold.</summary>
    const int FindOnceIn = 4;

    /// <summary>From one ball to the next, at best: the wait, the pitch, the swing, and its judgement.</summary>
    static readonly TimeSpan quickest = TimeSpan.FromSeconds(3);

    /// <summary>Around the clock: the way to the first pitch, the last ball's flight, and the pace of a slow computer.</summary>
    static readonly TimeSpan leeway = TimeSpan.FromSeconds(30);

    /// <summary>However often the clock is wound up: nobody bats well for this long.</summary>
    static readonly TimeSpan longest = TimeSpan.FromMinutes(5);

    /// <summary>A home run that nobody can surpass; only the row before it and the round of the field differ.</summary>
    readonly BallData best = new()
    {
        BallCheckResult = BallData.FenceResult.HomeRun,
        BoundFrame = 0,
        Distance = FarthestFlight,
    };

    readonly TimeSpan fullClock = TimeSpan.FromSeconds(hall.Tables.GameModifier.GetInt(GMType.ChallengeScuffleTime_BasicTime));
    readonly PointTable points = new(hall.Tables.GameModifier, challenge: true);
    readonly Dictionary<ChallengeObjectType, ChallengeObject> placed = [];
    readonly Dictionary<ChallengeObjectType, int> strikes = [];
    readonly List<IDisposable> toCome = [];
    DateTimeOffset begin;
    DateTimeOffset end;
    DateTimeOffset nextBall;
    int lastBall = -1;
    int row;
    int homeruns;
    int score;
    int gems;
    long gold;

    public ChallengeEntry Entry => entry;

    public bool HasBegun { get; private set; }

    /// <summary>The game's clock never shows more than at the beginning.</summary>
    DateTimeOffset LatestEnd => Earlier(hall.Schedule.Now + fullClock, begin + longest) + leeway;

    /// <summary>Balls that can have been thrown by now.</summary>
    int Thrown => 1 + (int)((Earlier(hall.Schedule.Now, end) - begin) / quickest);

    bool IsOpen => HasBegun && hall.Schedule.Now < end;

    public void Start()
    {
        if (!HasBegun)
        {
            (HasBegun, begin, nextBall) = (true, hall.Schedule.Now, hall.Schedule.Now);
            end = LatestEnd;
            for (var type = ChallengeObjectType.RandomBox; type <= ChallengeObjectType.GoldZone; type++)
            {
                if (type != ChallengeObjectType.Statue)
                    Place(type);
            }
        }
        send(new GameStartA { ChallengeObjects = [.. placed.Values] });
    }

    public void Count(ScoreResultQ ball)
    {
        var seal = ScoreResult.Seal(ball.AddScore, 0, ball.HitSpot, ball.Id);
        var won = 0L;
        if (IsOpen && ball.SecureScore == seal && ball.Id > lastBall && hall.Schedule.Now >= nextBall)
        {
            (lastBall, nextBall) = (ball.Id, nextBall + quickest); // a bad line brings reports late, and together
            var added = Limit(ball.AddScore);
            if (added < ball.AddScore)
            {
                hall.Log.LogInformation(
                    MatchHall.Doubt, "A ball of the challenge tells {Told} points, not {Added}.", ball.AddScore, added);
            }

            score += added;
            won = Earn(added * rates.Percent / 100);
        }
        send(new ScoreResultA { TotalScore = score, Gold = (int)won });
    }

    /// <summary>Home runs in a row pay more and more, so it matters how many there can have been.</summary>
    int Limit(int told)
    {
        row = told >= points.Homerun ? row + 1 : 0;
        if (row > 0 && ++homeruns % RoundLength == 0)
            Prolong(hall.Tables.GameModifier.GetInt(GMType.ChallengeScuffleTime_CyclingIncreaseTime));
        best.CyclingHR = homeruns >= RoundLength; // the game may have begun the round elsewhere
        return Math.Clamp(told, 0, entry.Skills.Max(
            skills => BallPoints.OfScuffle(best, HitSpot.CRITICAL, row, skills, hall.Tables.GameModifier).Total()));
    }

    void Prolong(int seconds) => end = Earlier(end + TimeSpan.FromSeconds(seconds), LatestEnd);

    static DateTimeOffset Earlier(DateTimeOffset one, DateTimeOffset other) => one < other ? one : other;

    /// <summary>Always answered: the game shows a strike only then.</summary>
    public void Strike(ChallengeObjectType type)
    {
        var answer = new ObjectCrashA { ObjectType = type };
        if (IsOpen && IsThere(type) && strikes.GetValueOrDefault(type) < Thrown) // a ball strikes several things, but each once
        {
            strikes[type] = strikes.GetValueOrDefault(type) + 1;
            score += points.Object(type.Collider);
            Pay(placed.GetValueOrDefault(type) ?? Find(type), answer);
            var stays = type == ChallengeObjectType.GoldZone && answer.RewardCount == 0; // the game shows it until it pays
            if (!stays && placed.Remove(type))
                toCome.Add(hall.Schedule.After(hall.Between(5, 10), () => send(new ObjectMake { NewObject = Place(type) })));
        }
        answer.TotalScore = score;
        send(answer);
    }

    public ChallengeReport End(GameResultQ? statistics)
    {
        foreach (var appointment in toCome)
            appointment.Dispose();
        if (statistics is not null)
            OwnCount.Limit(statistics, Thrown, FarthestFlight);
        return new(entry, score, gold, gems, statistics);
    }

    /// <summary>Landmark and poles belong to the park.</summary>
    bool IsThere(ChallengeObjectType type) =>
        type is ChallengeObjectType.Statue or ChallengeObjectType.Pole || placed.ContainsKey(type);

    /// <summary>What belongs to the park pays a little now and then.</summary>
    ChallengeObject? Find(ChallengeObjectType type) => hall.Random.Next(FindOnceIn) > 0 ? null
        : new() { ObjectType = type, RewardType = RewardType.Gold, RewardMin = rates.Least, RewardMax = rates.Least * 2 };

    void Pay(ChallengeObject? thing, ObjectCrashA answer)
    {
        if (thing is null)
            return;
        answer.RewardType = thing.RewardType;
        answer.RewardCount = hall.Random.Next(thing.RewardMin, thing.RewardMax + 1);
        if (thing.RewardType == RewardType.Jewel)
            gems += answer.RewardCount = Math.Min(answer.RewardCount, entry.Gems - gems);
        else if (thing.RewardType == RewardType.Gold)
            answer.RewardCount = (int)Earn(answer.RewardCount);
        else if (thing.RewardType == RewardType.Time)
            Prolong(answer.RewardCount);
    }

    /// <returns>What the day's limit has left of it, with the player's bonus.</returns>
    long Earn(long amount)
    {
        var won = Math.Min((long)(amount * entry.Buff), entry.Gold - gold);
        gold += won;
        return won;
    }

    ChallengeObject Place(ChallengeObjectType type)
    {
        var (least, most) = (rates.Least, rates.Most);
        var hasGem = type is ChallengeObjectType.RandomBox or ChallengeObjectType.Scoreboard && hall.Random.NextDouble() < 0.12;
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

/// <summary>What the challenge pays.</summary>
/// <param name="Percent">Gold for a hundred points.</param>
/// <param name="Least">Gold in an object, at least.</param>
/// <param name="Most">And at most.</param>
public readonly record struct ChallengeGold(int Percent, int Least, int Most);
