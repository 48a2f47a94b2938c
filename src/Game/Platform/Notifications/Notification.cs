using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Words to a player who isn't in the game.</summary>
public static class Notification
{
    public delegate void ScheduleResult(bool result, string id);

    static IReminders Reminders => App.Current.ServiceOrNull<IReminders>() ?? new NoReminders();

    /// <summary>How many things wait for the player, on the window's title; 0 takes the number away.</summary>
    public static void SetAppIconBadgeCount(int count) => App.Current.Platform.ShowCount(count);

    /// <param name="id">A number as text.</param>
    /// <param name="callback">Hears at once whether it is kept.</param>
    public static void ScheduleUserNotification(string id, string title, string body, long seconds, ScheduleResult callback)
    {
        var isNumber = int.TryParse(id, CultureInfo.InvariantCulture, out var number);
        if (isNumber)
            Reminders.Schedule(number, TimeSpan.FromSeconds(seconds), title, body);
        callback(isNumber, id);
    }

    public static void CancelUserNotification(string id) => Reminders.Cancel(int.Parse(id, CultureInfo.InvariantCulture));
}
