using SwingvaleGame;

/// <summary>
/// A request for a reward got no good answer. The servers may have done everything all the same, so the game asks what the
/// player has now, and shows it.
/// </summary>
public static class RewardTrouble
{
    /// <param name="then">Runs when the player's data is as the servers have it.</param>
    public static void LookAgain(Action? then = null) => SwingvaleWebClient.Instance.Request(
        new UserDataLoadReq(),
        answer =>
        {
            UserData.Instance.SetUserData(answer);
            LobbyController.Current?.Home?.Setting();
            LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ResetCardUI();
            LobbyController.Current?.CheckGetAni();
            then?.Invoke();
        },
        showIndicator: false);
}
