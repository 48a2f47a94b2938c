using System.Numerics;
using Engine;

/// <summary>Every screen of the game, in every language.</summary>
public sealed class ScreenTests
{
    public static TheoryData<string> Languages => [.. SysMessageTable.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryTextFitsItsFrameAndNoPictureIsMissing(string language)
    {
        using var game = new ScreenGame(language);
        var faults = new List<string>();
        foreach (var path in game.Screens)
        {
            var screen = game.Show(path);
            faults.AddRange(ScreenFaults.Of(game.App, screen).Select(fault => $"{path}: {fault}"));
            screen.DestroyImmediate();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// All languages in the usual window, and the oldest and the widest shape of windows, and the half of a screen.
    /// </summary>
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

    /// <summary>Little, much, and the longest words and numbers.</summary>
    [Theory]
    [MemberData(nameof(Views))]
    public void EveryTextCanBeReadWhateverTheScreensHaveToShow(string language, int width, int height)
    {
        var faults = Samples.Names.AsParallel().AsOrdered().SelectMany(FaultsOf).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        List<string> FaultsOf(string sample)
        {
            using var game = new ScreenGame(language);
            ((HeadlessPlatform)game.App.Platform).WindowSize = new Vector2(width, height);
            Samples.Show(sample);
            game.App.Run(seconds: 3 + Samples.RestOf(sample));
            var found = ScreenFaults.Seen(game.App).Concat(game.Errors).Select(fault => $"{sample}: {fault}").ToList();
            game.Errors.Clear();
            return found;
        }
    }

    /// <summary>Upright on a large screen, and across two.</summary>
    [Fact]
    public void WhatFillsTheUsualWindowFillsEveryOtherAndNoButtonLeavesIt()
    {
        var faults = Samples.Names.AsParallel().AsOrdered().SelectMany(FaultsOf).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        List<string> FaultsOf(string sample)
        {
            using var game = new ScreenGame();
            Samples.Show(sample);
            game.Run(seconds: 0.5f);
            var (filling, inside) = (ScreenFaults.Filling(game.App), ScreenFaults.ButtonsInside(game.App));
            List<string> found = [];
            foreach (var size in (Vector2[])[new(1000, 1200), new(2400, 900)])
            {
                ((HeadlessPlatform)game.App.Platform).WindowSize = size;
                game.Run(TestGame.Frame);
                found.AddRange(filling.Except(ScreenFaults.Filling(game.App))
                    .Select(widget => $"{sample}, {size}: {ScreenText.PathOf(widget)} leaves a part of the window free"));
                found.AddRange(inside.Except(ScreenFaults.ButtonsInside(game.App))
                    .Select(button => $"{sample}, {size}: {ScreenText.PathOf(button)} leaves the window"));
            }
            return found;
        }
    }

    /// <summary>It would go on working unseen, and once more each time that the screen opens.</summary>
    [Fact]
    public void NoEventOrListKeepsAScreenThatHasGone()
    {
        using var game = new ScreenGame();
        foreach (var sample in Samples.Names)
        {
            Samples.Show(sample); // ends the one before
            game.Run(seconds: 0.1f);
        }
        ControllerManager.Instance.Controller!.ControlEnd();
        game.Run(TestGame.Frame);
        var faults = ScreenFaults.LeftIn(game);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
