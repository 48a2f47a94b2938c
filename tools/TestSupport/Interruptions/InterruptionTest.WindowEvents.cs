using SwingvaleGame;
using Tamrik;

public sealed partial class InterruptionTest
{
    public enum InvitationLinkType { FromFriend, FromSameFriendAgain, FromOwnAccount, Malformed, Empty }

    /// <summary>The state of the game when a link is opened.</summary>
    public enum GameWindowState { Open, Minimised, LongMinimised, Closed }

    /// <summary>What the system's monotonic clock does while the computer sleeps.</summary>
    public enum ClockDuringSleep { Continues, Stops }

    static readonly TimeSpan longAbsence = TimeSpan.FromMinutes(20), shortSleep = TimeSpan.FromMinutes(3),
        weeks = TimeSpan.FromDays(23);

    [InterruptionStep]
    static void NoEvent()
    {
    }

    /// <summary>Simulates a second start of the game. The running game then gets an empty link, which it must ignore.</summary>
    [InterruptionStep]
    static void StartGameAgain() => URLScheme.Instance().NativeOpenURL("");

    [InterruptionStep]
    bool OpenInvitation(InvitationLinkType invitation, GameWindowState window)
    {
        if (MakeLink(invitation) is not { } link)
            return false;
        switch (window)
        {
            case GameWindowState.Open:
                URLScheme.Instance().NativeOpenURL(link);
                break;
            case GameWindowState.Closed:
                computer.Link = link;
                App.Platform.Close();
                break;
            default:
                Minimise(window == GameWindowState.Minimised ? TimeSpan.Zero : longAbsence);
                URLScheme.Instance().NativeOpenURL(link);
                break;
        }
        return true;
    }

    /// <summary>Opens a link and closes the game before it has followed the link. The link must not be lost.</summary>
    [InterruptionStep]
    bool OpenInvitationAndClose()
    {
        var isClicked = OpenInvitation(InvitationLinkType.FromFriend, GameWindowState.Open);
        CloseGame();
        return isClicked;
    }

    /// <summary>Closes the game, which the test then starts again.</summary>
    [InterruptionStep]
    void CloseGame() => App.Platform.Close();

    /// <summary>Closes the game for weeks, in which seasons, offers and mail expire.</summary>
    [InterruptionStep]
    void CloseGameForWeeks()
    {
        computer.Absence = weeks;
        CloseGame();
    }

    /// <summary>Logs in to the account on another computer. After that, this game can only be closed.</summary>
    [InterruptionStep]
    bool LogInOnOtherComputer()
    {
        if (User.Suid == 0)
            return false;
        using (var elsewhere = LobbyClient.Connect(GameFiles.Settings, Player.Servers.GateAddress).GetAwaiter().GetResult())
            elsewhere.LogIn(Account.AccountId).GetAwaiter().GetResult();
        PressNextButton();
        for (var time = 0; time < 60 && !IsClosed; time++)
        {
            Player.Run(1);
            if (Popup<DefaultPopupUI>() is { CanBeClosed: false } news)
                news.ClickOK();
        }
        return true;
    }

    [InterruptionStep]
    void MinimiseBriefly() => Minimise(TimeSpan.Zero);

    [InterruptionStep]
    void MinimiseForMinutes() => Minimise(longAbsence);

    [InterruptionStep]
    void SleepOvernight() => Player.Sleep(TimeSpan.FromHours(10));

    [InterruptionStep]
    void SleepForWeeks() => Player.Sleep(weeks);

    /// <summary>Lets the computer sleep so briefly that the game continues without a restart.</summary>
    /// <returns>Returns false on the title screen, because countdowns that are loading there would become wrong.</returns>
    [InterruptionStep]
    bool SleepBriefly(ClockDuringSleep clock)
    {
        if (ControllerManager.Instance.Controller is TitleController)
            return false;
        if (clock == ClockDuringSleep.Continues)
            Player.Clock.Advance(shortSleep);
        else
            Player.DateError = shortSleep;
        PressNextButton();
        return true;
    }

    /// <summary>Lets the computer sleep with a minimised window, which is only restored some time later.</summary>
    [InterruptionStep]
    void SleepMinimised()
    {
        App.Pause(true);
        var left = computer.Reminders.All.Count;
        Player.Run(1);
        Player.Clock.Advance(longAbsence);
        Player.Run(40);
        if (computer.Reminders.All.Count < left)
            AddFault($"of {left} reminders, only {computer.Reminders.All.Count} remain after the computer has slept");
        App.Pause(false);
    }

    void Minimise(TimeSpan time)
    {
        App.Pause(true);
        Player.Run(1);
        Player.Clock.Advance(time);
        App.Pause(false);
    }

    /// <summary>Creates a link. Returns null if the link requires an account and the player has none yet.</summary>
    string? MakeLink(InvitationLinkType invitation)
    {
        if (invitation == InvitationLinkType.Malformed)
            return $"{BuildSettings.UrlScheme}%%%?&=&=%zz&{FriendInviteLink.TokenParameter}=%F0%9F";
        if (invitation == InvitationLinkType.Empty)
            return BuildSettings.UrlScheme;
        if (invitation == InvitationLinkType.FromOwnAccount)
            return User.Suid == 0 ? null : FriendInviteLink.Create(User.Suid);
        using var friend = LobbyClient.Connect(GameFiles.Settings, Player.Servers.GateAddress).GetAwaiter().GetResult();
        friend.LogIn().GetAwaiter().GetResult();
        var link = friend.Ask<FriendInviteRes>(new FriendInviteReq()).GetAwaiter().GetResult().Url!;
        var sender = FriendInviteLink.GetSenderId(FriendInviteLink.ExtractToken(link))!.Value;
        if (invitation == InvitationLinkType.FromSameFriendAgain)
        {
            if (User.Suid == 0)
                return null;
            Player.Servers.Store.Change(User.Suid, account => account.InvitedBy = sender);
        }
        Expect("the friend is missing", visit => visit.InvitedBy == sender);
        return link;
    }

    long InvitedBy => Player.Servers.Store.Find(User.Suid)?.InvitedBy ?? 0;
}
