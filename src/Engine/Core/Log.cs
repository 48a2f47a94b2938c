namespace Engine;

/// <summary>Writes log messages. Use <see cref="App.Logged"/> to receive only the messages of a single game.</summary>
public static class Log
{
    /// <summary>Raised for every log message of this process, including those of worker threads.</summary>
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
        App.RaiseLogged(level, text);
    }
}

public enum LogLevel { Info, Warning, Error }
