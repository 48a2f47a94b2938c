using SwingvaleGame;
using Tamrik;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>What several screens do in the same way.</summary>
public partial class Global
{
    /// <summary>Remembers where the latest news stand. The servers may leave their host out of the address.</summary>
    public void SetNotice(NoticeRes answer)
    {
        ResNoticeTime = answer.UpdateTime;
        NoticeUrl = answer.Url is { Length: > 0 } url ? Addresses.Complete(url) : "";
    }

    /// <summary>Tells why a login has failed. Players who cancelled it themselves needn't hear it.</summary>
    /// <param name="retryLogin">Runs when the message is closed.</param>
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
            UIManager.Instance.TellTrouble(text, retryLogin);
        }
    }
}
