namespace Engine;

/// <summary>
/// A fault in one thing doesn't keep the others from their work: it is logged, and whoever is in the midst of a match can play it
/// to its end.
/// </summary>
public static class Fault
{
    /// <returns>False when it has failed.</returns>
    public static bool Contain<T>(T thing, Action<T> work)
    {
        try
        {
            work(thing);
            return true;
        }
        catch (Exception e)
        {
            Log.Error(e);
            return false;
        }
    }
}
