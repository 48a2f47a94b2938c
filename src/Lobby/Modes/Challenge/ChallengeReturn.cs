using Engine;

/// <summary>Leads from a run back to the day's challenge, which then shows what it has brought.</summary>
static class ChallengeReturn
{
    /// <summary>Waits for the result of the run that begins now.</summary>
    public static void Watch() => MatchReturn.Instance.Watch(static play =>
    {
        if (play.UiInGame is UIInGame { ChallengeResult: { } result })
            result.Leaving = Leave;
    });

    /// <param name="failed">The player may try again.</param>
    static void Leave(Action failed) => ChallengeNews.Ask(
        static () =>
        {
            LobbyAgenda.Instance.NextPopups.Add(new(ChallengePopupUI.Path, Back: false));
            Global.Instance.GoLobby(LobbyPage.GameModeSelect);
        },
        failed);
}
