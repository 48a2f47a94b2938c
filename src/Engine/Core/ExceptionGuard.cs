namespace Engine;

/// <summary>Catches and logs exceptions, so that players can still finish their match after an error.</summary>
public static class ExceptionGuard
{
    /// <summary>Runs an action. If it throws an exception, logs the exception and returns false.</summary>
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
