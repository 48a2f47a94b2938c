namespace Desktop;

/// <summary>Where the desktop shows words of programs that aren't in front.</summary>
public interface INotes : IDisposable
{
    /// <summary>Works on any thread. Where no desktop shows notes, nothing happens.</summary>
    /// <returns>Ends when the desktop has the note.</returns>
    Task Show(Reminder reminder);

    /// <summary>Takes back what is still shown.</summary>
    void TakeBack(int id);

    /// <returns>Ends when the desktop has let go of them.</returns>
    Task TakeBackAll();

    /// <summary>The player has clicked on a note: they want the game.</summary>
    event Action Clicked;
}
