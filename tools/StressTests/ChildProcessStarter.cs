using System.Diagnostics;

/// <summary>Starts the program StressTests in a new process, even if a test project is running the stress test.</summary>
static class ChildProcessStarter
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(ChildProcessStarter).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
