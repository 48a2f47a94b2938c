using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>Tests all screens, for example for missing pictures, overflowing texts and buttons that cause errors.</summary>
public sealed class ScreenLayoutTests
{
    public static TheoryData<string> Languages => [.. SysMessageTable.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Screens_HaveNoMissingPicturesOrOverflowingText(string language)
    {
        using var game = new LocalizedTestGame(language);
        var faults = new List<string>();
        foreach (var path in game.Screens)
        {
            var screen = game.Show(path);
            faults.AddRange(ScreenFaultFinder.Of(game.App, screen).Select(fault => $"{path}: {fault}"));
            screen.DestroyImmediate();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    public static TheoryData<string, int, int> Views
    {
        get
        {
            var views = new TheoryData<string, int, int> { { "EN", 1024, 768 }, { "EN", 1920, 800 }, { "EN", 960, 1080 } };
            foreach (var language in SysMessageTable.Languages)
                views.Add(language, 1600, 900);
            return views;
        }
    }

    /// <summary>The samples include screens with little and much data, the longest texts and the largest numbers.</summary>
    [Theory]
    [MemberData(nameof(Views))]
    public void SampleScreens_ShowReadableText(string language, int width, int height)
    {
        var faults = SampleScreens.Names.AsParallel().AsOrdered().SelectMany(FaultsOf).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        List<string> FaultsOf(string sample)
        {
            using var game = new LocalizedTestGame(language);
            ((HeadlessPlatform)game.App.Platform).WindowSize = new Vector2(width, height);
            SampleScreens.Show(sample);
            game.App.Run(seconds: 3 + SampleScreens.GetDuration(sample));
            var found =
                ScreenFaultFinder.FindVisible(game.App).Concat(game.Errors).Select(fault => $"{sample}: {fault}").ToList();
            game.Errors.Clear();
            return found;
        }
    }

    /// <summary>The sizes of a portrait window and of a window across two monitors.</summary>
    static readonly Vector2[] otherWindows = [new(1000, 1200), new(2400, 900)];

    [Fact]
    public void SampleScreens_StillFitAfterWindowIsReshaped()
    {
        var faults = SampleScreens.Names.AsParallel().AsOrdered().SelectMany(FaultsOf).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static List<string> FaultsOf(string sample)
        {
            using var game = new LocalizedTestGame();
            SampleScreens.Show(sample);
            game.Run(seconds: 0.5f);
            var (filling, inside) = (ScreenFaultFinder.FindFullScreenWidgets(game.App), ScreenFaultFinder.ButtonsInside(
                game.App));
            var faults = new List<string>();
            foreach (var window in otherWindows)
            {
                ((HeadlessPlatform)game.App.Platform).WindowSize = window;
                game.Run(TestGame.Frame);
                faults.AddRange(filling.Except(ScreenFaultFinder.FindFullScreenWidgets(game.App))
                    .Select(widget => $"{sample}: {ScreenTextReader.GetPath(widget)} doesn't fill a window of {window}"));
                faults.AddRange(inside.Except(ScreenFaultFinder.ButtonsInside(game.App))
                    .Select(button => $"{sample}: {ScreenTextReader.GetPath(button)} is outside of a window of {window}"));
            }
            return faults;
        }
    }

    [Fact]
    public void ProgressBars_AreFilledAccordingToTheirNumbers()
    {
        var faults = SampleScreens.Names.AsParallel().AsOrdered().SelectMany(FaultsOf).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static List<string> FaultsOf(string sample)
        {
            var faults = new List<string>();
            using var game = new LocalizedTestGame();
            SampleScreens.Show(sample);
            // Waits until the gauges have stopped moving.
            game.Run(seconds: 3 + SampleScreens.GetDuration(sample));
            foreach (var gauge in game.App.Scenes.ScreenRoot.GetAllInChildren<Widget>()
                .Select(static widget => widget.Get<Gauge>()))
            {
                if (gauge?.AmountLabel is not { IsActiveInTree: true, Text: var text } || ShareIn(text) is not { } share)
                    continue;
                if (MathF.Abs(Math.Min(1, gauge.Bar.Value) - share) > 0.01f)
                {
                    faults.Add(
                        $"{sample}: {ScreenTextReader.GetPath(gauge.Back)} shows {text}, but its bar is at {gauge.Bar.Value:p0}");
                }
            }
            return faults;
        }

        static float? ShareIn(string text) =>
            text.Replace(",", "", StringComparison.Ordinal).Split('/') is [var part, var whole]
                && float.TryParse(part, CultureInfo.InvariantCulture, out var has)
                && float.TryParse(whole, CultureInfo.InvariantCulture, out var needs)
                ? needs > 0 ? Math.Min(1, has / needs) : 1
                : null;
    }

    /// <summary>Presses each kind of button once. Buttons with the same path, such as those of list rows, are one kind.</summary>
    [Fact]
    public void PressingAnyButton_CausesNoErrors()
    {
        var buttons = SampleScreens.Names.AsParallel().AsOrdered().SelectMany(ButtonsOf).ToList();
        var faults = buttons.DistinctBy(static button => button.Path).AsParallel().AsOrdered().SelectMany(ErrorsOf).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static List<(string Sample, int Index, string Path)> ButtonsOf(string sample)
        {
            using var game = Open(sample);
            return [.. Find(game).Select((button, index) => (sample, index, ScreenTextReader.GetPath(button)))];
        }

        static List<string> ErrorsOf((string Sample, int Index, string Path) button)
        {
            using var game = Open(button.Sample);
            game.Click(Find(game)[button.Index]);
            game.Run(seconds: 1.5f);
            var errors = game.Errors.Select(error => $"{button.Sample}: {button.Path}: {error}").ToList();
            game.Errors.Clear();
            return errors;
        }

        static LocalizedTestGame Open(string sample)
        {
            var game = new LocalizedTestGame();
            SampleScreens.Show(sample);
            game.Run(seconds: 1 + SampleScreens.GetDuration(sample));
            return game;
        }

        static List<Button> Find(LocalizedTestGame game) =>
            [.. game.App.Scenes.ScreenRoot.GetAllInChildren<Button>()
                .Where(static button => button.IsActiveInTree && button.IsEnabled)];
    }

    /// <summary>A screen that is still referenced would keep handling events.</summary>
    [Fact]
    public void ClosedScreens_AreNoLongerReferenced()
    {
        using var game = new LocalizedTestGame();
        foreach (var sample in SampleScreens.Names)
        {
            // This also closes the previous sample.
            SampleScreens.Show(sample);
            game.Run(seconds: 0.1f);
        }
        ControllerManager.Instance.Controller!.ControlEnd();
        game.Run(TestGame.Frame);
        var faults = ScreenFaultFinder.FindLeakedObjects(game);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
