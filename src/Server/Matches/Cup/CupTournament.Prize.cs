using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>The end of a cup, with its result and prize.</summary>
partial class CupTournament
{
    bool isOver;
    bool isDoubling;
    TournamentResult? result;
    DateTimeOffset videoEnds;
    DoubleRewardA? doubled;

    /// <summary>Pays the prize a second time after the player has watched a video. This is possible once per cup.</summary>
    public void DoublePrize()
    {
        if (doubled is not null)
            Connection?.Send(doubled);
        if (isDoubling || result is null || services.Scheduler.Now < videoEnds)
            return;
        isDoubling = true;
        var prize = result.WinningPrize;
        services.AccountQueue.Enqueue(
            () => accounts.DoublePrize(player.Suid, prize),
            answer => Connection?.Send(doubled = answer),
            failed: () => isDoubling = false);
    }

    void SendResult()
    {
        if (result is not null)
            Connection?.Send(result);
    }

    void End(TournamentStep step, WinLoseType outcome)
    {
        isOver = true;
        foreach (var other in botMatches)
            other.Stop();
        SendBracket();
        services.Log.LogInformation(
            "Cup in park {StadiumId} is over for player {PlayerId}: {End}.",
            park.StadiumId, player.Profile.PlayerId, $"{step}: {outcome}");
        var report = new CupResult(park.StadiumId, step, outcome, entrance);
        services.SaveResult(() => accounts.Settle(player.Suid, report), answer =>
        {
            (result, videoEnds) = (answer, services.Scheduler.Now + accounts.VideoLength);
            SendResult();
        });
    }
}
