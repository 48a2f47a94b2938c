static class ChallengeLauncher
{
    public static void Begin() => DailyChallengeLoader.Load(static () =>
    {
        Match.PlayGold = Match.PlayCash = 0;
        UIManager.Instance.Create(UIPanelName.Popup, ChallengePopupUI.Path);
    });
}
