namespace Desktop;

public interface IDesktopNotifier : IDisposable
{
    /// <summary>Shows a notification, if the desktop supports it. Can be called on any thread.</summary>
    /// <returns>Returns a task that completes when the desktop has received the notification, or after an error.</returns>
    Task Show(ScheduledNotification reminder);

    /// <summary>Removes a notification from the desktop, if the desktop supports it.</summary>
    void Remove(int id);

    /// <summary>Removes all notifications that this object has shown, if the desktop supports it.</summary>
    /// <returns>Returns a task that completes when the notifications have been removed, or after an error.</returns>
    Task RemoveAll();

    /// <summary>Raised when the player has clicked on a notification. Some desktops don't report these clicks.</summary>
    event Action Clicked;
}
