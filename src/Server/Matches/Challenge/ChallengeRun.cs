using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>One player against the clock. Objects pay only while they stand there, and each ball counts once.</summary>
sealed class ChallengeRun(MatchHall hall, ChallengeEntry entry, ChallengeGold rates, Action<Protocol> send)
{
    /// <summary>No ball and no object can bring more.</summary>
    const int MostPoints = 20_000;

    /// <summary>From one ball to the next, at best. A ball may strike several things, but each of them once.</summary>
    static readonly TimeSpan quickest = TimeSpan.FromSeconds(0.8);

    /// <summary>Won seconds keep the clock running, but nobody plays for longer.</summary>
    static readonly TimeSpan longest = TimeSpan.FromMinutes(10);

    readonly PointTable points = new(hall.Tables.GameModifier, challenge: true);
    readonly Dictionary<ChallengeObjectType, ChallengeObject> placed = [];
    readonly Dictionary<ChallengeObjectType, DateTimeOffset> nextStrikes = [];
    readonly List<IDisposable> toCome = [];
    DateTimeOffset begin;
    DateTimeOffset nextBall;
    int lastBall = -1;
    int score;
    int gems;
    long gold;

    public ChallengeEntry Entry => entry;

    public bool HasBegun { get; private set; }

    bool IsOpen => HasBegun && hall.Schedule.Now - begin < longest;

    public void Start()
    {
        if (!HasBegun)
        {
            (HasBegun, begin) = (true, hall.Schedule.Now);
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
            (lastBall, nextBall) = (ball.Id, hall.Schedule.Now + quickest);
            var added = Math.Clamp(ball.AddScore, 0, MostPoints);
            score += added;
            won = Earn(added * rates.Percent / 100);
        }
        send(new ScoreResultA { TotalScore = score, Gold = (int)won });
    }

    /// <summary>Always answered: the game shows a strike only then.</summary>
    public void Strike(ChallengeObjectType type)
    {
        var answer = new ObjectCrashA { ObjectType = type };
        if (IsOpen && hall.Schedule.Now >= nextStrikes.GetValueOrDefault(type) && IsThere(type))
        {
            nextStrikes[type] = hall.Schedule.Now + quickest;
            score += points.Object(ColliderOf(type));
            Pay(placed.GetValueOrDefault(type), answer);
            if (placed.Remove(type))
                toCome.Add(hall.Schedule.After(hall.Between(5, 10), () => send(new ObjectMake { NewObject = Place(type) })));
        }
        answer.TotalScore = score;
        send(answer);
    }

    public ChallengeReport End(GameResultQ? statistics)
    {
        foreach (var appointment in toCome)
            appointment.Dispose();
        return new(entry.Day, score, gold, gems, statistics);
    }

    /// <summary>Landmark and poles belong to the park.</summary>
    bool IsThere(ChallengeObjectType type) =>
        type is ChallengeObjectType.Statue or ChallengeObjectType.Pole || placed.ContainsKey(type);

    void Pay(ChallengeObject? thing, ObjectCrashA answer)
    {
        if (thing is null)
            return;
        answer.RewardType = thing.RewardType;
        answer.RewardCount = hall.Random.Next(thing.RewardMin, thing.RewardMax + 1);
        if (thing.RewardType == RewardType.Jewel)
            gems += answer.RewardCount;
        else if (thing.RewardType == RewardType.Gold)
            answer.RewardCount = (int)Earn(answer.RewardCount);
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

    static HittingColliderType ColliderOf(ChallengeObjectType type) => type switch
    {
        ChallengeObjectType.RandomBox => HittingColliderType.RandomBox,
        ChallengeObjectType.Scoreboard => HittingColliderType.Scoreboard,
        ChallengeObjectType.Clock => HittingColliderType.Clock,
        ChallengeObjectType.Statue => HittingColliderType.Symbol,
        ChallengeObjectType.Pole => HittingColliderType.Pole,
        _ => HittingColliderType.None,
    };
}

/// <summary>What the challenge pays.</summary>
/// <param name="Percent">Gold for a hundred points.</param>
/// <param name="Least">Gold in an object, at least.</param>
/// <param name="Most">And at most.</param>
public readonly record struct ChallengeGold(int Percent, int Least, int Most);
