using System.Globalization;
using Engine;
using Native;

/// <summary>Saves one screenshot, or several at regular intervals of game time.</summary>
static class TimedScreenshots
{
    /// <summary>Number of frames to draw for a screenshot. Some cameras only draw in every other frame.</summary>
    public const int DrawnFrames = 2;

    public static void Take(App app, RenderSkippingPlatform platform, NativePlatform window, ScreenBrowserOptions options)
    {
        app.Input.ReportPointer(new(0, -9999)); // moves the pointer off the screen
        for (var i = 0; i < options.Count; i++)
        {
            app.Run((i == 0 ? options.After ?? RestOf(options.Sample) : options.Every) - TestGame.Frame * DrawnFrames);
            if (options.IsSmooth)
                Common.SettingQuality(GraphicsOption.High); // the scene may have chosen a lower quality
            else if (!options.IsPlain)
                window.HasSmoothEdges = true; // makes the picture look as on a computer with a graphics card
            platform.DrawsNextFrame = true;
            app.Run(TestGame.Frame * DrawnFrames);
            platform.DrawsNextFrame = false;
            window.SavePicture(options.Count == 1 ? options.Picture! : Numbered(options.Picture!, i));
        }
    }

    static float RestOf(string? sample) => sample is null ? 1 : SampleScreens.GetDuration(sample);

    static string Numbered(string file, int number) =>
        Path.ChangeExtension(file, null) + number.ToString("-000", CultureInfo.InvariantCulture) + Path.GetExtension(file);
}
