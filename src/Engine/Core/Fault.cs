namespace Engine;

/// <summary>
/// Catches and logs exceptions, so that an error in one component doesn't end the game. Players can still finish their match.
/// </summary>
public static class Fault
{
    /// <returns>False if an exception was caught.</returns>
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
