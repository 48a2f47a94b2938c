using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Desktop;

/// <summary>
/// Receives the game's links on macOS. The system sends them to the program, even if it has to be started first.
/// </summary>
[SupportedOSPlatform("macos")]
public static class MacLinks
{
    const string Runtime = "/usr/lib/libobjc.dylib";
    const string Foundation = "/System/Library/Frameworks/Foundation.framework/Foundation";

    /// <summary>
    /// Four-character codes: "GURL" is the class and the ID of the event, and "----" is the parameter with the link.
    /// </summary>
    const uint GetUrl = 0x4755524C, DirectObject = 0x2D2D2D2D;

    static Handler? kept; // keeps the delegate alive, because the system can call it at any time

    delegate void Handler(nint self, nint selector, nint message, nint answer);

    /// <summary>
    /// Starts to receive links. Must be called before the window opens, because the link that has
    /// started the program is lost otherwise.
    /// </summary>
    public static void Listen(Action<string> called)
    {
        NativeLibrary.Load(Foundation);
        kept = (_, _, message, _) =>
        {
            var text = Send(Send(message, Name("paramDescriptorForKeyword:"), DirectObject), Name("stringValue"));
            if (text != 0 && Marshal.PtrToStringUTF8(Send(text, Name("UTF8String"))) is { } address)
                called(address);
        };
        var listener = AllocateClass(Class("NSObject"), "SwingvaleLinks", 0);
        AddMethod(listener, Name("open:answer:"), Marshal.GetFunctionPointerForDelegate(kept), "v@:@@");
        RegisterClass(listener);
        Send(
            Send(Class("NSAppleEventManager"), Name("sharedAppleEventManager")),
            Name("setEventHandler:andSelector:forEventClass:andEventID:"), Send(listener, Name("new")), Name("open:answer:"),
            GetUrl, GetUrl);
    }

    [DllImport(Runtime, EntryPoint = "objc_getClass")]
    static extern nint Class([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(Runtime, EntryPoint = "sel_registerName")]
    static extern nint Name([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(Runtime, EntryPoint = "objc_allocateClassPair")]
    static extern nint AllocateClass(nint parent, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, nint extra);

    [DllImport(Runtime, EntryPoint = "objc_registerClassPair")]
    static extern void RegisterClass(nint made);

    [DllImport(Runtime, EntryPoint = "class_addMethod")]
    static extern bool AddMethod(
        nint owner, nint name, nint code, [MarshalAs(UnmanagedType.LPUTF8Str)] string types);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern nint Send(nint target, nint name);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern nint Send(nint target, nint name, uint word);

    [DllImport(Runtime, EntryPoint = "objc_msgSend")]
    static extern nint Send(nint target, nint name, nint handler, nint method, uint kind, uint message);
}
