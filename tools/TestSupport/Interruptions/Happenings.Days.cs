using Engine;
using Server;
using Swingvale;

/// <summary>Events that affect time, the connection or the disk.</summary>
public sealed partial class InterruptionTest
{
    /// <summary>Periods that end. The league's week and the season's month end at midnight, and gifts at another time.</summary>
    public enum End { Day, Week, Month, DayOfGifts }

    /// <summary>Changes to the computer's date.</summary>
    public enum DateChange { HoursBack, HoursOn, YearsBack, YearsOn, ThereAndBack }

    /// <summary>Messages that are lost for longer than the game repeats them.</summary>
    public enum Loss { Requests, Answers }

    /// <summary>How often a key is pressed, and how fast.</summary>
    public enum Presses { One, Some, Quick }

    const int MostPresses = 14;

    /// <summary>The text of a countdown that has ended.</summary>
    static string EndedCountdownText => Common.GetRemindTimeStr(TimeSpan.Zero);

    /// <returns>False during a match, because it ends before that.</returns>
    [Interruption]
    bool StayOpenOver(End end)
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        Player.AdvanceTime(TimeTo(end));
        Player.Run(40); // until the game asks for the changes
        foreach (var label in (Screens.GetCurrentPopup() ?? App.Scenes.ScreenRoot).AllBelow<Label>()) // popups delay page updates
        {
            if (label.ActiveInTree && label.Text.EndsWith(EndedCountdownText, StringComparison.Ordinal))
                AddFault($"{label.Parent?.Name}/{label.Name} still shows \"{label.Text}\"");
        }
        if (nextButton is null)
            PressAll();
        else
            PressNextButton();
        return true;
    }

    TimeSpan TimeTo(End end)
    {
        var now = Player.Clock.GetUtcNow();
        var next = end == End.DayOfGifts
            ? DailyReset.BeginOf(DailyReset.Of(now).AddDays(1))
            : new(now.UtcDateTime.Date.AddDays(1));
        return next - now;
    }

    /// <summary>Returns noon of a day on which a period ends, or of an ordinary day.</summary>
    static DateTimeOffset NoonBefore(End end) => end switch
    {
        End.Week => new(2030, 5, 12, 12, 0, 0, TimeSpan.Zero),
        End.Month => new(2030, 5, 31, 12, 0, 0, TimeSpan.Zero),
        _ => new(2030, 6, 26, 12, 0, 0, TimeSpan.Zero),
    };

    /// <summary>Presses all buttons of a screen in turn, unless it closes.</summary>
    void PressAll()
    {
        var place = Place;
        for (var press = 0; press < MostPresses && Place == place; press++)
        {
            var top = Screens.GetCurrentPopup() ?? Lobby!.GetPage<LobbyBaseUI>(Lobby.CurrentPage)!.Owner;
            var buttons = top.AllBelow<Button>().Where(static button => button.ActiveInTree && button.IsEnabled).ToArray();
            if (press >= buttons.Length)
                return;
            buttons[press].Touch.Clicked?.Invoke();
            Player.Run(3);
            while (Place != place && Lobby is not null && Screens.GetPopupCount() > 0)
            {
                Screens.GetCurrentPopup()!.Destroy(); // closes what the button has opened
                Player.Run(TestGame.Frame * 2);
            }
        }
    }

    static string Place => $"{Lobby?.CurrentPage} {Screens.GetCurrentPopup()?.Name}";

    [Interruption]
    void SetTheDate(DateChange change)
    {
        Player.DateError = change switch
        {
            DateChange.HoursBack => TimeSpan.FromHours(-5),
            DateChange.YearsBack => TimeSpan.FromDays(-800),
            DateChange.YearsOn => TimeSpan.FromDays(800),
            _ => TimeSpan.FromHours(5),
        };
        Player.Run(0.1f);
        if (change == DateChange.ThereAndBack)
            Player.DateError = TimeSpan.Zero;
        PressNextButton();
    }

    [Interruption]
    bool Lose(Loss loss)
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        LoseAll(loss);
        PressOnUntil(() => Player.Servers.FaultToInject = null);
        return true;
    }

    /// <summary>Loses messages from the last seconds of a day, so that they arrive on the next day.</summary>
    [Interruption]
    bool LoseOver(Loss loss, End end)
    {
        if (Lobby is null || Global.Instance.IsInMatch || end is End.Week or End.Month)
            return false;
        Player.AdvanceTime(TimeTo(end) - TimeSpan.FromSeconds(4));
        LoseAll(loss);
        PressNextButton();
        Player.Run(8);
        Player.Servers.FaultToInject = null;
        Player.Run(40); // until the game contacts the servers by itself
        PressNextButton();
        return true;
    }

    void LoseAll(Loss loss) =>
        Player.Servers.FaultToInject = _ => loss == Loss.Answers ? new InjectedFault.AnswerLost() : new InjectedFault.Lost();

    /// <summary>Starts maintenance on the servers while the player is in the game.</summary>
    [Interruption]
    bool CloseTheServers()
    {
        if (Lobby is null || Global.Instance.IsInMatch)
            return false;
        var now = Player.Clock.GetUtcNow().UtcDateTime;
        Player.Servers.Maintenance = new(now, now.AddHours(1), "");
        PressOnUntil(() =>
        {
            Player.Servers.Maintenance = null;
            Popup<DefaultPopupUI>()?.ClickClose();
        });
        return true;
    }

    /// <summary>Fills the disk for a while, so that the servers can't save anything.</summary>
    [Interruption]
    void FillTheDisk()
    {
        computer.Disk.IsFull = true;
        PressOnUntil(() => computer.Disk.IsFull = false);
    }

    /// <summary>Presses Escape, but doesn't confirm to quit.</summary>
    [Interruption]
    void PressEscape(Presses presses)
    {
        for (var press = 0; press < (presses == Presses.One ? 1 : 5); press++)
        {
            Player.PressKey(Key.Escape, press: 0.1f);
            Player.Run(presses == Presses.Quick ? 0.1f : Moment);
        }
        if (Popup<DefaultPopupUI>() is { CanBeClosed: true } question)
            question.ClickClose(); // another popup may have covered it
    }

    [Interruption]
    bool PressTwice() => PressNextButton() && PressNextButton();

    /// <summary>Presses the button while the problem lasts, and again when the game has noticed that it is over.</summary>
    void PressOnUntil(Action end)
    {
        PressNextButton();
        Player.Run(30);
        end();
        Player.Run(40); // until the game contacts the servers by itself
        PressNextButton();
    }

    /// <returns>False if the player wants to press nothing, or can't reach the button.</returns>
    bool PressNextButton()
    {
        if (Lobby is null || nextButton?.Invoke() is not { ActiveInTree: true } button
            || App.Pointers.Under(button.ScreenPosition) != button)
        {
            return false;
        }
        Player.Click(button);
        Player.Run(0.1f);
        return true;
    }
}
