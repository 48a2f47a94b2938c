using SwingvaleGame;
using Tamrik;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>Stores the latest notice for players, and shows why a login has failed.</summary>
public partial class Global
{
    /// <summary>Stores the date and URL of the latest notice. A relative URL is converted to an absolute one.</summary>
    public void SetNotice(NoticeRes answer)
    {
        ResNoticeTime = answer.UpdateTime;
        NoticeUrl = answer.Url is { Length: > 0 } url ? Addresses.ToAbsoluteUrl(url) : "";
    }

    /// <summary>Shows why a login has failed. Nothing is shown if the player has cancelled the login.</summary>
    /// <param name="retryLogin">Called when the error message is closed. Not called for blocked accounts.</param>
    public void LoginFailProcess(AuthCode code, Action? retryLogin, TimeSpan rTime, long blockSuid)
    {
        if (code is >= AuthCode.FAILED_Blocked and <= AuthCode.FAILED_Blocked_InappropriateBehavior)
        {
            var popup = UIManager.Instance.Create<AbusingPopupUI>(UIPanelName.Popup, AbusingPopupUI.Path)!;
            popup.Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
            popup.Setting(code, rTime, blockSuid);
        }
        else if (code != AuthCode.Cancel)
        {
            var text = $"{TextOf(SysMessageType.Network_LoginFail)}({(int)code})";
            UIManager.Instance.ShowError(text, retryLogin);
        }
    }
}
