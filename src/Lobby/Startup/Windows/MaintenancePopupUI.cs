using Engine;
using Tamrik;

/// <summary>The popup during maintenance of the servers, with the reason and the expected duration.</summary>
public sealed class MaintenancePopupUI : Component
{
    public const string Path = "UI/Prefabs/MaintenancePopupUI";

    public required Label Title { get; init; }
    public required Label Time { get; init; }
    public required Label Contents { get; init; }
    public required Button BtnOK { get; init; }

    /// <summary>The indicator shown while the game checks whether the maintenance is over.</summary>
    public required Widget Waiting { get; init; }

    public static MaintenancePopupUI Open(string contents, string time, Action retry)
    {
        var window = UIManager.Instance.Create<MaintenancePopupUI>(UIPanelName.Popup, Path)!;
        window.Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        window.Setting(TextManager.GetString(StringTag.ServerMaintenanceTitle), contents, time, retry);
        return window;
    }

    /// <summary>Updates the popup when a check starts, or when the check has shown that the maintenance isn't over.</summary>
    public void Follow(ServiceMaintenance.Action action, string contents, string time)
    {
        if (action == ServiceMaintenance.Action.DisableInput)
            SetOKButton(false);
        else
            Setting(contents, time);
    }

    public void Setting(string title, string contents, string time, Action callback)
    {
        Title.Text = title;
        BtnOK.Clicked = callback;
        Setting(contents, time);
    }

    /// <summary>Updates the reason and the duration, which may have changed.</summary>
    public void Setting(string contents, string time)
    {
        Contents.Text = contents.Length > 0 ? contents : TextManager.GetString(StringTag.ServerMaintenance);
        Time.Text = time;
        SetOKButton(true);
    }

    public void SetOKButton(bool visible)
    {
        BtnOK.SetActive(visible);
        Waiting.SetActive(!visible);
    }
}

static class MaintenancePopupLayout
{
    const float Width = 980, Height = 440, Column = 156;

    [Template(MaintenancePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("MaintenancePopupUI", Width, Height, hasClose: false);
        var box = frame.Box;
        box.CoachInPark(-304, -14, 284, 332, coachSize: 286);
        var ok = box.Button("OK", Column, -132, ButtonLook.Main, SysMessageType.Common_Retry, width: 306);
        var resting = box.Group("Waiting", Column, -132);
        resting.Spinner("Wheel", 0, 22, 80);
        resting.Label("Words", 0, -36, 400, Style.Text with { Size = 22 }, SysMessageType.Login_Asking);
        frame.Root.Attach(new MaintenancePopupUI
        {
            Title = frame.Title,
            Contents = box.Label("Contents", Column, 82, 560, Style.Message with { Size = 27, LineHeight = 1.6f }, lines: 4),
            Time = box.Timer("Time", Column, -34, maxWidth: 560),
            BtnOK = ok,
            Waiting = resting,
        });
        return frame.Root;
    }
}
