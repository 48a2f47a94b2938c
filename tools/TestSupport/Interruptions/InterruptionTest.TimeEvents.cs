using Engine;
using Server;
using Swingvale;

/// <summary>Events that affect the time, the connection, the servers or the disk, and repeated clicks and key presses.</summary>
public sealed partial class InterruptionTest
{
    /// <summary>Periods after which something changes. The day of the daily gifts doesn't end at midnight.</summary>
    public enum PeriodEnd { Day, Week, Month, DayOfGifts }

    public enum DateChange { HoursBack, HoursForward, YearsBack, YearsForward, ForwardAndBack }

    /// <summary>The kind of messages that are lost for a while. Retries during this time are lost, too.</summary>
    public enum MessageLoss { Requests, Answers }

    /// <summary>One key press, five presses with pauses, or five quick presses.</summary>
    public enum KeyPressPattern { One, Some, Quick }

    const int MostPresses = 14;

    /// <summary>The text of a countdown that has ended.</summary>
    static string EndedCountdownText => Common.GetRemindTimeStr(TimeSpan.Zero);

    /// <summary>Waits past the end of a period, checks countdowns and presses buttons. Returns false outside the lobby.</summary>
    [InterruptionStep]
    bool StayOpenPast(PeriodEnd end)
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        Player.AdvanceTime(TimeTo(end));
        Player.Run(40); // waits until the game has loaded the data of the new day, week or month
        // If a popup is open, check only the popup, because the page behind it isn't updated.
        foreach (var label in (Screens.GetCurrentPopup() ?? App.Scenes.ScreenRoot).GetAllInChildren<Label>())
        {
            if (label.IsActiveInTree && label.Text.EndsWith(EndedCountdownText, StringComparison.Ordinal))
                AddFault($"{label.Parent?.Name}/{label.Name} still shows \"{label.Text}\"");
        }
        if (nextButton is null)
            PressAllButtons();
        else
            PressNextButton();
        return true;
    }

    TimeSpan TimeTo(PeriodEnd end)
    {
        var now = Player.Clock.GetUtcNow();
        var next = end == PeriodEnd.DayOfGifts
            ? DailyReset.GetStart(DailyReset.GetDay(now).AddDays(1))
            : new(now.UtcDateTime.Date.AddDays(1));
        return next - now;
    }

    /// <summary>Returns noon on the last day of a week or a month, or noon on an ordinary day for daily periods.</summary>
    static DateTimeOffset NoonBefore(PeriodEnd end) => end switch
    {
        PeriodEnd.Week => new(2030, 5, 12, 12, 0, 0, TimeSpan.Zero),
        PeriodEnd.Month => new(2030, 5, 31, 12, 0, 0, TimeSpan.Zero),
        _ => new(2030, 6, 26, 12, 0, 0, TimeSpan.Zero),
    };

    /// <summary>Presses several buttons of a screen, one after the other, until the screen closes.</summary>
    void PressAllButtons()
    {
        var place = ScreenName;
        for (var press = 0; press < MostPresses && ScreenName == place; press++)
        {
            var top = Screens.GetCurrentPopup() ?? Lobby!.GetPage<LobbyBaseUI>(Lobby.CurrentPage)!.Owner;
            var buttons =
                top.GetAllInChildren<Button>().Where(static button => button.IsActiveInTree && button.IsEnabled).ToArray();
            if (press >= buttons.Length)
                return;
            buttons[press].Touch.Clicked?.Invoke();
            Player.Run(3);
            while (ScreenName != place && Lobby is not null && Screens.GetPopupCount() > 0)
            {
                Screens.GetCurrentPopup()!.Destroy(); // closes the popup that the button has opened
                Player.Run(TestGame.Frame * 2);
            }
        }
    }

    static string ScreenName => $"{Lobby?.CurrentPage} {Screens.GetCurrentPopup()?.Name}";

    [InterruptionStep]
    void ChangeDate(DateChange change)
    {
        Player.DateError = change switch
        {
            DateChange.HoursBack => TimeSpan.FromHours(-5),
            DateChange.YearsBack => TimeSpan.FromDays(-800),
            DateChange.YearsForward => TimeSpan.FromDays(800),
            _ => TimeSpan.FromHours(5),
        };
        Player.Run(0.1f);
        if (change == DateChange.ForwardAndBack)
            Player.DateError = TimeSpan.Zero;
        PressNextButton();
    }

    [InterruptionStep]
    bool LoseMessages(MessageLoss loss)
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        StartLosing(loss);
        ClickBeforeAndAfter(() => Player.Servers.FaultToInject = null);
        return true;
    }

    /// <summary>Drops messages in the last seconds of a day, so that the game's retries arrive on the next day.</summary>
    [InterruptionStep]
    bool LoseMessagesAtEndOf(MessageLoss loss, PeriodEnd end)
    {
        if (Lobby is null || Global.Instance.IsInMatch || end is PeriodEnd.Week or PeriodEnd.Month)
            return false;
        Player.AdvanceTime(TimeTo(end) - TimeSpan.FromSeconds(4));
        StartLosing(loss);
        PressNextButton();
        Player.Run(8);
        Player.Servers.FaultToInject = null;
        Player.Run(40); // waits until the game contacts the servers by itself
        PressNextButton();
        return true;
    }

    void StartLosing(MessageLoss loss) =>
        Player.Servers.FaultToInject = _ =>
            loss == MessageLoss.Answers ? new InjectedFault.ResponseLost() : new InjectedFault.RequestLost();

    /// <summary>Starts maintenance on the servers while the player is in the game.</summary>
    [InterruptionStep]
    bool StartMaintenance()
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        var now = Player.Clock.GetUtcNow().UtcDateTime;
        Player.Servers.Maintenance = new(now, now.AddHours(1), "");
        ClickBeforeAndAfter(() =>
        {
            Player.Servers.Maintenance = null;
            Popup<DefaultPopupUI>()?.ClickClose();
        });
        return true;
    }

    /// <summary>Fills the disk for a while, so that the servers can't save anything.</summary>
    [InterruptionStep]
    void FillDisk()
    {
        computer.Disk.IsFull = true;
        ClickBeforeAndAfter(() => computer.Disk.IsFull = false);
    }

    /// <summary>Presses Escape, but doesn't confirm to quit.</summary>
    [InterruptionStep]
    void PressEscape(KeyPressPattern presses)
    {
        for (var press = 0; press < (presses == KeyPressPattern.One ? 1 : 5); press++)
        {
            Player.PressKey(Key.Escape, press: 0.1f);
            Player.Run(presses == KeyPressPattern.Quick ? 0.1f : Moment);
        }
        if (Popup<DefaultPopupUI>() is { CanBeClosed: true } question)
            question.ClickClose(); // answers no if the game still asks whether to quit
    }

    [InterruptionStep]
    bool ClickTwice() => PressNextButton() && PressNextButton();

    /// <summary>Presses the button that the player was about to press, during a fault and again after its end.</summary>
    void ClickBeforeAndAfter(Action end)
    {
        PressNextButton();
        Player.Run(30);
        end();
        Player.Run(40); // waits until the game contacts the servers by itself
        PressNextButton();
    }

    /// <summary>Presses the button that the player was about to press. Returns false if that is impossible.</summary>
    bool PressNextButton()
    {
        if (Lobby is null || nextButton?.Invoke() is not { IsActiveInTree: true } button
            || App.PointerEvents.FindUnder(button.ScreenPosition) != button)
        {
            return false;
        }
        Player.Click(button);
        Player.Run(0.1f);
        return true;
    }
}
