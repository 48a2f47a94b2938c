using System.Diagnostics;

/// <summary>Starts the program StressTests in a new process. Test projects can also call this.</summary>
static class ChildProcessStarter
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(ChildProcessStarter).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
