using Engine;
using SwingvaleGame;
using Tamrik;
using Account = Tamrik.Account;

/// <summary>The options popup. A new graphics quality takes effect when the popup closes.</summary>
public sealed class OptionPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/OptionPopupUI";

    bool wasFullScreen;

    public required RadioButtonGroup GraphicsToggle { get; init; }
    public required Toggle BgmToggle { get; init; }
    public required Toggle SfxToggle { get; init; }
    public required Toggle VibToggle { get; init; }
    public required Toggle EmoticonToggle { get; init; }

    /// <summary>Turns desktop notifications on or off. They are shown while the game is minimised or closed.</summary>
    public required Toggle PushToggle { get; init; }
    public required Toggle FullScreenToggle { get; init; }
    public required Button BtnControl { get; init; }

    /// <summary>The buttons that open other popups and pages, and the button to quit the game.</summary>
    public required IReadOnlyDictionary<OptionButtonAction, Button> TargetButtons { get; init; }

    public required Grid Pages { get; init; }

    public required Label Version { get; init; }

    /// <summary>The player's ID for support requests. A click copies it to the clipboard.</summary>
    public required Button ID { get; init; }

    static SaveData Settings => SaveData.Instance;

    static GraphicsOption Quality => App.Current.Service<GraphicsQuality>().Option;

    public void SetControlLabel() => BtnControl.Caption.Show(ControlModePopupLayout.Describe(Settings.GameOperation).Name);

    protected override void OnCreated()
    {
        ShowSettings();
        BgmToggle.Changed += OnChangeToggleBgm;
        SfxToggle.Changed += on => Settings.SFXVolume = on ? 1 : 0;
        VibToggle.Changed += on => Settings.Vibration = on;
        EmoticonToggle.Changed += on => Settings.EmoticonUse = on;
        PushToggle.Changed += on => Settings.Push = on;
        FullScreenToggle.Changed += on => App.Platform.IsFullScreen = on;

        ID.Clicked = CopyId;
        BtnControl.Clicked = PopupOpener(OperationTypePopupUI.Path);
        foreach (var (target, button) in TargetButtons)
        {
            button.Clicked = ActionOf(target);
            button.SetActive(button.Clicked is not null);
        }
        Pages.CellWidth = OptionPopupLayout.PagesWidth / Pages.Owner.Children.Count(static page => page.IsActiveSelf);
        Pages.Arrange();
    }

    /// <summary>
    /// Updates the full-screen switch only when the window's mode has changed, for example after a keyboard shortcut. Otherwise,
    /// the switch would jump back after a click, because some desktops take a while to change the mode.
    /// </summary>
    protected override void OnFrame()
    {
        if (App.Platform.IsFullScreen != wasFullScreen)
            FullScreenToggle.IsOn = wasFullScreen = App.Platform.IsFullScreen;
    }

    protected override void OnDestroyed()
    {
        if (SaveQuality())
            Web.Request(new GraphicsSettingReq { DeviceModel = DeviceInfo.Model, Level = (int)Settings.Graphic });
    }

    /// <summary>Saves the graphics quality if the player quits the game while the popup is open.</summary>
    protected override void OnQuit() => SaveQuality();

    /// <summary>Saves the chosen graphics quality, and returns whether it has changed.</summary>
    bool SaveQuality()
    {
        var chosen = (GraphicsOption)GraphicsToggle.Selected;
        if (chosen == Quality)
            return false;
        Settings.Graphic = chosen;
        return true;
    }

    static void OnChangeToggleBgm(bool on)
    {
        Settings.BGMVolume = on ? 1 : 0;
        AudioManager.Instance.MuteBGM = !on;
        if (on)
            AudioManager.Instance.LastBGMPlay();
    }

    /// <summary>Returns the click action of a button, or null to hide the button if there is nothing to open.</summary>
    static Action? ActionOf(OptionButtonAction target)
    {
        var community = GameConfig.Settings.Addresses.Community;
        return target switch
        {
            OptionButtonAction.Language => PopupOpener(LanguagePopupUI.Path),
            OptionButtonAction.Country => PopupOpener(FlagChangePopupUI.Path),
            OptionButtonAction.Help => PageOpener(Help.HelpItem.Main),
            OptionButtonAction.Community when community.Length > 0 =>
                PageOpener(Help.HelpItem.None, GameConfig.Settings.Addresses.ToAbsoluteUrl(community)),
            OptionButtonAction.Privacy => PageOpener(Help.HelpItem.PrivacyPolicy),
            OptionButtonAction.Terms => PageOpener(Help.HelpItem.TermsOfService),
            OptionButtonAction.Credits => PopupOpener(CreditPopupUI.Path),
            OptionButtonAction.BuyInfo when Global.Instance.IsJapanIP => PopupOpener(BuyInfoPopupUI.Path),
            OptionButtonAction.Quit => LobbyController.AskToQuit,
            _ => null,
        };
    }

    static Action PopupOpener(string path) => () => UIManager.Instance.Create(UIPanelName.Popup, path);

    static Action PageOpener(Help.HelpItem page, string? address = null) =>
        () => SwingvaleDialogController.Instance.ShowHelpWebview(address ?? Global.Instance.HelpUrl, page);

    void ShowSettings()
    {
        GraphicsToggle.Select((int)Quality, notifies: false);
        BgmToggle.IsOn = Settings.BGMVolume > 0;
        SfxToggle.IsOn = Settings.SFXVolume > 0;
        VibToggle.IsOn = Settings.Vibration;
        EmoticonToggle.IsOn = Settings.EmoticonUse;
        PushToggle.IsOn = Settings.Push;
        FullScreenToggle.IsOn = wasFullScreen = App.Platform.IsFullScreen;
        Version.Text = Global.Instance.Version;
        ID.GetInChildren<Label>()!.Text = $"ID : {Common.SuidToString(User.Suid)}";
        SetControlLabel();
    }

    void CopyId()
    {
        App.Platform.Clipboard = Common.SuidToString(User.Suid);
        ID.GetInChildren<Label>()!.Show(SysMessageType.Settings_Copied);
    }
}

/// <summary>What the buttons in the options popup open or do.</summary>
public enum OptionButtonAction { Language, Country, Help, Community, Privacy, Terms, Credits, BuyInfo, Quit }
