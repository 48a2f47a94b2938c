using SwingvaleGame;

/// <summary>
/// Reports the results of a match to the server. If there is no response, players can try again as often as they like.
/// </summary>
static class MatchResultReporter
{
    public static void Send<T>(IRequest<T> request, Action<T> answered) where T : ProtocolRes
    {
        Web.Request(request, answered, Again, lost: Again);

        void Again() => AskAgain(() => Send(request, answered));
    }

    static void AskAgain(Action again)
    {
        UIManager.Instance.ClearPopup(); // replaces the less helpful message of the web client
        var popup = UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Network_ReceiveMethodDelay),
            DefaultPopupUI.ButtonType.YesNo,
            again, Global.Instance.ReturnToTitle);
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Get<DefaultPopupUI>()!.DisableClose();
    }
}
