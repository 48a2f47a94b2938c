using System.Diagnostics;

/// <summary>A separate D-Bus session for a test.</summary>
sealed class DBusTestSession : IDisposable
{
    readonly Process daemon = Process.Start(
        new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address"]) { RedirectStandardOutput = true })!;

    public DBusTestSession() =>
        Address = daemon.StandardOutput.ReadLine() ?? throw new InvalidOperationException("No session bus.");

    public string Address { get; }

    public void Dispose()
    {
        daemon.Kill();
        daemon.WaitForExit();
        daemon.Dispose();
    }
}
