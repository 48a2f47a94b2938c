using System.Collections.Concurrent;
using Desktop;
using Tmds.DBus.Protocol;

/// <summary>A fake desktop notification service that records which notifications are visible.</summary>
sealed class FakeNotificationService : IPathMethodHandler, IDisposable
{
    const string Name = "org.freedesktop.Notifications";

    readonly DBusConnection bus;
    uint last;

    FakeNotificationService(string address) => bus = new(address);

    public ConcurrentDictionary<uint, string> Shown { get; } = [];

    public string Path => "/org/freedesktop/Notifications";

    public bool HandlesChildPaths => false;

    public static async Task<FakeNotificationService> Start(string address)
    {
        var service = new FakeNotificationService(address);
        await service.bus.ConnectAsync();
        service.bus.AddMethodHandler(service);
        await service.bus.RequestNameAsync(Name);
        return service;
    }

    public void Click(uint note)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteSignalHeader(null, Path, Name, "ActionInvoked", "us");
        writer.WriteUInt32(note);
        writer.WriteString("default");
        bus.TrySendMessage(writer.CreateMessage());
    }

    public ValueTask HandleMethodAsync(MethodContext context)
    {
        if (context.Request.MemberAsString == "Notify")
            Answer(context, Show(context.Request.GetBodyReader()));
        else if (context.Request.MemberAsString == "CloseNotification")
            Close(context);
        return default;
    }

    public void Dispose() => bus.Dispose();

    uint Show(Reader note)
    {
        note.ReadString();
        var id = note.ReadUInt32() is var old and > 0 ? old : ++last;
        note.ReadString();
        var text = $"{note.ReadString()}: {note.ReadString()}";
        note.ReadArrayOfString();
        Shown[id] = $"{text} ({(NotificationUrgency)note.ReadDictionaryOfStringToVariantValue()["urgency"].GetByte()})";
        return id;
    }

    static void Answer(MethodContext context, uint id)
    {
        using var writer = context.CreateReplyWriter("u");
        writer.WriteUInt32(id);
        context.Reply(writer.CreateMessage());
    }

    void Close(MethodContext context)
    {
        Shown.TryRemove(context.Request.GetBodyReader().ReadUInt32(), out _);
        using var writer = context.CreateReplyWriter(null);
        context.Reply(writer.CreateMessage());
    }
}
