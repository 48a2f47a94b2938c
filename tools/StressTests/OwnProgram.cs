using System.Diagnostics;

/// <summary>Starts this program in another process. This also works from tests, which run in a different program.</summary>
static class OwnProgram
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(OwnProgram).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
