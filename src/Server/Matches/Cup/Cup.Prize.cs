using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>The end of a cup, with its result and prize.</summary>
partial class Cup
{
    bool isOver;
    bool isDoubling;
    TournamentResult? result;
    DateTimeOffset filmEnds;
    DoubleRewardA? doubled;

    /// <summary>Pays the prize a second time for watching a video. This is possible once.</summary>
    public void Double()
    {
        if (doubled is not null)
            Line?.Send(doubled);
        if (isDoubling || result is null || hall.Scheduler.Now < filmEnds)
            return;
        isDoubling = true;
        var prize = result.WinningPrize;
        hall.AccountQueue.Ask(
            () => accounts.Double(player.Suid, prize),
            answer => Line?.Send(doubled = answer),
            failed: () => isDoubling = false);
    }

    void TellResult()
    {
        if (result is not null)
            Line?.Send(result);
    }

    void End(TournamentStep step, WinLoseType outcome)
    {
        isOver = true;
        foreach (var other in others)
            other.Stop();
        Tell();
        hall.Log.LogInformation(
            "Cup in park {StadiumId} is over for player {PlayerId}: {End}.",
            park.StadiumId, player.Profile.PlayerId, $"{step}: {outcome}");
        var report = new CupReport(park.StadiumId, step, outcome, entrance);
        hall.SaveResult(() => accounts.Settle(player.Suid, report), answer =>
        {
            (result, filmEnds) = (answer, hall.Scheduler.Now + accounts.VideoLength);
            TellResult();
        });
    }
}
