static class MessagePopupSamples
{
    [SampleScreen("Message/short")]
    static void Short() =>
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Network_AccountEnd), TextOf(SysMessageType.Network_OverlapAccess),
            DefaultPopupUI.ButtonType.OK).Get<DefaultPopupUI>()!.ShowSeriousHost();

    [SampleScreen("Message/long")]
    static void Long() =>
        UIManager.Instance.CreateDefaultPopup(TextOf(SysMessageType.Common_ErrorReport), DefaultPopupUI.ButtonType.YesNo);

    [SampleScreen("Message/data of a newer version")]
    static void NewerFiles() => Tell(new NewerSaveDataException());

    [SampleScreen("Message/startup error")]
    static void CannotBegin() => Tell(new IOException());

    [SampleScreen("Message/delayed reward")]
    static void LateReward() => LobbyController.ShowLateRewardMessage(static () => { });

    [SampleScreen("Message/confirm to quit")]
    static void Question() => Global.Instance.AskToQuit();

    static void Tell(Exception atTheStart)
    {
        TitleScreenSamples.Open();
        StartupErrorPopup.Show(atTheStart, again: static () => { });
    }
}
