using Engine;
using Tamrik;

/// <summary>
/// What a player does on the way into the lobby: accept the rules, stay a guest, give a name, take note of the ends of
/// seasons, and take the day's gift.
/// </summary>
public static class Newcomer
{
    /// <summary>In the lobby, with nothing open there and nothing on its way. Only home opens windows by itself.</summary>
    public static bool IsFree => LobbyController.Current is { Entry.IsDataCheck: true } or { CurrentPage: not LobbyPage.Home }
        && ScreenFadeManager.Instance.IsFadeEnd && UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator();

    static DefaultPopupUI? Question => UIManager.Instance.GetPopupComponent<DefaultPopupUI>();

    /// <summary>What the lobby says or asks by itself: it can wait, or has been read.</summary>
    static IEnumerable<string> Notices =>
        new[]
        {
            SysMessageType.Common_ReviewNotice, SysMessageType.Match_CutShort, SysMessageType.Match_CutShortPaid,
            SysMessageType.Match_CutShortWon,
        }.Select(static text => TextOf(text));

    /// <summary>From the title until nothing more opens in the lobby on its own.</summary>
    /// <param name="atMost">Seconds of game time.</param>
    public static void ComeIn(TestGame game, string name, float atMost) => game.Play(
        () => LobbyController.Current is { Entry.IsDataCheck: true } && UIManager.Instance.GetPopupCount() == 0,
        atMost, () => Act(game.App, name));

    /// <summary>Presses what waits for them now.</summary>
    /// <returns>Whether there was something.</returns>
    public static bool Act(App app, string name = "Pip")
    {
        if (app.Scenes.Get<EULAPopupUI>() is { } rules)
            Press(rules.ConfirmButton);
        else if (app.Scenes.Get<LoginPopupUI>() is { } login)
            Press(login.BtnGuestLogin);
        else if (app.Scenes.Get<NicknamePopupUI>() is { } naming && Question is null)
            Introduce(naming, name);
        else if (app.Scenes.Get<AttendancePopup>() is { RewardBtn.ActiveInTree: true } board)
            Press(board.RewardBtn);
        else if (app.Scenes.Get<SeasonScreen>() is { } season)
            Press(season.Close.ActiveSelf ? season.Close : season.Ok);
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

    /// <summary>Does the same, and closes whatever else lies on top.</summary>
    public static void CloseNews(App app, string name = "Pip")
    {
        if (Act(app, name))
            return;
        if (UIManager.Instance.GetPopupComponent<InducePurchasePopupUI>() is { } offer)
            Decline(offer);
        else if (Question is { CanBeClosed: true } question)
            question.ClickClose(); // some don't go by the back key
        else if (app.Scenes.Get<AttendancePopup>() is { CloseBtn.ActiveInTree: true } board)
            Press(board.CloseBtn);
        else
            UIManager.Instance.GetCurrentPopup()?.Get<PopupBase>()?.GoBack();
    }

    /// <summary>It asks once more.</summary>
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
            return; // it is on its way
        naming.InputField.Text = name;
        Press(naming.BtnNext);
    }

    static void Press(Button button) => button.Touch.Clicked!();
}
