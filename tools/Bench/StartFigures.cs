using System.Diagnostics;
using Engine;

static class StartFigures
{
    /// <summary>From the start of the program to its first picture, for somebody who has played before.</summary>
    [Figure("first-picture", "s")]
    static double FirstPicture()
    {
        var files = Directory.CreateTempSubdirectory("swingvale").FullName;
        try
        {
            Start(files);
            return Start(files);
        }
        finally
        {
            Directory.Delete(files, recursive: true);
        }
    }

    /// <returns>Seconds until the picture of the first frame was saved.</returns>
    static double Start(string files)
    {
        var program = Path.Combine(ContentFolder.Find(), "..", "bin", "Swingvale", "release", "Swingvale");
        var picture = Path.Combine(files, "first.png");
        File.Delete(picture);
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo(program, ["--picture", picture, "--after", "0.01"])
        {
            Environment = { ["XDG_DATA_HOME"] = files },
        })!;
        while (!File.Exists(picture) && !game.HasExited)
            Thread.Sleep(1);
        var seconds = watch.Elapsed.TotalSeconds;
        game.WaitForExit();
        return game.ExitCode == 0 ? seconds : throw new InvalidOperationException("The game did not start.");
    }
}
