using SwingvaleGame;

/// <summary>Into the daily challenge.</summary>
static class ChallengeEntry
{
    public static void Begin() => SwingvaleWebClient.Instance.Request(new ChallengeInfoGetReq(), answer =>
    {
        var match = InGameManager.Instance;
        match.PlayGold = match.PlayCash = 0;
        match.ChallengeInfoGetRes = answer;
        UIManager.Instance.Create(UIPanelName.Popup, ChallengePopupUI.Path);
    });
}
