using SwingvaleTournament;

public sealed partial class InterruptionTest
{
    /// <summary>Moments between two matches.</summary>
    public enum Interval
    {
        LeavingResult, RematchRequested, RematchAccepted, RematchLoading, RoundWon, LeavingForBracket, Bracket, NextRound, RoyaleRoom,
        RoyaleStarting,
    }

    [Station]
    void BetweenMatches(Interval interval)
    {
        EnterLobby();
        switch (interval)
        {
            case <= Interval.RematchLoading: FinishADuel(interval); break;
            case <= Interval.NextRound: WinARound(interval); break;
            default:
                Begin(GameMode.BattleRoyale);
                Player.Play(
                    () => Popup<BattleRoyaleMatchingPopupUI>() is { } room
                        && (interval == Interval.RoyaleRoom || room.State.Text == TextOf(SysMessageType.BattleRoyale_StartsNow)),
                    Timeout);
                break;
        }
        Player.Run(0.3f);
    }

    void FinishADuel(Interval interval)
    {
        Begin(GameMode.PVP);
        while (true)
        {
            BatUntil(static () => Popup<LobbyBattlePopupUI>() is { Result.BtnExit.ActiveInTree: true });
            Player.Run(Moment);
            var result = Popup<LobbyBattlePopupUI>()!.Result;
            Press(() => interval == Interval.LeavingResult ? result.BtnExit : result.BtnRematch);
            if (interval <= Interval.RematchRequested)
                return;
            Player.Play(() => !result.BtnExit.ActiveInTree || result.BtnNextOpponent.ActiveSelf, Timeout);
            if (!result.BtnNextOpponent.ActiveSelf)
                break;
            Press(() => result.BtnNextOpponent); // not every opponent wants a rematch
            Player.Play(static () => Popup<LobbyBattlePopupUI>() is null or { Result.BtnExit.ActiveInTree: false }, Timeout);
        }
        if (interval == Interval.RematchLoading)
            Player.Play(static () => Popup<LobbyBattlePopupUI>() is null, Timeout);
    }

    void WinARound(Interval interval)
    {
        Begin(GameMode.Tournament);
        Player.Play(static () => Play is { Playing: true }, Timeout);
        for (var strike = 1000; Popup<TournamentMatchingPopupUI>() is null; strike++)
        {
            Player.Run(FakeHomeRun.Pause);
            FakeHomeRun.Bat(MatchClients.Instance.TournamentClient, strike);
        }
        if (interval == Interval.LeavingForBracket)
            Player.Play(static () => Popup<TournamentMatchingPopupUI>() is null, Timeout);
        if (interval >= Interval.Bracket)
            Player.Play(static () => Popup<TournamentMatch>() is not null, Timeout);
        if (interval == Interval.NextRound)
            Player.Play(static () => Popup<TournamentMatchingPopupUI>() is not null, Timeout);
    }
}
