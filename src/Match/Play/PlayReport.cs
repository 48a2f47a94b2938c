using SwingvaleGame;

/// <summary>
/// Tells the servers what was reached in play. No lost answer takes it away: the player may ask again as often as
/// they like.
/// </summary>
static class PlayReport
{
    public static void Send<T>(IAsk<T> request, Action<T> answered) where T : ProtocolRes
    {
        Web.Request(request, answered, Again, lost: Again);

        void Again() => AskAgain(() => Send(request, answered));
    }

    static void AskAgain(Action again)
    {
        UIManager.Instance.ClearPopup(); // the network's own message says less
        var popup = UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Network_ReceiveMethodDelay),
            DefaultPopupUI.ButtonType.YesNo,
            again, Global.Instance.ReturnToTitle);
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Get<DefaultPopupUI>()!.DisableClose();
    }
}
