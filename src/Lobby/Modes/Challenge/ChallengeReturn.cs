using Engine;

/// <summary>The return from a challenge run to the challenge screen, which then shows the gold that was won.</summary>
static class ChallengeReturn
{
    /// <summary>Watches the run that is about to start. Leaving its result then leads back to the challenge screen.</summary>
    public static void Watch() => MatchEndHandler.Instance.Watch(static play =>
    {
        if (play.UiInGame is UIInGame { ChallengeResult: { } result })
            result.Leaving = Leave;
    });

    /// <param name="failed">Called when the request has failed, so that the player can try again.</param>
    static void Leave(Action failed) => ChallengeDataLoader.Load(
        static () =>
        {
            PendingLobbyContent.Instance.NextPopups.Add(new(ChallengePopupUI.Path, Back: false));
            Global.Instance.GoLobby(LobbyPage.GameModeSelect);
        },
        failed);
}
