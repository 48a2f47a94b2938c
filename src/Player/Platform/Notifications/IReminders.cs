namespace Tamrik;

/// <summary>Keeps words for the player until their time has come, even when the game is closed by then.</summary>
public interface IReminders
{
    void Schedule(Note note);

    /// <summary>Forgets what is still to come, and takes back what is shown.</summary>
    void Cancel(int id);

    /// <summary>Takes back all that is shown.</summary>
    void ClearShown();
}

/// <summary>Words for later.</summary>
/// <param name="Id">A later one with the same number takes its place.</param>
public readonly record struct Note(int Id, TimeSpan Delay, string Title, string Text)
{
    /// <summary>Comes again each time this has passed; zero for only once.</summary>
    public TimeSpan Every { get; init; }

    public Notification.Importance Importance { get; init; } = Notification.Importance.Default;
}

/// <summary>For games that nobody waits for.</summary>
sealed class NoReminders : IReminders
{
    public void Schedule(Note note)
    {
    }

    public void Cancel(int id)
    {
    }

    public void ClearShown()
    {
    }
}
