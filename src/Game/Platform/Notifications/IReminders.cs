namespace Tamrik;

/// <summary>Keeps words for the player until their time has come, also when the game is closed by then.</summary>
public interface IReminders
{
    /// <param name="id">A later one with the same number takes its place.</param>
    void Schedule(int id, TimeSpan delay, string title, string text);

    void Cancel(int id);
}

/// <summary>For games that nobody waits for.</summary>
sealed class NoReminders : IReminders
{
    public void Schedule(int id, TimeSpan delay, string title, string text)
    {
    }

    public void Cancel(int id)
    {
    }
}
