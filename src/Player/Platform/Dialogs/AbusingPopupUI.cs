using Engine;
using AuthCode = Tamrik.WebClient.AuthCode;

namespace Tamrik;

/// <summary>Shows why the account is suspended, and for how long. The player can quit or write to support.</summary>
public sealed class AbusingPopupUI : Component
{
    public const string Path = "UI/Prefabs/AbusingPopupUI";

    string code = "";

    public required Label Reason { get; init; }
    public required Label RemainTime { get; init; }

    /// <summary>The player's ID for support. A click copies it.</summary>
    public required Label Id { get; init; }
    public required Button Btn { get; init; }
    public required Button BtnMail { get; init; }

    /// <param name="rTime">The remaining time, or <see cref="TimeSpan.MaxValue"/> for a permanent suspension.</param>
    public void Setting(AuthCode authCode, TimeSpan rTime, long blockSuid)
    {
        Reason.Show(authCode switch
        {
            AuthCode.FAILED_Blocked_UnauthorizedPrograms => SysMessageType.Operation_UsingIllegalPrograms,
            AuthCode.FAILED_Blocked_MisusingSystemErrorsAndBugs => SysMessageType.Operation_SystemBugAbuse,
            AuthCode.FAILED_Blocked_Abusing => SysMessageType.Operation_Abusing,
            AuthCode.FAILED_Blocked_InvalidPurchase => SysMessageType.Operation_AbnormalPayment,
            AuthCode.FAILED_Blocked_InappropriateBehavior => SysMessageType.Operation_NonManner,
            _ => SysMessageType.Operation_ExitPopup,
        });
        if (rTime == TimeSpan.MaxValue)
            RemainTime.Show(SysMessageType.Operation_PermanentStop);
        else
            RemainTime.Text = Common.GetRemindTimeStr(rTime);
        Id.Text = code = Common.SuidToString(blockSuid);
    }

    protected override void OnCreated()
    {
        Btn.Clicked = Global.Instance.AppQuit;
        BtnMail.Clicked = () => Help.SendSupportMail(code, "", Global.Instance.Version);
        ((Button)Id.Parent!).Clicked = () =>
        {
            App.Platform.Clipboard = code;
            Id.Show(SysMessageType.Settings_Copied);
        };
    }
}

static class AbusingPopupLayout
{
    const float Width = 760, Height = 492, RowWidth = 640;

    [Template(AbusingPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("AbusingPopupUI", Width, Height, SysMessageType.Operation_Title, hasClose: false);
        var box = frame.Box;
        frame.AddHost(PopupFrame.SeriousHost);
        frame.Root.Attach(new AbusingPopupUI
        {
            Reason = box.Label("Reason", 0, 162, RowWidth, Style.Message, SysMessageType.Operation_ExitPopup, lines: 2),
            RemainTime = box.IconValueRow("RemainTime", 0, 90, RowWidth, "sign_clock", SysMessageType.Operation_TimeLeft),
            Id = box.IconValueRow("ID", 0, 24, RowWidth, "sign_person", SysMessageType.Settings_AccountCode),
            Btn = box.Button("Quit", -164, frame.ButtonsY, ButtonLook.Plain, SysMessageType.Settings_Quit, width: 306),
            BtnMail = box.Button("Mail", 164, frame.ButtonsY, ButtonLook.Main, SysMessageType.Settings_Support, width: 306),
        });
        box.Label("Contact", 0, -58, RowWidth, Style.Text with { Size = 23 }, SysMessageType.Operation_Contact, lines: 2);
        return frame.Root;
    }
}
