using Engine;
using Tamrik;

/// <summary>Does everything needed to enter the lobby, such as accepting the terms and choosing a name.</summary>
public static class NewPlayerSetup
{
    /// <summary>Whether the lobby is ready and has no popups or pending requests.</summary>
    public static bool IsLobbyReady =>
        LobbyController.Current is { Entry.IsDataCheck: true } or { CurrentPage: not LobbyPage.Home }
        && ScreenFadeManager.Instance.IsFadeEnd && UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator();

    static DefaultPopupUI? Question => UIManager.Instance.GetPopupComponent<DefaultPopupUI>();

    /// <summary>Messages that the lobby shows by itself, and that can be closed.</summary>
    static IEnumerable<string> Notices =>
        new[]
        {
            SysMessageType.Common_ReviewNotice, SysMessageType.Match_CutShort, SysMessageType.Match_CutShortPaid,
            SysMessageType.Match_CutShortWon,
        }.Select(static text => TextOf(text));

    /// <summary>Continues from the title screen until the lobby opens no more popups by itself.</summary>
    /// <param name="atMost">Maximum time, in seconds of game time.</param>
    public static void EnterLobby(TestGame game, string name, float atMost) => game.Play(
        () => LobbyController.Current is { Entry.IsDataCheck: true } && UIManager.Instance.GetPopupCount() == 0,
        atMost, () => PressExpectedButton(game.App, name));

    /// <summary>Presses the button that the game is waiting for.</summary>
    /// <returns>Returns whether there was such a button.</returns>
    public static bool PressExpectedButton(App app, string name = "Pip")
    {
        if (app.Scenes.Get<EULAPopupUI>() is { } rules)
            Press(rules.ConfirmButton);
        else if (app.Scenes.Get<LoginPopupUI>() is { } login)
            Press(login.BtnGuestLogin);
        else if (app.Scenes.Get<NicknamePopupUI>() is { } naming && Question is null)
            Introduce(naming, name);
        else if (app.Scenes.Get<AttendancePopup>() is { RewardBtn.IsActiveInTree: true } board)
            Press(board.RewardBtn);
        else if (app.Scenes.Get<SeasonEndScreen>() is { } season)
            Press(season.Close.IsActiveSelf ? season.Close : season.Ok);
        else if (app.Scenes.Get<BoxOpenEffectUI>() is { } box)
            box.OnTabToOpen();
        else if (app.Scenes.Get<UpgradeEffectUI>() is { } rise)
            rise.Touch.Clicked!();
        else if (Question is { } question && Notices.Contains(question.Explain.Text))
            question.ClickClose();
        else
            return false;
        return true;
    }

    /// <summary>Presses the button that the game is waiting for or, if there is none, closes the topmost popup.</summary>
    public static void ClosePopups(App app, string name = "Pip")
    {
        if (PressExpectedButton(app, name))
            return;
        if (UIManager.Instance.GetPopupComponent<InducePurchasePopupUI>() is { } offer)
            Decline(offer);
        else if (Question is { CanBeClosed: true } question)
            question.ClickClose(); // called directly, because some popups ignore the back key
        else if (app.Scenes.Get<AttendancePopup>() is { CloseBtn.IsActiveInTree: true } board)
            Press(board.CloseBtn);
        else
            UIManager.Instance.GetCurrentPopup()?.Get<PopupBase>()?.GoBack();
    }

    static void Decline(InducePurchasePopupUI offer)
    {
        if (Question is { } question)
            question.ClickOK();
        else
            Press(offer.BtnClose);
    }

    static void Introduce(NicknamePopupUI naming, string name)
    {
        if (Web.IsIndicator())
            return; // the game is already sending the name
        naming.InputField.Text = name;
        Press(naming.BtnNext);
    }

    static void Press(Button button) => button.Touch.Clicked!();
}
