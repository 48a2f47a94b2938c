using Native;

/// <summary>Plays from the first screen to the first duel, lists all clicks, and saves a screenshot of each step.</summary>
static class FirstStartScreenshots
{
    public static void Fill(string folder, NativePlatform window, string? language)
    {
        var screenshots = new ScreenshotFolder(folder, window);
        using var player = screenshots.StartGame(new());
        LanguageSettings.Current = SceneTemplateViewer.Languages[language ?? "en"];
        var log = new List<(double Time, string Text)>();
        FirstStartPlaythrough playthrough = null!;
        playthrough = new(player) { StepReached = Show };
        playthrough.Play();
        log.AddRange(playthrough.Clicks.Select(static (click, i) => (click.Time, $"click {i + 1}: {click.Target}")));
        foreach (var (time, text) in log.OrderBy(static line => line.Time))
            Console.WriteLine($"{time,6:0.0} s  {text}");
        Console.WriteLine($"{playthrough.ClicksBetween(0, playthrough.FirstSwing)} clicks before the first swing");
        Console.WriteLine(
            $"{playthrough.ClicksBetween(playthrough.TutorialMatchEnd, playthrough.FirstDuel)} clicks before the first duel");

        void Show(string station)
        {
            log.Add((playthrough.Now, station));
            screenshots.Add(player, station);
        }
    }
}
