static class MessageSamples
{
    [Sample("Message/short")]
    static void Short() =>
        UIManager.Instance.CreateDefaultPopup(Text(SysMessageType.Network_OverlapAccess), DefaultPopupUI.ButtonType.OK);

    [Sample("Message/long")]
    static void Long() =>
        UIManager.Instance.CreateDefaultPopup(Text(SysMessageType.Common_ErrorReport), DefaultPopupUI.ButtonType.YesNo);

    [Sample("Message/question")]
    static void Question() => Global.Instance.AskToQuit();

    static string Text(SysMessageType text) => TableManager.Instance.SysMessageTable.GetText(text);
}
