/// <summary>Into the daily challenge.</summary>
static class ChallengeEntry
{
    public static void Begin() => ChallengeNews.Ask(static () =>
    {
        var match = Match;
        match.PlayGold = match.PlayCash = 0;
        UIManager.Instance.Create(UIPanelName.Popup, ChallengePopupUI.Path);
    });
}
