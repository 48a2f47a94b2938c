using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>The turns of both players, and what their balls bring.</summary>
partial class Duel
{
    const int BasicBall = 300001;
    const int Emoticons = 4;

    /// <summary>No ball can bring more: a longer row of home runs than a duel has time for.</summary>
    const int MostPoints = 8_000;

    public void StartTurn(DuelSeat seat, int ballItem)
    {
        ToAll(new TurnStartA
        {
            PlayerId = seat.PlayerId,
            SkillId = seat.InstantSkill,
            ConsumableBallBasicId = ballItem > 0 ? ballItem : BasicBall,
        });
        seat.InstantSkill = 0;
    }

    public void EndTurn(DuelSeat seat) =>
        ToAll(new TurnEndA { PlayerId = seat.PlayerId, IsContinue = GoesOn, RemainTime = RemainTime });

    public void Score(DuelSeat seat, int points, int resultType, IReadOnlyList<bool> cycling)
    {
        var other = OpponentOf(seat);
        other.Guards.Clear();
        if (points > 0)
            points = TugOfWar.Guard(other.Batter.Passives, points, hall.Random, other.Guards);
        (seat.Score, other.Score) = TugOfWar.Pull(seat.Score, other.Score, points);
        TellScore(seat, resultType, cycling);
        other.Guards.Clear();
    }

    void OnScore(DuelSeat seat, ScoreResultQ ball)
    {
        if (ball.SecureScore != ScoreResult.Seal(ball.AddScore, ball.AddCoin, ball.ResultType, ball.Id))
            return; // damaged on its way; the player sends it again
        var cycling = ball.CyclingDirections ?? [];
        if (!seat.TakeScore(ball.Id))
        {
            TellScore(seat, ball.ResultType, cycling, onlyTo: seat);
            return;
        }
        Score(seat, Math.Min(ball.AddScore, MostPoints), ball.ResultType, cycling);
        rival?.Watch(ball.ResultType);
    }

    /// <param name="onlyTo">Somebody who missed the answer.</param>
    void TellScore(DuelSeat seat, int resultType, IReadOnlyList<bool> cycling, DuelSeat? onlyTo = null)
    {
        var message = new ScoreResultA
        {
            PlayerId = seat.PlayerId,
            UserScores = [.. seats.Select(each => each.ToScore())],
            ResultType = resultType,
            CyclingDirections = [.. cycling],
        };
        if (onlyTo is null)
            ToAll(message);
        else
            onlyTo.Send(message);
    }

    void OnEmoticon(DuelSeat seat, int emoticon)
    {
        if (emoticon is < 0 or >= Emoticons)
            return;
        ToAll(new EmoticonA { PlayerId = seat.PlayerId, EmoticonId = emoticon });
        rival?.AnswerEmoticon();
    }
}
