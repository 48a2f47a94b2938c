using System.Runtime.InteropServices;

namespace Native;

/// <summary>Windows remembers for each button whether it was pressed since the last question.</summary>
sealed partial class WindowsClicks : ShortClicks
{
    const int Left = 1, Right = 2, HasSwappedButtons = 23;

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int button);

    [LibraryImport("user32.dll")]
    private static partial int GetSystemMetrics(int what);

    protected override (bool Began, bool Ended) Look()
    {
        var state = GetAsyncKeyState(GetSystemMetrics(HasSwappedButtons) == 0 ? Left : Right);
        var (isDown, wasPressed) = (state < 0, (state & 1) != 0);
        return (wasPressed, !isDown);
    }
}
