/// <summary>
/// The thirds of the field that have had their home run. The last one completes the round, and a new one begins.
/// </summary>
public sealed class CyclingRound
{
    readonly bool[] areas = new bool[(int)PredictedHomerunArea.End];

    /// <summary>Left, centre and right.</summary>
    public IReadOnlyList<bool> Areas => areas;

    public int Count => areas.Count(static marked => marked);

    public bool IsComplete => Count == areas.Length;

    public void Reset() => Array.Clear(areas);

    /// <returns>Whether this home run is the first in its third.</returns>
    public bool Mark(PredictedHomerunArea area)
    {
        if (IsComplete)
            Reset();
        if (area is < 0 or >= PredictedHomerunArea.End || areas[(int)area])
            return false;
        return areas[(int)area] = true;
    }
}
