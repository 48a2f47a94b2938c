using System.Diagnostics;

/// <summary>Starts this program in another process. This also works from tests, which run in a different program.</summary>
static class ProgramRestarter
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(ProgramRestarter).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
