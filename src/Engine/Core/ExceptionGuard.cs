namespace Engine;

/// <summary>Catches and logs exceptions, so that players can still finish their match after an error.</summary>
public static class ExceptionGuard
{
    /// <returns>False if an exception was caught.</returns>
    public static bool TryRun<T>(T argument, Action<T> work)
    {
        try
        {
            work(argument);
            return true;
        }
        catch (Exception e)
        {
            Log.Error(e);
            return false;
        }
    }
}
