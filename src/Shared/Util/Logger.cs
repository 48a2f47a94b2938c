using System.Globalization;

namespace G.Util;

/// <summary>Writes log messages with the current time to the console and to event handlers.</summary>
public static class Logger
{
    public static event Action<string>? LogEvent = DisplayLog;

    public static void DisplayLog(string text) => Console.WriteLine(text);

    public static void Log(string text) => Write(() => text);

    public static void Log(Exception ex) => Write(() => $"{ex.Message}\n{ex.StackTrace}");

    public static void Log(string text, Exception ex) => Write(() => $"{text}\n{ex.Message}\n{ex.StackTrace}");

    public static void Log(string format, params object?[] args) => Write(() => string.Format(format, args));

    /// <summary>Writes a message. Exceptions are ignored, so that logging never interrupts the caller.</summary>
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
