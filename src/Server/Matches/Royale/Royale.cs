using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A match of four, each against all. Whoever has no points left is out; the last one, or the one with the most, wins.
/// </summary>
sealed class Royale(MatchHall hall, IRoyaleAccounts accounts, BaseballStadium park, IReadOnlyList<MatchSeat> seats)
    : Match(hall, Vocabulary.Of<Protocol>(), park, seats)
{
    /// <summary>Those who are out, the first of them first.</summary>
    readonly List<MatchSeat> outs = [];

    /// <summary>The hardest hit of each player parts those who have the same score.</summary>
    readonly Dictionary<MatchSeat, float> hardest = [];

    /// <summary>As the match ended: players who leave after it change nobody's place.</summary>
    Dictionary<MatchSeat, int>? places;

    bool hasScored;

    int Most => 2 * Park.GoalScore;

    /// <summary>The leader of the others. Games turn their view to the same one.</summary>
    public override MatchSeat VictimOf(MatchSeat striker) => OthersThan(striker).Where(IsStanding).MaxBy(seat => seat.Score)
        ?? OthersThan(striker).First();

    /// <summary>The place at the end of the match, or of the player's part in it.</summary>
    public int RankOf(MatchSeat seat) => places?[seat] ?? PlaceOf(seat);

    public override void Handle(MatchSeat seat, IMessage message)
    {
        if (message is GameOutQ)
            TakeFarewell(seat);
        else
            base.Handle(seat, message);
    }

    public override void Show(MatchSeat seat, IMessage deed)
    {
        if (deed is IHit hit)
            hardest[seat] = Math.Max(hit.V, hardest.GetValueOrDefault(seat));
        base.Show(seat, deed);
    }

    protected override void Announce(MatchSeat seat)
    {
        seat.Send(new BattleKey { Id = Id, Key = Key });
        seat.Send(new BattleRoyaleStart
        {
            PitcherId = Pitcher.PitcherBasicId,
            BallPower = BallPower,
            PitcherDifficulty = Difficulty,
            PitchingBalls = Pitches,
            TotalGold = seat.Entrance.Purse.Gold,
            TotalFreeGold = seat.Entrance.Purse.FreeGold,
            GameTime = GameTime,
        });
    }

    protected override bool IsIn(MatchSeat seat) => IsStanding(seat) && OthersThan(seat).Any(IsStanding);

    protected override void Award(MatchSeat seat, int points)
    {
        if (points <= 0 || !IsStanding(seat))
            return;
        hasScored = true;
        var others = OthersThan(seat).Where(IsStanding).ToList();
        ChangeScores(scores => RoyalePoints.Take(scores, IndexOf(seat), points, Most, (giver, part) =>
            TugOfWar.Guard(Seats[giver].Batter.Passives, part, Hall.Random, Seats[giver].Guards)));
        foreach (var fallen in others.Where(other => other.Score == 0).OrderBy(other => hardest.GetValueOrDefault(other)))
            outs.Add(fallen);
    }

    protected override void Excuse(MatchSeat seat)
    {
        seat.IsBooked = true;
        Hall.Book(() => accounts.Refund(seat.Suid, seat.Entrance));
    }

    protected override void OnLeft(MatchSeat seat)
    {
        if (!IsFinished && seat.Score > 0 && !outs.Contains(seat))
        {
            outs.Add(seat);
            ChangeScores(scores => RoyalePoints.Leave(scores, IndexOf(seat), [.. Seats.Select(IsStanding)], Most));
            ToAll(Standing());
        }
        base.OnLeft(seat);
    }

    protected override void OnGameEnd(MatchSeat seat)
    {
        if (!IsFinished)
            seat.Send(new GameEndA { PlayerId = seat.PlayerId }); // the others may play on for a while
        base.OnGameEnd(seat);
    }

    protected override void OnFinished() => places = Seats.ToDictionary(static seat => seat, PlaceOf);

    protected override IMessage Ending() => new GameEndAll();

    protected override Func<IMessage> Book(MatchSeat seat, IGameResultQ? statistics)
    {
        var rank = IsFinished || outs.Contains(seat) ? RankOf(seat) : Seats.Count - outs.Count;
        var report = new RoyaleReport
        {
            StadiumId = Park.StadiumId,
            Rank = rank,
            Verdict = Verdict.OfRoyale(OthersThan(seat).Average(other => other.Level), rank),
            Entrance = seat.Entrance,
            Balls = seat.Balls.ToDictionary(),
            Statistics = statistics,
        };
        RankInfo[] ranks =
            [.. Seats.Select(each => new RankInfo { PlayerId = each.PlayerId, Rank = RankOf(each) }).OrderBy(row => row.Rank)];
        var isGoalless = !hasScored;
        return () =>
        {
            var result = accounts.Settle(seat.Suid, report);
            (result.PlayerId, result.RankInfos, result.NotPlayDraw) = (seat.PlayerId, ranks, isGoalless);
            Hall.Log.LogInformation("Battle royale {Id}: player {PlayerId} has place {Rank}.", Id, seat.PlayerId, report.Rank);
            return result;
        };
    }

    int PlaceOf(MatchSeat seat)
    {
        if (IsFinished && !hasScored)
            return Seats.Count; // nobody wins what nobody has played for
        var place = outs.IndexOf(seat);
        return place >= 0 ? Seats.Count - place : 1 + Seats.Count(other => IsStanding(other) && IsAhead(other, seat));
    }

    bool IsStanding(MatchSeat seat) => seat.Score > 0 && !seat.HasLeft && !outs.Contains(seat);

    bool IsAhead(MatchSeat other, MatchSeat seat)
    {
        if (other.Score != seat.Score)
            return other.Score > seat.Score;
        var (others, own) = (hardest.GetValueOrDefault(other), hardest.GetValueOrDefault(seat));
        return others != own ? others > own : IndexOf(other) < IndexOf(seat);
    }

    int IndexOf(MatchSeat seat) => Seats.TakeWhile(each => each != seat).Count();

    void ChangeScores(Action<int[]> change)
    {
        int[] scores = [.. Seats.Select(seat => seat.Score)];
        change(scores);
        for (var i = 0; i < scores.Length; i++)
            Seats[i].Score = scores[i];
    }
}
