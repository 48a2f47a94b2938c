using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>The steps of one game, from loading to the result and the next game.</summary>
partial class Duel
{
    void OnLoadingEnd(DuelSeat seat)
    {
        var isNews = Reach(seat, DuelStage.Loaded);
        if (isNews)
            ToAll(new LoadingEndA { PlayerId = seat.PlayerId });
        TellWhenAll(DuelStage.Loaded, isNews ? null : seat, new LoadingEndAll());
    }

    void OnGameStart(DuelSeat seat)
    {
        var isNews = Reach(seat, DuelStage.Ready);
        ToAll(new GameStartA { PlayerId = seat.PlayerId });
        if (rival is not null)
            ToAll(new GameStartA { PlayerId = rival.Seat.PlayerId, BotCheck = true });
        if (!isPlaying && !isFinished && HaveAll(DuelStage.Ready))
            StartGame();
        TellWhenAll(DuelStage.Ready, isNews ? null : seat, new GameStartAll { SkillObjects = objects.Placed });
    }

    void StartGame()
    {
        games++;
        (isPlaying, isFinished) = (true, false);
        deadline?.Dispose();
        endsAt = hall.Schedule.Now + gameTime;
        deadline = hall.Schedule.After(gameTime + lastTurn, Finish);
        objects.PlaceAll();
        rival?.Play();
    }

    void OnGameEnd(DuelSeat seat)
    {
        if (isFinished)
        {
            seat.Send(new GameEndAll { WinnerId = winner });
            return;
        }
        Reach(seat, DuelStage.Ended);
        if (isPlaying && HaveAll(DuelStage.Ended))
            Finish();
    }

    void Finish()
    {
        if (isFinished)
            return;
        deadline?.Dispose();
        rival?.Rest();
        objects.Clear();
        (isPlaying, isFinished) = (false, true);
        winner = Winner();
        ToAll(new GameEndAll { WinnerId = winner });
    }

    /// <summary>Who leaves has lost; else the higher score wins.</summary>
    long Winner()
    {
        var (first, second) = (seats[0], seats[1]);
        if (first.HasLeft != second.HasLeft)
            return first.HasLeft ? second.PlayerId : first.PlayerId;
        return first.Score == second.Score ? NoWinner : first.Score > second.Score ? first.PlayerId : second.PlayerId;
    }

    void OnGameResult(DuelSeat seat, GameResultQ statistics)
    {
        if (!isFinished)
            return;
        Settle(seat, statistics);
        seat.Send(seat.Result!);
        var other = OpponentOf(seat);
        seat.Send(new GameResultA
        {
            PlayerId = other.PlayerId,
            Stadiums = [new StadiumData { StadiumId = park.StadiumId, Trophy = seat.Result!.OpponentTotalTrophy }],
            OpenedStadiums = [],
            Achievements = [],
        });
    }

    /// <summary>Books the game on the account, once.</summary>
    void Settle(DuelSeat seat, GameResultQ? statistics)
    {
        if (seat.IsRival || seat.Result is not null)
            return;
        var other = OpponentOf(seat);
        var result = hall.Ledger.Settle(seat.Suid, new()
        {
            StadiumId = park.StadiumId,
            Outcome = OutcomeOf(seat),
            Score = seat.Score,
            OpponentScore = other.Score,
            Trophies = TrophiesOf(seat),
            IsRematch = games > 1,
            Balls = seat.Balls,
            Statistics = statistics,
        });
        result.PlayerId = seat.PlayerId;
        result.OpponentEarnedTrophy = Math.Max(TrophiesOf(other), -other.Profile.Trophy);
        result.OpponentTotalTrophy = other.Profile.Trophy + result.OpponentEarnedTrophy;
        seat.Result = result;
        hall.Log.LogInformation(
            "Duel {Id}: player {PlayerId} has {Outcome} with {Score} to {OpponentScore}.",
            Id, seat.PlayerId, OutcomeOf(seat), seat.Score, other.Score);
    }

    DuelOutcome OutcomeOf(DuelSeat seat) => !isFinished ? (OpponentOf(seat).HasLeft ? DuelOutcome.Won : DuelOutcome.Lost)
        : winner == seat.PlayerId ? DuelOutcome.Won
        : winner == NoWinner ? DuelOutcome.Draw
        : DuelOutcome.Lost;

    int TrophiesOf(DuelSeat seat) => OutcomeOf(seat) switch
    {
        DuelOutcome.Won => park.WinTrophy,
        DuelOutcome.Lost => -park.DefeatTrophy,
        _ => 0,
    };

    /// <summary>Who asks also pays; the fee goes back if the other one leaves instead.</summary>
    void AskForRematch(DuelSeat seat)
    {
        var other = OpponentOf(seat);
        if (!isFinished || seat.WantsRematch || other.HasLeft || games >= MostGames)
            return;
        Settle(seat, statistics: null);
        if (!seat.IsRival && hall.Ledger.PayEntrance(seat.Suid, park.StadiumId) is null)
        {
            Leave(seat);
            return;
        }
        seat.WantsRematch = true;
        ToAll(new GameRetryA { PlayerId = seat.PlayerId });
        if (other.WantsRematch)
            PlayAgain();
        else if (other == rival?.Seat)
            rival.AnswerRematch();
    }

    void PlayAgain()
    {
        foreach (var seat in seats)
            seat.StartGame(GoalScore);
        isFinished = false;
        ToAll(new GameRetryAll());
        LimitLoading();
    }

    bool HaveAll(DuelStage stage) => seats.All(seat => seat.HasReached(stage));

    /// <returns>Whether the player was not there before.</returns>
    static bool Reach(DuelSeat seat, DuelStage stage)
    {
        if (seat.Stage >= stage)
            return false;
        seat.Stage = stage;
        return true;
    }

    /// <param name="asking">Somebody who only missed the answer, so that nobody else hears it again.</param>
    void TellWhenAll(DuelStage stage, DuelSeat? asking, Protocol message)
    {
        if (!HaveAll(stage))
            return;
        if (asking is null)
            ToAll(message);
        else
            asking.Send(message);
    }
}
