using Engine;
using SwingvaleGame;
using Tamrik;
using Account = Tamrik.Account;

/// <summary>The player's settings. Switches work at once; the picture's quality when the popup closes.</summary>
public sealed class OptionPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/OptionPopupUI";

    bool wasFullScreen;

    public required ChoiceBar GraphicsToggle { get; init; }
    public required Toggle BgmToggle { get; init; }
    public required Toggle SfxToggle { get; init; }
    public required Toggle VibToggle { get; init; }
    public required Toggle EmoticonToggle { get; init; }

    /// <summary>Reminders while the game doesn't run.</summary>
    public required Toggle PushToggle { get; init; }
    public required Toggle FullScreenToggle { get; init; }
    public required Button BtnControl { get; init; }

    /// <summary>Ways to other windows.</summary>
    public required IReadOnlyDictionary<OptionWay, Button> Ways { get; init; }

    /// <summary>Those of them that lead to something to read.</summary>
    public required Grid Pages { get; init; }

    public required Label Version { get; init; }

    /// <summary>The player's code for support; a click copies it.</summary>
    public required Button ID { get; init; }

    static SaveData Settings => SaveData.Instance;

    /// <summary>As the game starts, unless the player has chosen.</summary>
    static GraphicsOption Quality => Settings.Graphic == GraphicsOption.None ? GraphicsOption.Medium : Settings.Graphic;

    /// <summary>Names the way of batting that is chosen.</summary>
    public void SetControlLabel() => BtnControl.Caption.Show(OperationTypePopupLayout.Describe(Settings.GameOperation).Name);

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
        BtnControl.Clicked = Opener(OperationTypePopupUI.Path);
        foreach (var (way, button) in Ways)
        {
            button.Clicked = ActionOf(way);
            button.SetActive(button.Clicked is not null);
        }
        Pages.CellWidth = OptionPopupLayout.PagesWidth / Pages.Owner.Children.Count(static page => page.ActiveSelf);
        Pages.Lay();
    }

    /// <summary>A key switches to full screen, too. A busy desktop is slow to leave it: that is no wish to stay there.</summary>
    protected override void OnFrame()
    {
        if (App.Platform.IsFullScreen != wasFullScreen)
            FullScreenToggle.IsOn = wasFullScreen = App.Platform.IsFullScreen;
    }

    protected override void OnDestroyed()
    {
        if (TakeQuality())
            Web.Request(new GraphicsSettingReq { DeviceModel = Device.Model, Level = (int)Settings.Graphic });
    }

    /// <summary>Whoever leaves the game from here has chosen, too.</summary>
    protected override void OnQuit() => TakeQuality();

    /// <returns>Whether it is another one.</returns>
    bool TakeQuality()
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

    /// <returns>None for a way that leads nowhere here: its button hides.</returns>
    static Action? ActionOf(OptionWay way)
    {
        var community = GameConfig.Settings.Addresses.Community;
        return way switch
        {
            OptionWay.Language => Opener(LanguagePopupUI.Path),
            OptionWay.Country => Opener(FlagChangePopupUI.Path),
            OptionWay.Help => Reads(Help.HelpItem.Main),
            OptionWay.Community when community.Length > 0 =>
                Reads(Help.HelpItem.None, GameConfig.Settings.Addresses.Complete(community)),
            OptionWay.Privacy => Reads(Help.HelpItem.PrivacyPolicy),
            OptionWay.Terms => Reads(Help.HelpItem.TermsOfService),
            OptionWay.Credits => Opener(CreditPopupUI.Path),
            OptionWay.BuyInfo when Global.Instance.IsJapanIP => Opener(BuyInfoPopupUI.Path),
            OptionWay.Quit => LobbyController.AskToQuit,
            _ => null,
        };
    }

    static Action Opener(string path) => () => UIManager.Instance.Create(UIPanelName.Popup, path);

    static Action Reads(Help.HelpItem page, string? address = null) =>
        () => SwingvaleDialogController.Instance.ShowHelpWebview(address ?? Global.Instance.HelpUrl, page);

    void ShowSettings()
    {
        GraphicsToggle.Select((int)Quality, tell: false);
        BgmToggle.IsOn = Settings.BGMVolume > 0;
        SfxToggle.IsOn = Settings.SFXVolume > 0;
        VibToggle.IsOn = Settings.Vibration;
        EmoticonToggle.IsOn = Settings.EmoticonUse;
        PushToggle.IsOn = Settings.Push;
        FullScreenToggle.IsOn = wasFullScreen = App.Platform.IsFullScreen;
        Version.Text = Global.Instance.Version;
        ID.GetBelow<Label>()!.Text = $"ID : {Common.SuidToString(User.Suid)}";
        SetControlLabel();
    }

    void CopyId()
    {
        App.Platform.Clipboard = Common.SuidToString(User.Suid);
        ID.GetBelow<Label>()!.Show(SysMessageType.Settings_Copied);
    }
}

/// <summary>Where the options lead, in the order of their buttons.</summary>
public enum OptionWay { Language, Country, Help, Community, Privacy, Terms, Credits, BuyInfo, Quit }
