using System.Globalization;

namespace G.Util;

/// <summary>
/// Lines with their time, for whoever listens; the console does from the start. Nothing in the game needs it yet.
/// </summary>
public static class Logger
{
    public static event Action<string>? LogEvent = DisplayLog;

    public static void DisplayLog(string text) => Console.WriteLine(text);

    public static void Log(string text) => Write(() => text);

    public static void Log(Exception ex) => Write(() => $"{ex.Message}\n{ex.StackTrace}");

    public static void Log(string text, Exception ex) => Write(() => $"{text}\n{ex.Message}\n{ex.StackTrace}");

    public static void Log(string format, params object?[] args) => Write(() => string.Format(format, args));

    /// <summary>A log never stops the work that it tells of.</summary>
    static void Write(Func<string> text)
    {
        try
        {
            LogEvent?.Invoke($"[{DateTime.Now.ToString("yy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture)}] {text()}");
        }
        catch (Exception)
        {
        }
    }
}
