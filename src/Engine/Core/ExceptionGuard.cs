namespace Engine;

/// <summary>
/// Catches and logs exceptions, so that an error in one component doesn't end the game. Players can still finish their match.
/// </summary>
public static class ExceptionGuard
{
    /// <returns>False if an exception was caught.</returns>
    public static bool TryRun<T>(T thing, Action<T> work)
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
