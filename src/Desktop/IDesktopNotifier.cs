namespace Desktop;

/// <summary>Shows notifications on the player's desktop.</summary>
public interface IDesktopNotifier : IDisposable
{
    /// <summary>Shows a notification, if the desktop supports it. Can be called on any thread.</summary>
    /// <returns>A task that completes when the desktop has received the notification.</returns>
    Task Show(ScheduledNotification reminder);

    /// <summary>Removes a notification from the desktop, if the desktop supports it.</summary>
    void Remove(int id);

    /// <returns>A task that completes when the desktop has removed the notifications.</returns>
    Task RemoveAll();

    /// <summary>Raised when the player has clicked on a notification, which should open the game.</summary>
    event Action Clicked;
}
