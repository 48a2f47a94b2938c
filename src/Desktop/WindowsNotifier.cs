using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Engine;

namespace Desktop;

/// <summary>
/// Shows notifications on Windows. They pop up from an icon beside the clock. The icon stays for players who were away, until
/// they click on it or on the notification, or the game removes the notification.
/// </summary>
[SupportedOSPlatform("windows")]
public sealed class WindowsNotifier : IDesktopNotifier
{
    const int Add = 0, Modify = 1, Delete = 2;
    const int HasMessage = 1, HasIcon = 2, HasTip = 4, HasBalloon = 0x10, UsesGameIcon = 4;
    const int IconMessage = 0x8001, BalloonClicked = 0x0405, LeftButtonUp = 0x0202, Quit = 0x0012;
    const int MessageOnlyWindow = -3;

    readonly Lock gate = new();
    readonly ManualResetEventSlim isReady = new();
    readonly WindowProcedure procedure; // this reference prevents garbage collection while Windows can call the procedure
    readonly nint icon;
    nint window;
    int? shown;

    /// <param name="program">The path of the program whose icon is shown.</param>
    public WindowsNotifier(string program)
    {
        (icon, procedure) = (ExtractIcon(0, program, 0), OnMessage);
        new Thread(Listen) { IsBackground = true, Name = "Notes" }.Start();
    }

    delegate nint WindowProcedure(nint window, uint message, nint wParam, nint lParam);

    public event Action Clicked = static () => { };

    public Task Show(ScheduledNotification reminder)
    {
        isReady.Wait();
        lock (gate)
        {
            var data = CreateIconData(HasMessage | HasIcon | HasTip | HasBalloon);
            (data.Title, data.Text) = (Truncate(reminder.Title, 63), Truncate(reminder.Text, 255));
            if (Shell_NotifyIcon(shown is null ? Add : Modify, ref data))
                shown = reminder.Id;
            else
                Log.Info("Windows couldn't show the notification.");
        }
        return Task.CompletedTask;
    }

    public void Remove(int id)
    {
        lock (gate)
        {
            if (shown == id)
                RemoveAll();
        }
    }

    public Task RemoveAll()
    {
        lock (gate)
        {
            if (shown is not null)
            {
                var data = CreateIconData(0);
                Shell_NotifyIcon(Delete, ref data);
                shown = null;
            }
        }
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        RemoveAll();
        if (window != 0) // without a window, PostMessage would end the message loop of the current thread
            PostMessage(window, Quit, 0, 0);
    }

    static string Truncate(string text, int maxLength) => text[..Math.Min(text.Length, maxLength)];

    NotifyIconData CreateIconData(int flags) => new()
    {
        Size = Marshal.SizeOf<NotifyIconData>(),
        Window = window,
        Number = 1,
        Flags = flags,
        Message = IconMessage,
        Icon = icon,
        Tip = "Swingvale",
        Text = "",
        Title = "",
        InfoFlags = UsesGameIcon,
    };

    /// <summary>Runs the message loop of an invisible window, through which Windows reports clicks on notifications.</summary>
    void Listen()
    {
        var type = new WindowClass { Procedure = Marshal.GetFunctionPointerForDelegate(procedure), Name = "SwingvaleNotes" };
        RegisterClass(ref type);
        window = CreateWindowEx(0, type.Name, "", 0, 0, 0, 0, 0, MessageOnlyWindow, 0, 0, 0);
        isReady.Set();
        while (GetMessage(out var message, 0, 0, 0) > 0)
            DispatchMessage(ref message);
    }

    nint OnMessage(nint window, uint message, nint wParam, nint lParam)
    {
        if (message != IconMessage)
            return DefWindowProc(window, message, wParam, lParam);
        if ((int)lParam is BalloonClicked or LeftButtonUp)
        {
            RemoveAll();
            Clicked();
        }
        return 0;
    }

    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    struct NotifyIconData
    {
        public int Size;
        public nint Window;
        public int Number;
        public int Flags;
        public int Message;
        public nint Icon;
        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)] public string Tip;
        public int State;
        public int StateMask;
        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 256)] public string Text;
        public int Version;
        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 64)] public string Title;
        public int InfoFlags;
        public Guid Item;
        public nint LargeIcon;
    }

    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    struct WindowClass
    {
        public int Style;
        public nint Procedure;
        public int ClassExtra;
        public int WindowExtra;
        public nint Program;
        public nint Icon;
        public nint Cursor;
        public nint Background;
        public string? Menu;
        public string Name;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct WindowMessage
    {
        public nint Window;
        public uint Message;
        public nint WParam;
        public nint LParam;
        public uint Time;
        public int X;
        public int Y;
    }

    [DllImport("shell32", EntryPoint = "Shell_NotifyIconW", CharSet = CharSet.Unicode)]
    static extern bool Shell_NotifyIcon(int action, ref NotifyIconData data);

    [DllImport("shell32", EntryPoint = "ExtractIconW", CharSet = CharSet.Unicode)]
    static extern nint ExtractIcon(nint caller, string program, int number);

    [DllImport("user32", EntryPoint = "RegisterClassW", CharSet = CharSet.Unicode)]
    static extern ushort RegisterClass(ref WindowClass windowClass);

    [DllImport("user32", EntryPoint = "CreateWindowExW", CharSet = CharSet.Unicode)]
    static extern nint CreateWindowEx(
        int extendedStyle, string className, string title, int style, int x, int y, int width, int height, nint parent,
        nint menu, nint program, nint data);

    [DllImport("user32", EntryPoint = "DefWindowProcW")]
    static extern nint DefWindowProc(nint window, uint message, nint wParam, nint lParam);

    [DllImport("user32", EntryPoint = "GetMessageW")]
    static extern int GetMessage(out WindowMessage message, nint window, uint min, uint max);

    [DllImport("user32", EntryPoint = "DispatchMessageW")]
    static extern nint DispatchMessage(ref WindowMessage message);

    [DllImport("user32", EntryPoint = "PostMessageW")]
    static extern bool PostMessage(nint window, uint message, nint wParam, nint lParam);
}
