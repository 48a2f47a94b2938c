using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Desktop;

/// <summary>Receives the game's links on macOS. The system starts the game if necessary, and then sends it the link.</summary>
[SupportedOSPlatform("macos")]
public static class MacDeepLinkReceiver
{
    const string Runtime = "/usr/lib/libobjc.dylib";
    const string Foundation = "/System/Library/Frameworks/Foundation.framework/Foundation";

    /// <summary>The four characters "GURL", by which macOS identifies events that open a link.</summary>
    const uint GetUrl = 0x4755524C;

    /// <summary>The four characters "----", by which macOS identifies the main parameter of an event, here the link.</summary>
    const uint DirectObject = 0x2D2D2D2D;

    static Handler? handler; // this reference prevents garbage collection, because macOS calls the handler later

    delegate void Handler(nint self, nint selector, nint message, nint answer);

    /// <summary>Receives links. Must be called before the window opens, or the link that started the program is lost.</summary>
    public static void Listen(Action<string> linkOpened)
    {
        NativeLibrary.Load(Foundation);
        handler = (_, _, message, _) =>
        {
            var text = Send(Send(message, Selector("paramDescriptorForKeyword:"), DirectObject), Selector("stringValue"));
            if (text != 0 && Marshal.PtrToStringUTF8(Send(text, Selector("UTF8String"))) is { } address)
                linkOpened(address);
        };
        var listener = AllocateClass(GetClass("NSObject"), "SwingvaleLinks", 0);
        AddMethod(listener, Selector("open:answer:"), Marshal.GetFunctionPointerForDelegate(handler), "v@:@@");
        RegisterClass(listener);
        Send(
            Send(GetClass("NSAppleEventManager"), Selector("sharedAppleEventManager")),
            Selector("setEventHandler:andSelector:forEventClass:andEventID:"), Send(listener, Selector("new")),
            Selector("open:answer:"), GetUrl, GetUrl);
    }

    [DllImport(Runtime, EntryPoint = "objc_getClass")]
    static extern nint GetClass([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(Runtime, EntryPoint = "sel_registerName")]
    static extern nint Selector([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(Runtime, EntryPoint = "objc_allocateClassPair")]
    static extern nint AllocateClass(nint parent, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, nint extra);

    [DllImport(Runtime, EntryPoint = "objc_registerClassPair")]
    static extern void RegisterClass(nint newClass);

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
