using Engine;
using SwingvaleGame;

/// <summary>
/// Guides new players through the tutorial in the lobby: opening the first box, selecting a new batter, a practice match, and
/// opening the box won there. The next lesson is chosen by the progress stored on the server and by the open page or popup, so an
/// interrupted tutorial continues at the same point.
/// </summary>
public sealed class LobbyTutorial : Component
{
    const float FirstWait = 0.2f, CheckPeriod = 0.1f;

    TutorialScreen? screen;
    bool isWelcomed;
    bool isLeaving;
    bool isAdvancing;

    public required LobbyController Lobby { get; init; }

    static TutorialStepServer Step => TutorialManager.TutorialStepServer;

    protected override void OnShown()
    {
        if (Step != TutorialStepServer.Start)
            StartCoroutine(RunTutorial());
    }

    protected override void OnHidden()
    {
        if (screen.Alive())
            screen.Owner.Destroy();
    }

    IEnumerator<Wait> RunTutorial()
    {
        // Whether the player continues an interrupted tutorial, which is the case if the first box is already open. Determined
        // before the waits below, because a fast player may open this box during a wait.
        var isReturning = ControllerManager.Instance.PrevState == GameState.Title && Step > TutorialStepServer.NickNameChangeEnd;
        screen = TutorialScreen.Open(isInPlay: false);
        screen.ShowInstruction(null);
        yield return Wait.Until(static () => ScreenFadeManager.Instance.IsFadeEnd);
        yield return Wait.Seconds(FirstWait);
        if (isReturning)
            UIManager.Instance.ShowMessage(SysMessageType.Tutorial00_22);
        while (TutorialManager.IsRunning)
        {
            if (!Web.IsIndicator()) // a pending response may change the next lesson
                ShowInstruction(FindInstruction());
            yield return Wait.Seconds(CheckPeriod);
        }
        screen.Owner.Destroy();
        UIManager.Instance.Create(UIPanelName.Popup, LeagueAssignPopupUI.Path);
        Global.Instance.RequestKeyCount("TutorialEnded");
    }

    void ShowInstruction(TutorialInstruction? next)
    {
        var shown = screen!.Instruction;
        if ((shown?.Text, shown?.Highlighted) != (next?.Text, next?.Highlighted))
            screen.ShowInstruction(next);
    }

    TutorialInstruction? FindInstruction()
    {
        switch (Step)
        {
            case TutorialStepServer.NickNameChangeEnd when !isWelcomed:
                return new(SysMessageType.Tutorial00_01) { Next = Welcome, IsTimed = true };
            case TutorialStepServer.NickNameChangeEnd:
                return FirstBox() is { } boxButton ? TutorialInstruction.Press(SysMessageType.Tutorial00_02, boxButton) : null;
            case TutorialStepServer.StartBoxOpenEnd:
                return FindCardInstruction();
            case TutorialStepServer.BatterCardUseEnd:
                return isLeaving ? null : new(SysMessageType.Tutorial00_06) { Next = GoToPlay, IsTimed = true };
            case TutorialStepServer.InGamePlayEnd when User.RewardBoxes.Exists(static box => box.IsLock):
                return FindBoxInstruction();
            default:
                UIManager.Instance.GetPopupComponent<RewardBoxInfoPopupUI>()?.Owner.Destroy();
                if (User.RewardBoxes.Find(static box => !box.IsLock && box.IsOpenAble()) is { } wonBox)
                    return new(SysMessageType.Tutorial00_21) { Next = () => RewardBoxRequests.Open(wonBox), IsTimed = true };
                if (!isAdvancing && UIManager.Instance.GetPopupCount() == 0)
                    AdvanceStep(); // the box from the practice match has been opened
                return null;
        }
    }

    TutorialInstruction? FindCardInstruction()
    {
        if (Lobby.CurrentPage != LobbyPage.Card)
            return TutorialInstruction.Press(SysMessageType.Tutorial00_03, Lobby.BottomUI.GetMenuButton(LobbyPage.Card)!);
        if (UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()?.SelectedCard.BtnUsing is { IsActiveInTree: true } use)
            return TutorialInstruction.Press(SysMessageType.Tutorial00_05, use);
        var page = Lobby.GetPage<LobbyCardUI>(LobbyPage.Card)!;
        page.Tabs.Select((int)LobbyCardUI.Tab.Batter); // the player may have opened another tab
        var batter = page.IsLoaded
            ? page.BatterItems.Where(static item => item is { IsUsing: false, Data.Lock: false }).MaxBy(StrengthOf)
            : null;
        if (batter is null)
            return null;
        page.Contents[(int)LobbyCardUI.Tab.Batter].SelectCard(batter.Data!); // scrolls back to the card
        return TutorialInstruction.Press(SysMessageType.Tutorial00_04, batter.Tile.Button);
    }

    static int StrengthOf(UserCardItemUI item) =>
        item.Data is UserBatterCard { Abilities: var can } ? can.Power + can.Contact + can.Impact : 0;

    TutorialInstruction? FindBoxInstruction()
    {
        if (UIManager.Instance.GetPopupComponent<RewardBoxInfoPopupUI>() is { } info)
            return TutorialInstruction.Press(SysMessageType.Tutorial00_20, info.MainButton);
        return FirstBox() is { } boxButton ? TutorialInstruction.Press(SysMessageType.Tutorial00_19, boxButton) : null;
    }

    /// <summary>Returns the button of the first reward box, or the home button if another page is open.</summary>
    Widget? FirstBox() => Lobby.CurrentPage != LobbyPage.Home
        ? Lobby.BottomUI.GetMenuButton(LobbyPage.Home)
        : Lobby.Home?.Owner.GetAllInChildren<RewardBoxUI>()
            .FirstOrDefault(static box => box.Data is { GetAni: false })?.Tile.Button;

    void Welcome()
    {
        isWelcomed = true;
        Global.Instance.RequestKeyCount("TutorialStarted");
    }

    void GoToPlay()
    {
        isLeaving = true;
        LocalMatchLauncher.BeginTutorial();
    }

    void AdvanceStep()
    {
        isAdvancing = true;
        var previousStep = Step;
        this.Ask(
            new IncreaseTutorialStepReq { CurrentTutorialStep = (int)Step },
            _ =>
            {
                if (Step != previousStep)
                    isAdvancing = false;
                else
                    Web.ReloadPlayerData(() => isAdvancing = false); // loads the step that the server has stored
            },
            failed: () => isAdvancing = false);
    }
}
