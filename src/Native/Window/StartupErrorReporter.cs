using System.Runtime.InteropServices;

namespace Native;

/// <summary>
/// Reports why the game can't start or has crashed. At such a time, there is no window that could show the message.
/// </summary>
public static partial class StartupErrorReporter
{
    const uint ErrorIcon = 0x10;

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string title, uint kind);

    /// <summary>Raised for each message, so that the program can also report it in another way.</summary>
    public static event Action<string> Reported = static _ => { };

    public static void Report(string text)
    {
        Console.Error.WriteLine(text);
        Reported(text);
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0) // without a console, show a message box
            ShowMessage(0, text, "Swingvale", ErrorIcon);
    }
}
