/*
 * Checks which reminders the game schedules when the player leaves, and that they go when the
 * player returns. A FakeNotificationScheduler set as the app's service records each reminder's
 * delay under its id, and App.Pause plays leaving with true and returning with false. The last
 * test is separate and covers the parsing of link parameters.
 */
using Tamrik;

public sealed class ReminderNotificationTests
{
    [Fact]
    public void Reminders_AreOnlyScheduledWhilePlayerIsAway()
    {
        using var player = new OnlinePlayer();
        var recorded = new FakeNotificationScheduler();
        // Set before the lobby is entered, so that a reminder scheduled on the way in would show
        // up in the check for none.
        player.App.SetService<INotificationScheduler>(recorded);
        player.EnterLobby();
        player.Play(() => Global.Instance.LobbyDataLoad, atMost: 30, () => UIManager.Instance.ClearPopup());
        var box = User.RewardBoxes[0];
        Assert.Empty(recorded.All);

        Global.Instance.LeagueRemainTime.Time = TimeSpan.FromDays(3);
        Global.Instance.GlobalRankEndRemainTime.Time = TimeSpan.FromDays(3) + TimeSpan.FromMinutes(20);
        player.App.Pause(true);
        Assert.Contains((int)Global.LocalNotificationType.DailyRewardInit, recorded.All.Keys);
        Assert.Contains((int)Global.LocalNotificationType.GlobalRankEnd, recorded.All.Keys);
        Assert.DoesNotContain((int)Global.LocalNotificationType.LeagueEnd, recorded.All.Keys);
        // Whether the box is locked depends on the account, so the expectation is taken from the
        // box.
        Assert.Equal(box.IsLock, recorded.All.ContainsKey((int)Global.LocalNotificationType.RewardBoxUnlock));
        Assert.All(recorded.All.Values, delay => Assert.InRange(delay, TimeSpan.FromSeconds(1), TimeSpan.FromDays(40)));

        player.App.Pause(false);
        Assert.Empty(recorded.All);
        Assert.True(recorded.IsClear);
        // With no time left for the league, its reminder appears, 10 minutes ahead. With three
        // days left it was absent.
        Global.Instance.LeagueRemainTime.Time = TimeSpan.Zero;
        player.App.Pause(true);
        Assert.Equal(TimeSpan.FromMinutes(10), recorded.All[(int)Global.LocalNotificationType.LeagueEnd]);
        player.App.Pause(false);
        SaveData.Instance.Push = false;
        player.App.Pause(true);
        Assert.Empty(recorded.All);
    }

    [Fact]
    public void MinimizedGame_NotifiesPlayerOfMailAndMaintenance()
    {
        using var player = new OnlinePlayer();
        var recorded = new FakeNotificationScheduler();
        player.App.SetService<INotificationScheduler>(recorded);
        player.GoToLobby();
        player.App.Pause(true);
        player.SendMail((ItemKind.Gold, 0, 100));
        // A missing entry has to read as MaxValue here, because the usual default is Zero, the
        // very value awaited.
        player.Play(
            () => recorded.All.GetValueOrDefault((int)Global.ServerEvent.Mail, TimeSpan.MaxValue) == TimeSpan.Zero, atMost: 90);
        var start = player.Clock.GetUtcNow().UtcDateTime;
        player.Servers.Maintenance = new(start, start.AddHours(2), "New grass.");
        player.Play(() => recorded.All.ContainsKey((int)Global.ServerEvent.Maintenance), atMost: 90);
    }

    /// <summary>After a long sleep, the game returns to the title on its own. This must not delete the reminders.</summary>
    [Fact]
    public void ComputerSleepWhileGameIsMinimized_KeepsReminders()
    {
        using var player = new OnlinePlayer();
        var recorded = new FakeNotificationScheduler();
        player.App.SetService<INotificationScheduler>(recorded);
        player.GoToLobby();
        player.App.Pause(true);
        // A copy, since the recorded collection may change during the sleep. It must not be empty,
        // or the comparison would prove nothing.
        var left = recorded.All.ToArray();
        player.Run(seconds: 1);
        player.Clock.Advance(TimeSpan.FromHours(1));
        // Waits for the old lobby to go first, as otherwise the next condition could be met by it
        // instead of the new one.
        player.Play(static () => LobbyController.Current is null);
        player.Play(static () => LobbyController.Current?.Entry.IsDataCheck == true, atMost: 60);
        Assert.NotEmpty(left);
        Assert.Equal(left, recorded.All);
        Assert.False(recorded.IsClear);
    }

    [Fact]
    public void ParseQueryString_ReturnsDecodedParameters()
    {
        // Only the first equals sign separates name and value, so the one at the end of the token
        // stays.
        Assert.Equal("abc=", URLScheme.ParseQueryString("swingvale://invite?invite_token=abc=&x=1")["invite_token"]);
        // The last of two equal names wins, a name without a value gives an empty string, and the
        // empty part between the ampersands does no harm. The plain space before the 5 goes, the
        // encoded one stays.
        var parameters = URLScheme.ParseQueryString("a=1&a=2&flag&&b= 5%20m");
        Assert.Equal(("2", "", "5 m"), (parameters["a"], parameters["flag"], parameters["b"]));
    }
}
