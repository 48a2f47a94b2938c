using Engine;
using G.Util;

/// <summary>The player's settings. Switches work at once; the picture's quality when the popup closes.</summary>
public sealed class OptionPopupUI : Component
{
    const int CodeGroup = 4;

    public required ChoiceBar GraphicsToggle { get; init; }
    public required Toggle BgmToggle { get; init; }
    public required Toggle SfxToggle { get; init; }
    public required Toggle VibToggle { get; init; }
    public required Toggle EmoticonToggle { get; init; }

    public required Button BtnLang { get; init; }
    public required Button BtnFlag { get; init; }
    public required Button BtnHelp { get; init; }
    public required Button BtnParentsGuide { get; init; }
    public required Button BtnPrivacy { get; init; }
    public required Button BtnTeamsOfService { get; init; }
    public required Button BtnCredits { get; init; }

    /// <summary>Only where the law asks for it.</summary>
    public required Button BtnBuyInfo { get; init; }

    public required Button BtnControl { get; init; }
    public required Label Version { get; init; }
    public required Label ID { get; init; }

    static SaveData Settings => SaveData.Instance;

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

        Opens(BtnLang, "UI/Prefabs/LobbyUI/LanguagePopupUI");
        Opens(BtnFlag, "UI/Prefabs/LobbyUI/NationalFlagPopupUI");
        Opens(BtnCredits, "UI/Prefabs/LobbyUI/CreditPopupUI");
        Opens(BtnBuyInfo, "UI/Prefabs/LobbyUI/BuyInfoPopupUI");
        Opens(BtnControl, "UI/Prefabs/LobbyUI/OperationTypePopupUI");
        BtnBuyInfo.SetActive(Global.Instance.IsJapanIP);
        ButtonFace.Play("Sound/FX/UI_Common_PopupAll");
    }

    protected override void OnDestroyed()
    {
        var quality = (GraphicsOption)GraphicsToggle.Selected;
        if (quality != Settings.Graphic)
            Settings.Graphic = quality;
    }

    void ShowSettings()
    {
        GraphicsToggle.Select(Math.Max(0, (int)Settings.Graphic), tell: false);
        BgmToggle.IsOn = Settings.BGMVolume > 0;
        SfxToggle.IsOn = Settings.SFXVolume > 0;
        VibToggle.IsOn = Settings.Vibration;
        EmoticonToggle.IsOn = Settings.EmoticonUse;
        Version.Text = Global.Instance.Version;
        ID.Text = $"ID : {Common.SuidToString(UserData.Instance.Suid, CodeGroup)}";
        SetControlLabel();
    }

    static void OnChangeToggleBgm(bool on)
    {
        Settings.BGMVolume = on ? 1 : 0;
        AudioManager.Instance.MuteBGM = !on;
        if (on)
            AudioManager.Instance.LastBGMPlay();
    }

    /// <summary>A button to a screen that this build lacks is off.</summary>
    void Opens(Button button, string path)
    {
        button.SetOff(App.Scenes.FindTemplate(path) is null);
        button.Clicked = () => UIManager.Instance.Create(UIPanelName.Popup, path);
    }
}
