using SwingvaleGame;

/// <summary>Reports the results of a match to the server. If this fails, players can try again.</summary>
static class MatchResultReporter
{
    public static void Send<T>(IRequest<T> request, Action<T> answered) where T : ProtocolRes
    {
        Web.Request(request, answered, Retry, lost: Retry);

        void Retry() => AskForRetry(() => Send(request, answered));
    }

    static void AskForRetry(Action retry)
    {
        UIManager.Instance.ClearPopup(); // closes the general error message, because the following one lets players try again
        var popup = UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Network_ReceiveMethodDelay),
            DefaultPopupUI.ButtonType.YesNo,
            retry, Global.Instance.ReturnToTitle);
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Get<DefaultPopupUI>()!.DisableClose();
    }
}
