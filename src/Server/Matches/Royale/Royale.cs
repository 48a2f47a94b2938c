using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A match of four players against each other. A player without points is out. The last remaining player wins, or the one with
/// the most points when the time is up.
/// </summary>
sealed class Royale(
    MatchServices services, IRoyaleResultService accounts, BaseballStadium park, IReadOnlyList<MatchParticipant> seats)
    : Match(services, MessageFactory.Of<Protocol>(), park, seats)
{
    /// <summary>The players who are out, in the order in which they were eliminated.</summary>
    readonly List<MatchParticipant> eliminated = [];

    /// <summary>The speed of each player's hardest hit. If two players have the same score, the harder hit decides.</summary>
    readonly Dictionary<MatchParticipant, float> hardestHits = [];

    /// <summary>The final ranks, or null during the match. Players who leave after the end don't change them.</summary>
    Dictionary<MatchParticipant, int>? finalRanks;

    bool hasScored;

    int MaxScore => 2 * Park.GoalScore;

    /// <summary>Returns the opponent with the most points, because the striker's game only shows effects on this one.</summary>
    public override MatchParticipant VictimOf(MatchParticipant striker) =>
        OthersThan(striker).Where(IsStanding).MaxBy(seat => seat.Score)
        ?? OthersThan(striker).First();

    /// <summary>Returns a player's final rank, or the current one during the match.</summary>
    public int RankOf(MatchParticipant seat) => finalRanks?[seat] ?? CalculateRank(seat);

    public override void Handle(MatchParticipant seat, IMessage message)
    {
        if (message is GameOutQ)
            HandleLeaving(seat);
        else
            base.Handle(seat, message);
    }

    public override void Show(MatchParticipant seat, IMessage action)
    {
        if (action is IHitMessage hit)
            hardestHits[seat] = Math.Max(hit.V, hardestHits.GetValueOrDefault(seat));
        base.Show(seat, action);
    }

    protected override void Announce(MatchParticipant seat)
    {
        seat.Send(new BattleKey { Id = Id, Key = Key });
        seat.Send(new BattleRoyaleStart
        {
            PitcherId = Pitcher.PitcherBasicId,
            BallPower = BallPower,
            PitcherDifficulty = Difficulty,
            PitchingBalls = Pitches,
            TotalGold = seat.EntranceFee.Purse.Gold,
            TotalFreeGold = seat.EntranceFee.Purse.FreeGold,
            GameTime = GameTime,
        });
    }

    protected override bool IsInPlay(MatchParticipant seat) => IsStanding(seat) && OthersThan(seat).Any(IsStanding);

    protected override void TransferPoints(MatchParticipant seat, int points)
    {
        if (points <= 0 || !IsStanding(seat))
            return;
        hasScored = true;
        var others = OthersThan(seat).Where(IsStanding).ToList();
        ChangeScores(scores => RoyaleScoring.Transfer(scores, IndexOf(seat), points, MaxScore, (giver, part) =>
            TwoPlayerScoring.ProtectPoints(Seats[giver].Batter.Passives, part, Services.Random, Seats[giver].UsedGuardSkills)));
        foreach (var loser in others.Where(other => other.Score == 0).OrderBy(other => hardestHits.GetValueOrDefault(other)))
            eliminated.Add(loser);
    }

    protected override void CancelFor(MatchParticipant seat)
    {
        seat.IsResultSaved = true;
        Services.SaveResult(() => accounts.Refund(seat.Suid, seat.EntranceFee));
    }

    protected override void OnLeft(MatchParticipant seat)
    {
        if (!IsFinished && seat.Score > 0 && !eliminated.Contains(seat))
        {
            eliminated.Add(seat);
            ChangeScores(
                scores => RoyaleScoring.DistributePoints(scores, IndexOf(seat), [.. Seats.Select(IsStanding)], MaxScore));
            ToAll(CreateScoreMessage());
        }
        base.OnLeft(seat);
    }

    protected override void OnGameEnd(MatchParticipant seat)
    {
        // Confirm the message at once. The end of the match is only announced when all players have finished.
        if (!IsFinished)
            seat.Send(new GameEndA { PlayerId = seat.PlayerId });
        base.OnGameEnd(seat);
    }

    protected override void OnFinished() => finalRanks = Seats.ToDictionary(static seat => seat, CalculateRank);

    protected override IMessage CreateEndMessage() => new GameEndAll();

    protected override Func<IMessage> CreateSaveRequest(MatchParticipant seat, IGameResultRequest? statistics)
    {
        var rank = IsFinished || eliminated.Contains(seat) ? RankOf(seat) : Seats.Count - eliminated.Count;
        var report = new RoyalePlayerResult
        {
            StadiumId = Park.StadiumId,
            Rank = rank,
            RatedResult = BattingSkillRating.OfRoyale(OthersThan(seat).Average(other => other.Level), rank),
            EntranceFee = seat.EntranceFee,
            Balls = seat.Balls.ToDictionary(),
            Statistics = statistics,
        };
        RankInfo[] ranks =
            [.. Seats.Select(each => new RankInfo { PlayerId = each.PlayerId, Rank = RankOf(each) }).OrderBy(row => row.Rank)];
        var isGoalless = !hasScored;
        Services.Log.LogInformation("Battle royale {Id}: player {PlayerId} has place {Rank}.", Id, seat.PlayerId, report.Rank);
        return () =>
        {
            var result = accounts.Settle(seat.Suid, report);
            (result.PlayerId, result.RankInfos, result.NotPlayDraw) = (seat.PlayerId, ranks, isGoalless);
            return result;
        };
    }

    int CalculateRank(MatchParticipant seat)
    {
        if (IsFinished && !hasScored)
            return Seats.Count; // if no player has scored, all of them share the last place
        var place = eliminated.IndexOf(seat);
        return place >= 0 ? Seats.Count - place : 1 + Seats.Count(other => IsStanding(other) && IsAhead(other, seat));
    }

    bool IsStanding(MatchParticipant seat) => seat.Score > 0 && !seat.HasLeft && !eliminated.Contains(seat);

    bool IsAhead(MatchParticipant other, MatchParticipant seat)
    {
        if (other.Score != seat.Score)
            return other.Score > seat.Score;
        var (others, own) = (hardestHits.GetValueOrDefault(other), hardestHits.GetValueOrDefault(seat));
        return others != own ? others > own : IndexOf(other) < IndexOf(seat);
    }

    int IndexOf(MatchParticipant seat) => Seats.TakeWhile(each => each != seat).Count();

    void ChangeScores(Action<int[]> change)
    {
        int[] scores = [.. Seats.Select(seat => seat.Score)];
        change(scores);
        for (var i = 0; i < scores.Length; i++)
            Seats[i].Score = scores[i];
    }
}
