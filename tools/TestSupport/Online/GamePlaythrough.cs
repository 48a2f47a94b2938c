using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Base class of scripts that play the game by pressing its buttons, including matches.</summary>
public abstract class GamePlaythrough(OnlinePlayer player)
{
    protected const float Timeout = 60, Moment = 1.2f, LongestMatch = 400;

    /// <summary>Called with the name of each step of the playthrough when it is visible.</summary>
    public Action<string>? StepReached { get; init; }

    protected OnlinePlayer Player => player;

    /// <summary>The player's accuracy. Few real players are better than the default.</summary>
    public BattingAccuracy BattingSkill { protected get; set; } = new(0.02f, 0.03f);

    protected MouseBattingBot? Batter { get; private set; }

    protected static UIManager Screens => UIManager.Instance;

    protected static LobbyController? Lobby => LobbyController.Current;

    protected void GoTo(LobbyPage page)
    {
        if (Lobby!.CurrentPage == page)
            return;
        if (Lobby.BottomUI.GetMenuButton(page) is { } button)
            Press(() => button);
        else
            Lobby.ChangePage(page);
        Player.Play(() => Lobby.CurrentPage == page, Timeout);
        Player.Run(Moment);
    }

    protected void PressBox(UserRewardBox box)
    {
        GoTo(LobbyPage.Home);
        Press(() => Lobby!.Home!.Owner.GetAllInChildren<RewardBoxUI>().First(place => place.Data == box).Tile.Button);
    }

    protected void BatUntil(Func<bool> isOver, int matches = 1)
    {
        Player.Play(
            isOver, matches * LongestMatch,
            () => Batter = MouseBattingBot.ContinueBatting(Player.App, BattingSkill, Batter));
        Batter?.Release();
    }

    /// <summary>Waits for the lobby, closes all popups, and checks that the data are the same as after a restart.</summary>
    protected void ReturnToLobby(string step)
    {
        Batter = null;
        Player.Play(static () => NewPlayerSetup.IsLobbyReady, Timeout, () => NewPlayerSetup.ClosePopups(Player.App));
        WaitAndReportStep(step);
        var differences = RestartStateComparer.FindDifferences(Player);
        if (differences.Count > 0)
            throw new InvalidOperationException($"{step}: {string.Join('\n', differences)}");
    }

    /// <summary>Continues like a new player until a screen appears, and waits for its animations.</summary>
    protected void Await<T>(string step) where T : Component
    {
        Player.Play(
            () => Get<T>() is not null && Get<TamrikSplash>() is null && ScreenFadeManager.Instance.IsFadeEnd, Timeout, () =>
            {
                if (Get<T>() is null)
                    NewPlayerSetup.PressExpectedButton(Player.App);
            });
        WaitAndReportStep(step);
    }

    /// <summary>Clicks through a screen that has several steps until it closes.</summary>
    protected void ClickThrough<T>() where T : Component
    {
        var isDown = false;
        Player.Play(() => Get<T>() is null, Timeout, () =>
            Player.App.Input.Report(1, (isDown = !isDown) ? TouchPhase.Began : TouchPhase.Ended, default));
        Player.App.Input.Report(1, TouchPhase.Ended, default);
    }

    /// <summary>Waits until a button can be pressed, and presses it.</summary>
    protected void Press(Func<Button?> find)
    {
        Button? button = null;
        Player.Play(
            () => (button = find()) is { IsActiveInTree: true }
                && Player.App.PointerEvents.FindUnder(button.ScreenPosition) == button,
            Timeout);
        Player.Click(button!);
    }

    protected void WaitAndReportStep(string step)
    {
        Player.Run(Moment);
        ReportStep(step);
    }

    protected void ReportStep(string step) => StepReached?.Invoke(step);

    protected static T? Get<T>() where T : Component => App.Current.Scenes.Get<T>();

    protected static T? Popup<T>() where T : Component => Screens.GetPopupComponent<T>();
}
