using Tamrik;

/// <summary>Shows nobody anything, and knows what it was asked to show.</summary>
public sealed class KeptReminders : IReminders
{
    public Dictionary<int, Note> All { get; } = [];

    /// <summary>Nothing of them is shown any more.</summary>
    public bool IsClear { get; private set; }

    public void Schedule(Note note)
    {
        All[note.Id] = note;
        IsClear = false;
    }

    public void Cancel(int id) => All.Remove(id);

    public void ClearShown() => IsClear = true;
}
