/*
 * Stops the game in the transitions between two matches: after a duel, after a tournament round or
 * before a battle royale. BetweenMatches enters the lobby and chooses one of three ways by the
 * position of the requested moment in BreakBetweenMatches. FinishADuel and WinARound then play on,
 * returning early or adding waits depending on how late that moment is.
 */
using SwingvaleTournament;

public sealed partial class InterruptionTest
{
    /// <summary>
    /// The order matters, because the values are compared with &lt;= and &gt;=. Values up to
    /// RematchLoading belong to duels, those up to NextRound to tournaments, and the rest to battle
    /// royale. A new value must be inserted at its place in time.
    /// </summary>
    public enum BreakBetweenMatches
    {
        LeavingResult, RematchRequested, RematchAccepted, RematchLoading, RoundWon, LeavingForBracket, Bracket, NextRound,
        RoyaleRoom,
        RoyaleStarting,
    }

    [SetupStep]
    void BetweenMatches(BreakBetweenMatches interval)
    {
        EnterLobby();
        switch (interval)
        {
            case <= BreakBetweenMatches.RematchLoading: FinishADuel(interval); break;
            case <= BreakBetweenMatches.NextRound: WinARound(interval); break;
            default:
                Begin(GameMode.BattleRoyale);
                // The room's popup is enough for RoyaleRoom, while RoyaleStarting also waits until
                // its text announces the start.
                Player.Play(
                    () => Popup<BattleRoyaleMatchingPopupUI>() is { } room
                        && (interval == BreakBetweenMatches.RoyaleRoom || room.State.Text == TextOf(
                            SysMessageType.BattleRoyale_StartsNow)),
                    Timeout);
                break;
        }
        Player.Run(0.3f);
    }

    void FinishADuel(BreakBetweenMatches interval)
    {
        Begin(GameMode.PVP);
        // Repeats whole duels until an opponent accepts a rematch, unless the requested moment
        // comes before the answer.
        while (true)
        {
            BatUntil(static () => Popup<LobbyBattlePopupUI>() is { Result.BtnExit.IsActiveInTree: true });
            Player.Run(Moment);
            var result = Popup<LobbyBattlePopupUI>()!.Result;
            Press(() => interval == BreakBetweenMatches.LeavingResult ? result.BtnExit : result.BtnRematch);
            if (interval <= BreakBetweenMatches.RematchRequested)
                return;
            // Either a hidden exit button or a visible button for the next opponent ends the wait.
            // Only the second means that the rematch was declined.
            Player.Play(() => !result.BtnExit.IsActiveInTree || result.NextOpponentButton.IsActiveSelf, Timeout);
            if (!result.NextOpponentButton.IsActiveSelf)
                break;
            Press(() => result.NextOpponentButton); // this opponent doesn't want a rematch
            // The old result must disappear first, or BatUntil would take its exit button for the
            // end of the next duel.
            Player.Play(static () => Popup<LobbyBattlePopupUI>() is null or { Result.BtnExit.IsActiveInTree: false }, Timeout);
        }
        if (interval == BreakBetweenMatches.RematchLoading)
            Player.Play(static () => Popup<LobbyBattlePopupUI>() is null, Timeout);
    }

    void WinARound(BreakBetweenMatches interval)
    {
        Begin(GameMode.Tournament);
        Player.Play(static () => Play is { Playing: true }, Timeout);
        // Bats with a new number each time, 1000, 1001 and so on, until the matching popup shows
        // that the round is over. RoundWon needs no further wait.
        for (var strike = 1000; Popup<TournamentMatchingPopupUI>() is null; strike++)
        {
            Player.Run(SimulatedHomeRun.Pause);
            SimulatedHomeRun.Bat(MatchServerConnections.Instance.TournamentClient, strike);
        }
        if (interval == BreakBetweenMatches.LeavingForBracket)
            Player.Play(static () => Popup<TournamentMatchingPopupUI>() is null, Timeout);
        // NextRound also waits for the bracket here. Otherwise the matching popup of the finished
        // round could be mistaken for that of the next one.
        if (interval >= BreakBetweenMatches.Bracket)
            Player.Play(static () => Popup<TournamentMatch>() is not null, Timeout);
        if (interval == BreakBetweenMatches.NextRound)
            Player.Play(static () => Popup<TournamentMatchingPopupUI>() is not null, Timeout);
    }
}
