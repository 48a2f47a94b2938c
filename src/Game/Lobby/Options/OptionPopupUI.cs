using Engine;
using G.Util;
using SwingvaleGame;
using Tamrik;

/// <summary>The player's settings. Switches work at once; the picture's quality when the popup closes.</summary>
public sealed class OptionPopupUI : Component
{
    const int CodeGroup = 4;

    public required ChoiceBar GraphicsToggle { get; init; }
    public required Toggle BgmToggle { get; init; }
    public required Toggle SfxToggle { get; init; }
    public required Toggle VibToggle { get; init; }
    public required Toggle EmoticonToggle { get; init; }

    /// <summary>Ways to other windows, by the path of each.</summary>
    public required IReadOnlyDictionary<string, Button> Ways { get; init; }

    public required Button BtnControl { get; init; }
    public required Toggle FullScreenToggle { get; init; }
    public required Button BtnQuit { get; init; }

    public required Label Version { get; init; }

    /// <summary>The player's code for the support; a click copies it.</summary>
    public required Button ID { get; init; }

    static SaveData Settings => SaveData.Instance;

    /// <summary>As the game starts, unless the player has chosen.</summary>
    static GraphicsOption Quality => Settings.Graphic == GraphicsOption.None ? GraphicsOption.Medium : Settings.Graphic;

    /// <summary>Names the way of batting that is chosen.</summary>
    public void SetControlLabel()
    {
        if (Settings.GameOperation is >= OperationType.TouchDrag and <= OperationType.Gyro)
            BtnControl.Caption.Show(OperationTypePopupUI.NameOf(Settings.GameOperation));
    }

    protected override void OnCreated()
    {
        ShowSettings();
        BgmToggle.Changed += OnChangeToggleBgm;
        SfxToggle.Changed += on => Settings.SFXVolume = on ? 1 : 0;
        VibToggle.Changed += on => Settings.Vibration = on;
        EmoticonToggle.Changed += on => Settings.EmoticonUse = on;

        FullScreenToggle.Changed += on => App.Platform.IsFullScreen = on;
        BtnQuit.Clicked = Global.Instance.AppQuit;
        ID.Clicked = CopyId;
        Opens(BtnControl, "UI/Prefabs/LobbyUI/OperationTypePopupUI");
        foreach (var (path, button) in Ways)
            Opens(button, path);
        ButtonFace.Play("Sound/FX/UI_Common_PopupAll");
    }

    protected override void OnDestroyed()
    {
        var chosen = (GraphicsOption)GraphicsToggle.Selected;
        if (chosen == Quality)
            return;
        Settings.Graphic = chosen;
        SwingvaleWebClient.Instance.Request(new GraphicsSettingReq { DeviceModel = Device.Model, Level = (int)chosen });
    }

    void ShowSettings()
    {
        GraphicsToggle.Select((int)Quality, tell: false);
        BgmToggle.IsOn = Settings.BGMVolume > 0;
        SfxToggle.IsOn = Settings.SFXVolume > 0;
        VibToggle.IsOn = Settings.Vibration;
        EmoticonToggle.IsOn = Settings.EmoticonUse;
        Version.Text = Global.Instance.Version;
        FullScreenToggle.IsOn = App.Platform.IsFullScreen;
        ID.GetBelow<Label>()!.Text = $"ID : {Common.SuidToString(UserData.Instance.Suid, CodeGroup)}";
        SetControlLabel();
    }

    void CopyId()
    {
        App.Platform.Clipboard = Common.SuidToString(UserData.Instance.Suid, CodeGroup);
        ID.GetBelow<Label>()!.Show(SysMessageType.Settings_Copied);
    }

    static void OnChangeToggleBgm(bool on)
    {
        Settings.BGMVolume = on ? 1 : 0;
        AudioManager.Instance.MuteBGM = !on;
        if (on)
            AudioManager.Instance.LastBGMPlay();
    }

    static void Opens(Button button, string path) => button.Clicked = () => UIManager.Instance.Create(UIPanelName.Popup, path);
}
