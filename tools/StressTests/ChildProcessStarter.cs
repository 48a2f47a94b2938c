using System.Diagnostics;

/// <summary>Starts the program StressTests in a new process, also when the current process is a test runner.</summary>
static class ChildProcessStarter
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(ChildProcessStarter).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
