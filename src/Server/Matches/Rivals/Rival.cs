using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>
/// Plays a duel for somebody who isn't there. Pitches, swings and flights come from the rules of play, so this player errs,
/// fouls and shines as people do; the other one sees it all at a person's pace.
/// </summary>
sealed class Rival
{
    // What a player's own game takes for the parts of a turn, in seconds.
    const double Countdown = 4.5;
    const double WindUp = 0.9;
    const double StepLength = 0.02;
    const double Contact = 0.08;
    const double LeastJudgement = 2;

    const int Cheer = 0, Wink = 1, Cross = 2, Tears = 3;

    readonly DuelHall hall;
    readonly Duel duel;
    readonly RivalBat bat;
    IDisposable? turns;
    IDisposable? emoticon;

    public Rival(DuelHall hall, Duel duel, DuelSeat seat, PitcherBasic pitcher, int ballPower)
    {
        (this.hall, this.duel, Seat) = (hall, duel, seat);
        bat = new(hall, seat.Batter, pitcher, ballPower, seat.Profile.Trophy);
    }

    public DuelSeat Seat { get; }

    public void Play()
    {
        bat.Reset();
        turns = hall.Schedule.Tell(PlayTurns());
    }

    public void Rest()
    {
        turns?.Dispose();
        emoticon?.Dispose();
    }

    /// <summary>Most rivals like another game.</summary>
    public void AnswerRematch() => hall.Schedule.After(hall.Between(1, 2.5), () =>
    {
        if (hall.Random.NextDouble() < 0.85)
            duel.Handle(Seat, new GameRetryQ());
        else
            duel.Leave(Seat);
    });

    /// <summary>A greeting is often returned.</summary>
    public void AnswerEmoticon()
    {
        if (hall.Random.NextDouble() < 0.6)
            Show(hall.Random.Next(2) == 0 ? Cheer : Wink);
    }

    /// <summary>The other one has scored.</summary>
    public void Watch(int resultType)
    {
        var isSpecial = resultType >= (int)EnemyScreenType.CyclingHR;
        if (isSpecial || (resultType == (int)EnemyScreenType.Homerun && hall.Random.NextDouble() < 0.12))
            Show(Seat.Score < duel.GoalScore / 2 ? Tears : Cross);
    }

    IEnumerator<TimeSpan> PlayTurns()
    {
        yield return hall.Between(Countdown, Countdown + 1);
        while (duel.GoesOn)
        {
            duel.StartTurn(Seat, ballItem: 0);
            yield return hall.Between(1, 1.4);

            var ball = bat.Choose();
            duel.ToAll(new PitchingStartA
            {
                BallType = ball.Pitch.PitchingBallId,
                BallSpeed = ball.Speed,
                StrikeZoneId = ball.Cell,
                EffectEnumIds = [],
            });
            yield return TimeSpan.FromSeconds(WindUp + ball.SwingTime);
            if (ball.Swings)
                duel.ToAll(new HittingStartA());
            yield return TimeSpan.FromSeconds(Contact);

            if (!ball.IsHit)
            {
                duel.ToAll(new HitJudgeA { HitJudge = (int)HitSpot.Miss });
                yield return hall.Between(0.8, 1.2);
            }
            else
            {
                duel.ToAll(ball.Launch);
                yield return TimeSpan.FromSeconds(Math.Max(LeastJudgement, ball.FlightSteps * StepLength));
                duel.Score(Seat, ball.Points, ball.ResultType, bat.Cycling);
                if (ball.ResultType >= (int)EnemyScreenType.CyclingHR || hall.Random.NextDouble() < ball.Points / 8000.0)
                    Show(hall.Random.Next(3) == 0 ? Wink : Cheer);
                yield return hall.Between(1.4, 1.8);
            }
            duel.EndTurn(Seat);
        }
    }

    /// <summary>After the moment that it takes a person to press the button.</summary>
    void Show(int id)
    {
        emoticon?.Dispose();
        emoticon = hall.Schedule.After(hall.Between(0.7, 1.8),
            () => duel.ToAll(new EmoticonA { PlayerId = Seat.PlayerId, EmoticonId = id }));
    }
}
