using System.Diagnostics;

/// <summary>This program once more, in a process of its own. Tests use it too, whose own program is another.</summary>
static class OwnProgram
{
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo(Path.ChangeExtension(typeof(OwnProgram).Assembly.Location, null), arguments)
        {
            RedirectStandardOutput = true,
        })!;
}
