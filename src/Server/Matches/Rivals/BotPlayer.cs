using Swingvale;

namespace Server;

/// <summary>
/// A bot that takes the place of a human player in a match. Its accuracy varies from ball to ball, and its turns take about as
/// long as those of a person.
/// </summary>
sealed class BotPlayer
{
    const double Countdown = 2; // minimum time before a bot's first turn, in seconds
    const double WindUp = 0.9; // time until the pitcher releases the ball, in seconds
    const double Contact = 0.08; // time from the start of the swing to the hit, in seconds
    const double MinJudgement = 1.2; // minimum time from a hit until its points count, in seconds
    const double FoulJudgement = 0.7; // time from a foul until it is announced, in seconds

    const int Cheer = 0, Wink = 1, Cross = 2, Tears = 3;

    readonly MatchServices services;
    readonly Match match;
    readonly BotBatter batter;
    readonly BotAccuracyVariation accuracy;
    IDisposable? turns;
    IDisposable? emoticon;

    public BotPlayer(Match match, MatchParticipant seat)
    {
        (services, this.match, Seat) = (match.Services, match, seat);
        batter = new(services, services.Random, match.Park, seat.Batter, match.Pitcher, match.PowerAgainst(seat));
        accuracy = new(seat.Level, services.Random);
    }

    public MatchParticipant Seat { get; }

    /// <summary>How many levels better than its own skill the bot played on average. Negative if worse.</summary>
    public float Effort => accuracy.Effort;

    /// <summary>How many points the bot is ahead of the human players' average.</summary>
    int Lead => Seat.Score - (int)match.Seats.Where(static seat => !seat.IsBot).Average(static seat => seat.Score);

    /// <summary>Average time from the start of a match to the first turn of a bot, in seconds.</summary>
    public static double StartTime => Countdown + 0.5;

    /// <summary>Returns the average length of a turn with this ball, in seconds.</summary>
    public static double GetTurnLength(in BotBattingResult ball) => 0.5 + WindUp + ball.SwingTime + Contact
        + (ball.IsHit ? TimeToCount(ball) + TimeToRead(ball) : 1);

    /// <summary>Returns the time from the hit until its points count, in seconds.</summary>
    static double TimeToCount(in BotBattingResult ball) =>
        ball.IsFoul ? FoulJudgement : Math.Max(MinJudgement, ball.FlightTime);

    static double TimeToRead(in BotBattingResult ball) => ball.IsFoul ? 0.5 : 1.6;

    public void Play()
    {
        batter.Reset();
        accuracy.Reset();
        turns = services.Scheduler.StartCoroutine(PlayTurns());
    }

    public void Stop()
    {
        turns?.Dispose();
        emoticon?.Dispose();
    }

    /// <summary>Returns the emoticon with which a bot answers a player's emoticon, or null for no answer.</summary>
    public static int? DrawAnswer(Random random) => random.NextDouble() >= 0.6 ? null : random.Next(2) == 0 ? Cheer : Wink;

    public void AnswerEmoticon()
    {
        if (DrawAnswer(services.Random) is { } emoticon)
            Show(emoticon);
    }

    /// <summary>Sometimes sends an emoticon after a human player's hit.</summary>
    public void ReactToHit(int resultType)
    {
        var isSpecial = resultType >= (int)EnemyScreenType.CyclingHR;
        if (isSpecial || (resultType == (int)EnemyScreenType.Homerun && services.Random.NextDouble() < 0.12))
            Show(Seat.Score < match.Park.GoalScore / 2 ? Tears : Cross);
    }

    IEnumerator<TimeSpan> PlayTurns()
    {
        yield return services.RandomDelay(Countdown, Countdown + 1);
        while (match.CanStartTurn(Seat))
        {
            match.StartTurn(Seat, ballItem: 0);
            yield return services.RandomDelay(0.3, 0.7);

            var isBehind = BatterSkills.IsFarBehind(Seat.Score, match.Park.GoalScore, services.Tables.GameModifier);
            var ball = batter.SimulateBall(accuracy.Next(Lead, match.RemainTime.TotalSeconds), Seat.StartTurn(), isBehind);
            match.Show(Seat, Pitch(ball));
            Seat.Pitch(BallItem.Plain); // also ends the effect of an opponent's skill, which lasts for one pitch
            yield return TimeSpan.FromSeconds(WindUp + ball.SwingTime);
            if (ball.HasSwung)
                match.Show(Seat, match.CreateMessage<IHittingStartNotification>(Seat));
            yield return TimeSpan.FromSeconds(Contact);

            if (!ball.IsHit)
            {
                if (match.Messages.Has<IHitRatingNotification>())
                    match.Show(Seat, Miss());
                yield return services.RandomDelay(0.8, 1.2);
            }
            else
            {
                match.Show(Seat, Hit(ball));
                yield return TimeSpan.FromSeconds(TimeToCount(ball));
                match.HandleBotHit(Seat, ball.Strikes);
                match.Score(Seat, ball.Points, ball.ResultType, batter.Cycling);
                if (ball.ResultType >= (int)EnemyScreenType.CyclingHR || services.Random.NextDouble() < ball.Points / 8000.0)
                    Show(services.Random.Next(3) == 0 ? Wink : Cheer);
                yield return services.RandomDelay(TimeToRead(ball) - 0.2, TimeToRead(ball) + 0.2);
            }
            match.EndTurn(Seat);
        }
    }

    /// <summary>Sends an emoticon after a short delay, as a person would need some time to react.</summary>
    void Show(int id)
    {
        emoticon?.Dispose();
        emoticon = services.Scheduler.After(services.RandomDelay(0.7, 1.8), () =>
        {
            if (!Seat.HasLeft && Seat.EmoticonCooldown.TryStart(services.Scheduler.Now))
                match.ShowEmoticon(Seat, id);
        });
    }

    IPitchingStartNotification Pitch(in BotBattingResult ball)
    {
        var pitch = match.CreateMessage<IPitchingStartNotification>(Seat);
        pitch.BallType = ball.Pitch.PitchingBallId;
        pitch.BallSpeed = ball.Speed;
        pitch.StrikeZoneId = ball.Cell;
        pitch.EffectEnumIds = [.. ball.EffectEnumIds];
        return pitch;
    }

    IHitRatingNotification Miss()
    {
        var judge = match.CreateMessage<IHitRatingNotification>(Seat);
        judge.HitJudge = (int)HitSpot.Miss;
        return judge;
    }

    IBattedBallNotification Hit(in BotBattingResult ball)
    {
        var hit = match.CreateMessage<IBattedBallNotification>(Seat);
        (hit.X, hit.Y, hit.V, hit.HitSpot) = (ball.AngleX, ball.AngleY, ball.LaunchSpeed, (int)ball.Spot);
        return hit;
    }
}
