using Engine;
using SwingvaleGame;

/// <summary>Leads from a run back to the day's challenge, which then shows what it has brought.</summary>
static class ChallengeReturn
{
    static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    /// <summary>Waits for the result of the run that begins now.</summary>
    public static void Watch() => MatchReturn.Instance.Watch(static play =>
    {
        if (play.UiInGame is UIInGame { ChallengeResult: { } result })
            result.Leaving = Leave;
    });

    /// <param name="failed">The player may try again.</param>
    static void Leave(Action failed) => Web.Request(new GameModeSelectInfoReq(), modes =>
    {
        InGameManager.Instance.SetModes(modes);
        Web.Request(new ChallengeInfoGetReq(), day =>
        {
            InGameManager.Instance.ChallengeInfoGetRes = day;
            Global.Instance.NextPopups.Add(new(ChallengePopupUI.Path, Back: false));
            Global.Instance.GoLobby(LobbyPage.GameModeSelect);
        }, failed);
    }, failed);
}
