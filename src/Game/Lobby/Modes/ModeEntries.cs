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

/// <summary>Into practice: alone, and at once.</summary>
static class PracticeEntry
{
    public static void Begin()
    {
        var match = InGameManager.Instance;
        match.GameMode = GameMode.Single;
        match.SeatAlone(new(UserData.Instance));
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_InGameLoadingCommon");
        ControllerManager.Instance.ChangeState(GameState.InGame);
    }
}
