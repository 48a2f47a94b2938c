using System.Diagnostics;

/// <summary>Starts this program in another process. This also works from tests, which run in a different program.</summary>
static class ChildProcessStarter
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(ChildProcessStarter).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
