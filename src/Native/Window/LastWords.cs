using System.Runtime.InteropServices;

namespace Native;

/// <summary>Tells why the game can't begin. Its own window can't: there is none.</summary>
public static partial class LastWords
{
    const uint ErrorSign = 0x10;

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string title, uint kind);

    /// <summary>For places that only the program above knows.</summary>
    public static event Action<string> Said = static _ => { };

    public static void Say(string text)
    {
        Console.Error.WriteLine(text);
        Said(text);
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0) // a game that was clicked has no other place for words
            ShowMessage(0, text, "Swingvale", ErrorSign);
    }
}
