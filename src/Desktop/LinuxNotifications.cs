using System.Collections.Concurrent;
using Engine;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>Notifications on Linux desktops, which all offer the same D-Bus service for them.</summary>
public sealed class LinuxNotifications : IDesktopNotifications
{
    const string Service = "org.freedesktop.Notifications", Place = "/org/freedesktop/Notifications";
    const string Click = "default";
    const int UntilTheDesktopThinks = -1;

    /// <summary>The address of the D-Bus session bus, or null if there is none.</summary>
    public static string? Bus
    {
        get
        {
            try
            {
                return OperatingSystem.IsLinux() ? DBusAddress.Session : null;
            }
            catch (DllNotFoundException)
            {
                return null; // the address is looked up with a library of the window system, which may be missing
            }
        }
    }

    readonly string icon;
    readonly ConcurrentDictionary<int, uint> shown = [];
    readonly Task<DBusConnection?> connecting;

    /// <param name="address">The address of the D-Bus session bus.</param>
    /// <param name="icon">The path of a picture file.</param>
    public LinuxNotifications(string address, string icon)
    {
        this.icon = icon;
        connecting = Task.Run(() => Connect(address)); // in the background, so that the window opens faster
    }

    public event Action Clicked = static () => { };

    public Task Show(Reminder reminder) => Tell(async bus =>
    {
        var id = await bus.CallMethodAsync(Note(bus, reminder), static (message, _) => message.GetBodyReader().ReadUInt32(), null)
            .ConfigureAwait(false);
        shown[reminder.Id] = id;
    });

    public void TakeBack(int id) => _ = Close(id);

    public Task TakeBackAll() => Task.WhenAll(shown.Keys.Select(Close));

    public void Dispose()
    {
        if (connecting.IsCompletedSuccessfully)
            connecting.Result?.Dispose();
    }

    async Task<DBusConnection?> Connect(string address)
    {
        try
        {
            var bus = new DBusConnection(address);
            await bus.ConnectAsync().ConfigureAwait(false);
            var rule = new MatchRule { Type = MessageType.Signal, Interface = Service, Member = "ActionInvoked" };
            await bus.AddMatchAsync(
                rule, static (message, _) => message.GetBodyReader().ReadUInt32(), OnClicked, emitOnCapturedContext: false,
                ObserverFlags.None).ConfigureAwait(false);
            return bus;
        }
        catch (Exception error)
        {
            Log.Info($"Desktop notifications aren't available: {error.Message}");
            return null;
        }
    }

    Task Close(int id) => shown.TryRemove(id, out var known)
        ? Tell(bus => bus.CallMethodAsync(Closing(bus, known)))
        : Task.CompletedTask;

    void OnClicked(Notification<uint> note)
    {
        if (note.HasValue && shown.Values.Contains(note.Value))
            Clicked();
    }

    async Task Tell(Func<DBusConnection, Task> say)
    {
        try
        {
            if (await connecting.ConfigureAwait(false) is { } bus)
                await say(bus).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            Log.Info($"A notification couldn't be shown: {error.Message}");
        }
    }

    MessageBuffer Note(DBusConnection bus, Reminder reminder)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Place, Service, "Notify", "susssasa{sv}i");
        writer.WriteString("Swingvale");
        writer.WriteUInt32(shown.GetValueOrDefault(reminder.Id)); // replaces the older notification with this ID
        writer.WriteString(icon);
        writer.WriteString(reminder.Title);
        writer.WriteString(reminder.Text);
        writer.WriteArray(new[] { Click, "Swingvale" });
        writer.WriteDictionary(new Dictionary<string, VariantValue> { ["urgency"] = VariantValue.Byte((byte)reminder.Urgency) });
        writer.WriteInt32(UntilTheDesktopThinks);
        return writer.CreateMessage();
    }

    static MessageBuffer Closing(DBusConnection bus, uint id)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Place, Service, "CloseNotification", "u");
        writer.WriteUInt32(id);
        return writer.CreateMessage();
    }
}
