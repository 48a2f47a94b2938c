using SwingvaleGame;
using Tamrik;

public sealed partial class Meanwhile
{
    /// <summary>What a link asks for.</summary>
    public enum Invitation { OfAFriend, OfAFriendAgain, OfTheirOwn, WithoutSense, WithoutASign }

    /// <summary>Where the game is when the link is clicked.</summary>
    public enum GameWindow { Open, Minimised, LongMinimised, Closed }

    /// <summary>What a system's clock that knows no date does while the computer sleeps.</summary>
    public enum SleepingClock { GoesOn, StandsStill }

    static readonly TimeSpan longAbsence = TimeSpan.FromMinutes(20), shortSleep = TimeSpan.FromMinutes(3),
        weeks = TimeSpan.FromDays(23);

    [Happening]
    static void Nothing()
    {
    }

    /// <summary>The desktop brings the running game to the front, and has no address for it.</summary>
    [Happening]
    static void SecondStart() => URLScheme.Instance().NativeOpenURL("");

    [Happening]
    bool Follow(Invitation invitation, GameWindow window)
    {
        if (MakeLink(invitation) is not { } link)
            return false;
        switch (window)
        {
            case GameWindow.Open:
                URLScheme.Instance().NativeOpenURL(link);
                break;
            case GameWindow.Closed:
                home.Link = link;
                App.Platform.Close();
                break;
            default:
                Leave(window == GameWindow.Minimised ? TimeSpan.Zero : longAbsence);
                URLScheme.Instance().NativeOpenURL(link);
                break;
        }
        return true;
    }

    /// <summary>Wherever the game can't follow it at once, the link has to outlast it.</summary>
    [Happening]
    bool FollowAndClose()
    {
        var isClicked = Follow(Invitation.OfAFriend, GameWindow.Open);
        Close();
        return isClicked;
    }

    /// <summary>Closes the game, and starts it again.</summary>
    [Happening]
    void Close() => App.Platform.Close();

    /// <summary>Seasons, offers and letters have ended when the player comes back.</summary>
    [Happening]
    void CloseForWeeks()
    {
        home.Absence = weeks;
        Close();
    }

    /// <summary>Their account is opened on another computer, and this game can only close.</summary>
    [Happening]
    bool PlayElsewhere()
    {
        if (User.Suid == 0)
            return false;
        using (var elsewhere = Caller.Connect(GameFiles.Settings, Player.Servers.GateAddress).GetAwaiter().GetResult())
            elsewhere.LogIn(Account.AccountId).GetAwaiter().GetResult();
        PressOn();
        for (var time = 0; time < 60 && !IsClosed; time++) // whoever goes to the title meanwhile logs in again
        {
            Player.Run(1);
            if (Popup<DefaultPopupUI>() is { CanBeClosed: false } news)
                news.ClickOK();
        }
        return true;
    }

    [Happening]
    void MinimiseAMoment() => Leave(TimeSpan.Zero);

    [Happening]
    void MinimiseForLong() => Leave(longAbsence);

    /// <summary>The computer sleeps with the game open.</summary>
    [Happening]
    void SleepOvernight() => Player.Sleep(TimeSpan.FromHours(10));

    [Happening]
    void SleepForWeeks() => Player.Sleep(weeks);

    /// <summary>The lid is closed for so short a time that the game goes on where it was.</summary>
    /// <returns>False at the title: countdowns whose answers are on their way there are late by that time, and may be.</returns>
    [Happening]
    bool CloseTheLid(SleepingClock clock)
    {
        if (ControllerManager.Instance.Controller is TitleController)
            return false;
        if (clock == SleepingClock.GoesOn)
            Player.Clock.Advance(shortSleep);
        else
            Player.DateError = shortSleep;
        PressOn();
        return true;
    }

    /// <summary>The computer sleeps with the window minimised, and has woken long before its player looks at the game.</summary>
    [Happening]
    void SleepMinimised()
    {
        App.Pause(true);
        var left = home.Reminders.All.Count;
        Player.Run(1);
        Player.Clock.Advance(longAbsence);
        Player.Run(40);
        if (home.Reminders.All.Count < left)
            Blame($"of {left} reminders {home.Reminders.All.Count} are left when the computer has slept");
        App.Pause(false);
    }

    /// <summary>The window is minimised, and comes back.</summary>
    void Leave(TimeSpan time)
    {
        App.Pause(true);
        Player.Run(1);
        Player.Clock.Advance(time);
        App.Pause(false);
    }

    /// <returns>None when nobody can have it: the player has no account yet, or is nobody's friend.</returns>
    string? MakeLink(Invitation invitation)
    {
        if (invitation == Invitation.WithoutSense)
            return $"{BuildSettings.UrlScheme}%%%?&=&=%zz&{FriendLink.SignName}=%F0%9F";
        if (invitation == Invitation.WithoutASign)
            return BuildSettings.UrlScheme;
        if (invitation == Invitation.OfTheirOwn)
            return User.Suid == 0 ? null : FriendLink.From(User.Suid);
        using var friend = Caller.Connect(GameFiles.Settings, Player.Servers.GateAddress).GetAwaiter().GetResult();
        friend.LogIn().GetAwaiter().GetResult();
        var link = friend.Ask<FriendInviteRes>(new FriendInviteReq()).GetAwaiter().GetResult().Url!;
        var sender = FriendLink.SenderOf(FriendLink.SignIn(link))!.Value;
        if (invitation == Invitation.OfAFriendAgain)
        {
            if (User.Suid == 0)
                return null;
            Player.Servers.Store.Change(User.Suid, account =>
            {
                account.InvitedBy = sender;
                return true;
            });
        }
        Expect("the friend isn't there", visit => visit.InvitedBy == sender);
        return link;
    }

    long InvitedBy => Player.Servers.Store.Find(User.Suid)?.InvitedBy ?? 0;
}
