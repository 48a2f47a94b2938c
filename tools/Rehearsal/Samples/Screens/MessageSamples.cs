static class MessageSamples
{
    [Sample("Message/short")]
    static void Short() =>
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Network_AccountEnd), TextOf(SysMessageType.Network_OverlapAccess),
            DefaultPopupUI.ButtonType.OK).Get<DefaultPopupUI>()!.LookEarnest();

    [Sample("Message/long")]
    static void Long() =>
        UIManager.Instance.CreateDefaultPopup(TextOf(SysMessageType.Common_ErrorReport), DefaultPopupUI.ButtonType.YesNo);

    [Sample("Message/newer files")]
    static void NewerFiles() => UIManager.Instance.Tell(SysMessageType.Operation_NewerFiles);

    [Sample("Message/trouble at the start")]
    static void CannotBegin() => UIManager.Instance.TellTrouble(TextOf(SysMessageType.Operation_CannotBegin));

    [Sample("Message/late reward")]
    static void LateReward() => LobbyController.TellArrival(static () => { });

    [Sample("Message/question")]
    static void Question() => Global.Instance.AskToQuit();
}
