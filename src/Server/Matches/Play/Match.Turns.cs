using Microsoft.Extensions.Logging;
using Swingvale;

namespace Server;

/// <summary>The turns and scores of all players.</summary>
partial class Match
{
    const int FieldAreas = 3;

    public void StartTurn(MatchParticipant seat, int ballItem)
    {
        var turn = CreateMessage<ITurnStartNotification>(seat);
        turn.SkillId = seat.StartTurn();
        turn.ConsumableBallBasicId = seat.GetAvailableBall(ballItem);
        ToAll(turn);
    }

    public void EndTurn(MatchParticipant seat)
    {
        var turn = CreateMessage<ITurnEndNotification>(seat);
        turn.IsContinue = CanStartTurn(seat);
        turn.RemainTime = RemainTime;
        ToAll(turn);
    }

    public void Score(MatchParticipant seat, int points, int resultType, IReadOnlyList<bool> cycling)
    {
        TransferPoints(seat, points);
        SendScore(seat, resultType, cycling);
        foreach (var each in Seats)
            each.UsedGuardSkills.Clear();
        if (IsPlaying && !Seats.Any(IsInPlay))
            Finish();
    }

    /// <summary>Handles a bot's hit on an object that contains a skill.</summary>
    public void HandleBotHit(MatchParticipant striker, SkillObjectType type) =>
        objects.HandleHit(striker, thing => thing.Type == type);

    public virtual void Show(MatchParticipant seat, IMessage action)
    {
        foreach (var other in OthersThan(seat))
            other.Send(action);
    }

    public void ShowEmoticon(MatchParticipant seat, int emoticon)
    {
        var message = CreateMessage<IEmoticonNotification>(seat);
        message.EmoticonId = emoticon;
        ToAll(message);
    }

    void HandlePlay(MatchParticipant seat, IMessage message)
    {
        switch (message)
        {
            case ITurnStartRequest turn: StartTurn(seat, turn.ConsumableBallBasicId); break;
            case ITurnEndRequest: EndTurn(seat); break;
            case IScoreReport score: OnScore(seat, score); break;
            case ISkillObjectHitReport crash: objects.HandleHit(seat, thing => thing.ObjectId == crash.ObjectId); break;
            default: Forward(seat, message); break;
        }
    }

    void Forward(MatchParticipant seat, IMessage message)
    {
        if (message is IPitchingStartReport pitch)
        {
            pitch.ConsumableBallBasicId = seat.GetAvailableBall(pitch.ConsumableBallBasicId);
            seat.Pitch(pitch.ConsumableBallBasicId);
            seat.Validator.Pitch(pitch);
        }
        if (message is IBattedBallReport hit)
        {
            hit.ConsumableBallBasicId = seat.ThrownBall;
            seat.Validator.Hit(hit);
        }
        if (message is IHitRatingReport)
            seat.Validator.Miss();
        if (PlayerActionRelay.Of(this, seat, message) is { } relayed)
            Show(seat, relayed);
    }

    void OnScore(MatchParticipant seat, IScoreReport ball)
    {
        if (!HasValidChecksum(ball))
            return; // without a response, the player's game repeats the message
        var cycling = (ball.CyclingDirections ?? []).Take(FieldAreas).ToList();
        if (!seat.TryAcceptScore(ball.Id))
        {
            SendScore(seat, ball.ResultType, cycling, onlyTo: seat);
            return;
        }
        var points = seat.Validator.EndBall(Services.Scheduler.Now, ball);
        if (points < ball.AddScore)
        {
            Services.Log.LogInformation(
                MatchServices.SuspiciousScore,
                "Player {PlayerId} reported {Reported} points of type {Kind} for a ball worth at most {Points}: {Hit}.",
                seat.PlayerId, ball.AddScore, ball.ResultType, points, seat.Validator);
        }

        Score(seat, points, ball.ResultType, cycling);
        foreach (var bot in bots)
            bot.ReactToHit(ball.ResultType);
    }

    /// <summary>Returns whether a reported score has the right checksum. Always true for protocols without checksums.</summary>
    protected virtual bool HasValidChecksum(IScoreReport ball) =>
        ball.SecureScore == ScoreResult.ComputeChecksum(ball.AddScore, ball.AddCoin, ball.ResultType, ball.Id);

    /// <summary>Sends the current scores after a player's ball.</summary>
    /// <param name="onlyTo">The only recipient, who may have missed this message. If null, all players get it.</param>
    void SendScore(MatchParticipant seat, int resultType, IReadOnlyList<bool> cycling, MatchParticipant? onlyTo = null)
    {
        var message = CreateScoreMessage();
        message.PlayerId = seat.PlayerId;
        message.ResultType = resultType;
        message.CyclingDirections = [.. cycling];
        if (onlyTo is null)
            ToAll(message);
        else
            onlyTo.Send(message);
    }

    /// <summary>Creates a message with the current scores of all players.</summary>
    protected IScoreNotification CreateScoreMessage()
    {
        var message = Messages.Create<IScoreNotification>();
        message.UserScores = [.. Seats.Select(each => each.ToScore())];
        return message;
    }

    void OnEmoticon(MatchParticipant seat, int emoticon)
    {
        if (!Emoticons.Exists(emoticon) || !seat.EmoticonCooldown.TryStart(Services.Scheduler.Now))
            return;
        ShowEmoticon(seat, emoticon);
        if (bots.Count > 0)
            bots[Services.Random.Next(bots.Count)].AnswerEmoticon();
    }
}
