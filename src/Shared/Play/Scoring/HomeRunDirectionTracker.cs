/// <summary>
/// Tracks whether a player has hit home runs to left, centre and right field. The next home run after all three starts again.
/// </summary>
public sealed class HomeRunDirectionTracker
{
    readonly bool[] areas = new bool[(int)PredictedHomerunArea.End];

    /// <summary>Three values that state whether the player has hit a home run to left, centre and right field.</summary>
    public IReadOnlyList<bool> Areas => areas;

    public int Count => areas.Count(static marked => marked);

    public bool IsComplete => Count == areas.Length;

    public void Reset() => Array.Clear(areas);

    /// <summary>Marks the part of the field that a home run went to. Returns false if it was already marked.</summary>
    public bool Mark(PredictedHomerunArea area)
    {
        if (IsComplete)
            Reset();
        if (area is < 0 or >= PredictedHomerunArea.End || areas[(int)area])
            return false;
        return areas[(int)area] = true;
    }
}
