using System.Numerics;
using Engine;

/// <summary>Resizes the window while a screen is open. The screen must then look as if it was opened at the new size.</summary>
static class WindowResizeTest
{
    /// <summary>Maximum difference between two positions that players don't notice, in screen units.</summary>
    const float Tolerance = 2;

    static readonly Vector2 usual = new(1600, 900);

    static readonly Vector2[] others = [new(1920, 1200), new(2560, 1080), new(960, 1000)];

    public static bool TryAll(string word)
    {
        var (tried, found) = (0, 0);
        foreach (var sample in SampleScreens.Names.Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase)))
        {
            foreach (var window in others)
            {
                tried++;
                if (FindFault(sample, window) is not { } fault)
                    continue;
                found++;
                Console.WriteLine($"{sample}, {window.X}x{window.Y}: {fault}");
            }
        }
        Console.WriteLine($"{tried} window sizes tried, {found} with faults");
        return found == 0;
    }

    static string? FindFault(string sample, Vector2 window)
    {
        var (expected, seen) = (Lay(sample, window, window), Lay(sample, usual, window));
        if (expected.Count != seen.Count)
            return $"{seen.Count} elements instead of {expected.Count}";
        var moved = expected.Zip(seen).Where(static pair => (pair.First.Place - pair.Second.Place).Length() > Tolerance).ToList();
        return moved.Count == 0 ? null
            : $"{moved.Count} elements have moved, {moved[0].First.Path} at {moved[0].Second.Place} instead of "
                + $"{moved[0].First.Place}";
    }

    /// <summary>Returns the positions of the widgets after the window was resized from the first to the second size.</summary>
    static List<(string Path, Vector2 Place)> Lay(string sample, Vector2 first, Vector2 second)
    {
        const float rest = 3;
        using var game = new LocalizedTestGame();
        var platform = (HeadlessPlatform)game.App.Platform;
        platform.WindowSize = first;
        SampleScreens.Show(sample);
        game.App.Run(rest + SampleScreens.GetDuration(sample));
        platform.WindowSize = second;
        game.App.Run(seconds: 0.5f);
        return [.. game.App.Scenes.ScreenRoot.GetAllInChildren<Widget>().Where(static widget => widget.IsActiveInTree)
            .Select(static widget => (Path: ScreenTextReader.GetPath(widget), widget.ScreenPosition))
            // Padlocks swing for a while when they are moved, so their positions can't be compared.
            .Where(static thing => !thing.Path.Contains("/Padlock/", StringComparison.Ordinal))];
    }
}
