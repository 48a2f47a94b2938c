using System.Collections.Concurrent;
using Engine;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>Shows notifications on Linux desktops, through the standard D-Bus service for notifications.</summary>
public sealed class LinuxNotifier : IDesktopNotifier
{
    const string Service = "org.freedesktop.Notifications", ObjectPath = "/org/freedesktop/Notifications";
    const string DefaultAction = "default";
    const int DefaultTimeout = -1;

    /// <summary>The address of the D-Bus session bus. Null if no address is found, and on systems other than Linux.</summary>
    public static string? SessionBusAddress
    {
        get
        {
            try
            {
                return OperatingSystem.IsLinux() ? DBusAddress.Session : null;
            }
            catch (DllNotFoundException)
            {
                return null; // the D-Bus address can't be found without the library libX11
            }
        }
    }

    readonly string icon;
    readonly ConcurrentDictionary<int, uint> shown = [];
    readonly Task<DBusConnection?> connecting;

    public LinuxNotifier(string address, string icon)
    {
        this.icon = icon;
        connecting = Task.Run(() => Connect(address));
    }

    public event Action Clicked = static () => { };

    public Task Show(ScheduledNotification reminder) => Send(async bus =>
    {
        var id = await bus.CallMethodAsync(
            CreateNotifyMessage(bus, reminder), static (message, _) => message.GetBodyReader().ReadUInt32(), null)
            .ConfigureAwait(false);
        shown[reminder.Id] = id;
    });

    public void Remove(int id) => _ = Close(id);

    public Task RemoveAll() => Task.WhenAll(shown.Keys.Select(Close));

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

    Task Close(int id) => shown.TryRemove(id, out var desktopId)
        ? Send(bus => bus.CallMethodAsync(CreateCloseMessage(bus, desktopId)))
        : Task.CompletedTask;

    void OnClicked(Notification<uint> signal)
    {
        if (signal.HasValue && shown.Values.Contains(signal.Value))
            Clicked();
    }

    async Task Send(Func<DBusConnection, Task> send)
    {
        try
        {
            if (await connecting.ConfigureAwait(false) is { } bus)
                await send(bus).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            Log.Info($"A notification couldn't be shown: {error.Message}");
        }
    }

    MessageBuffer CreateNotifyMessage(DBusConnection bus, ScheduledNotification reminder)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ObjectPath, Service, "Notify", "susssasa{sv}i");
        writer.WriteString("Swingvale");
        writer.WriteUInt32(shown.GetValueOrDefault(reminder.Id));
        writer.WriteString(icon);
        writer.WriteString(reminder.Title);
        writer.WriteString(reminder.Text);
        writer.WriteArray(new[] { DefaultAction, "Swingvale" });
        writer.WriteDictionary(new Dictionary<string, VariantValue> { ["urgency"] = VariantValue.Byte((byte)reminder.Urgency) });
        writer.WriteInt32(DefaultTimeout);
        return writer.CreateMessage();
    }

    static MessageBuffer CreateCloseMessage(DBusConnection bus, uint id)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ObjectPath, Service, "CloseNotification", "u");
        writer.WriteUInt32(id);
        return writer.CreateMessage();
    }
}
