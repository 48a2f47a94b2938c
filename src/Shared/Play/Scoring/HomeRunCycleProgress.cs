/// <summary>Tracks which parts of the field a player has hit home runs to. Starts again after all three.</summary>
public sealed class HomeRunCycleProgress
{
    readonly bool[] areas = new bool[(int)PredictedHomerunArea.End];

    /// <summary>Whether there has been a home run to the left, centre and right part.</summary>
    public IReadOnlyList<bool> Areas => areas;

    public int Count => areas.Count(static marked => marked);

    public bool IsComplete => Count == areas.Length;

    public void Reset() => Array.Clear(areas);

    /// <returns>Whether the player still needed a home run to this part of the field.</returns>
    public bool Mark(PredictedHomerunArea area)
    {
        if (IsComplete)
            Reset();
        if (area is < 0 or >= PredictedHomerunArea.End || areas[(int)area])
            return false;
        return areas[(int)area] = true;
    }
}
