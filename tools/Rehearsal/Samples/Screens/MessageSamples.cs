static class MessageSamples
{
    [Sample("Message/short")]
    static void Short() =>
        UIManager.Instance.CreateDefaultPopup(Text(SysMessageType.Network_OverlapAccess), DefaultPopupUI.ButtonType.OK);

    [Sample("Message/long")]
    static void Long() => UIManager.Instance.CreateDefaultPopup(
        Text(SysMessageType.Shop_BeginnerPackagePrecautions), DefaultPopupUI.ButtonType.YesNo);

    static string Text(SysMessageType text) => TableManager.Instance.SysMessageTable.GetText(text);
}
