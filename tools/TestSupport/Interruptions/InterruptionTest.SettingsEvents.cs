using Engine;
using Swingvale;
using Tamrik;

/// <summary>Events in which the player changes settings or links an account.</summary>
public sealed partial class InterruptionTest
{
    [InterruptionStep]
    bool ChangeLanguage()
    {
        if (!OpenOptions())
            return false;
        Press(static () => Popup<OptionPopupUI>()?.TargetButtons[OptionButtonAction.Language]);
        Press(static () => Popup<LanguagePopupUI>()?.LanguageToggle[1]);
        Press(static () => Popup<LanguagePopupUI>()?.BtnOK);
        Expect("the game speaks another language", static _ => LanguageSettings.Current == Language.Spanish);
        return true;
    }

    [InterruptionStep]
    bool ChangeControlMode(OperationType way)
    {
        if (!OpenOptions())
            return false;
        Press(static () => Popup<OptionPopupUI>()?.BtnControl);
        Press(() => Popup<OperationTypePopupUI>()?.OperationToggle.Buttons[(int)way]);
        Press(static () => Popup<OperationTypePopupUI>()?.BtnConfirm);
        Expect("they bat in another way", _ => SaveData.Instance.GameOperation == way);
        return true;
    }

    [InterruptionStep]
    bool ChangeGraphicsQuality(GraphicsOption quality)
    {
        if (quality == GraphicsOption.None || !OpenOptions())
            return false;
        Press(() => Popup<OptionPopupUI>()?.GraphicsToggle.Buttons[(int)quality]);
        Expect("the picture has another quality", _ => SaveData.Instance.Graphic == quality);
        return true;
    }

    [InterruptionStep]
    bool ToggleAllOptions()
    {
        if (!OpenOptions())
            return false;
        var options = Popup<OptionPopupUI>()!;
        foreach (var toggle in options.Owner.GetAllInChildren<Toggle>().ToArray())
            toggle.Owner.Get<Touchable>()!.Clicked!();
        Expect("a switch has turned back", static _ =>
        {
            var settings = SaveData.Instance;
            return (settings.BGMVolume, settings.SFXVolume, settings.Push) == (0, 0, false);
        });
        return true;
    }

    [InterruptionStep]
    bool LinkAccount(TamrikAccountType service)
    {
        if (service is not (TamrikAccountType.GooglePlayGameService or TamrikAccountType.Facebook))
            return false;
        var isGame = service == TamrikAccountType.GooglePlayGameService;
        if (Popup<LoginPopupUI>() is { } login)
        {
            Press(() => isGame ? login.BtnGoogleLogin : login.BtnFacebookLogin);
        }
        else
        {
            if (!OpenOptions())
                return false;
            Press(() => isGame ? Links.Game.Button : Links.Social.Button);
        }
        AddLocalPlayer();
        if (Lobby is not null) // in the lobby, the game asks whether to link the account
            Press(static () => Popup<DefaultPopupUI>()?.OKBtn);
        var suid = Lobby is null ? 0 : User.Suid;
        Expect("the account isn't linked", _ => isGame ? Account.IsLoggedInGameService() : Account.IsLoggedInFacebook());
        Expect("it is another account", _ => suid == 0 || suid == User.Suid);
        return true;
    }

    [InterruptionStep]
    bool UnlinkFriendsAccount()
    {
        if (OptionsButton is null)
            return false;
        Account.SignInServices!.Social.SignIn(static _ => { }); // signs in first, so that the account can be unlinked
        AddLocalPlayer();
        if (!OpenOptions())
            return false;
        Press(() => Links.Social.Button);
        Expect("they are still in the friends' account", static _ => !Account.IsLoggedInFacebook());
        return true;
    }

    static AccountLinkingPanel Links => Popup<OptionPopupUI>()!.Owner.GetAllInChildren<AccountLinkingPanel>().Single();

    /// <summary>The button for the options, or null if it can't be pressed.</summary>
    Button? OptionsButton => Lobby is { TopUI.BtnOption: { IsActiveInTree: true } button }
        && App.PointerEvents.FindUnder(button.ScreenPosition) == button ? button : null;

    void AddLocalPlayer()
    {
        Player.Play(static () => Popup<PlayerSelectionPopupUI>() is not null, Timeout);
        Player.Run(Moment);
        Popup<PlayerSelectionPopupUI>()!.NewName.Text = "Ann";
        Press(static () => Popup<PlayerSelectionPopupUI>()?.AddButton);
        Player.Run(Moment);
    }

    bool OpenOptions()
    {
        if (Popup<OptionPopupUI>() is not null)
            return true;
        if (OptionsButton is not { } button)
            return false;
        Player.Click(button);
        Player.Run(Moment);
        return Popup<OptionPopupUI>() is not null;
    }
}
