namespace Engine;

/// <summary>
/// What goes on while games run. Each game also hears its own reports, in <see cref="App.Logged"/>: tests listen there, since
/// several run side by side.
/// </summary>
public static class Log
{
    /// <summary>Everything in this process, worker threads included.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(Exception e) => Write(LogLevel.Error, e.ToString());

    static void Write(LogLevel level, string text)
    {
        if (level != LogLevel.Info)
            Console.Error.WriteLine($"{level}: {text}");
        Written?.Invoke(level, text);
        App.TellLogged(level, text);
    }
}

public enum LogLevel { Info, Warning, Error }
