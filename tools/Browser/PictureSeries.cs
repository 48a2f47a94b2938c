using System.Globalization;
using Engine;
using Native;

/// <summary>Takes one picture, or several in even steps of game time.</summary>
static class PictureSeries
{
    /// <summary>Small windows are drawn in every other frame only, and what stands still is kept from the last one.</summary>
    public const int DrawnFrames = 2;

    public static void Take(App app, SparingPlatform sparing, NativePlatform window, BrowserOptions options)
    {
        app.Input.ReportPointer(new(0, -9999)); // nobody points at anything
        for (var i = 0; i < options.Count; i++)
        {
            app.Run((i == 0 ? options.After ?? RestOf(options.Sample) : options.Every) - TestGame.Frame * DrawnFrames);
            if (options.IsSmooth)
                Common.SettingQuality(GraphicsOption.High); // whatever the scene has chosen
            else if (!options.IsPlain)
                window.HasSmoothEdges = true; // as every graphics card shows it
            sparing.Draws = true;
            app.Run(TestGame.Frame * DrawnFrames);
            sparing.Draws = false;
            window.SavePicture(options.Count == 1 ? options.Picture! : Numbered(options.Picture!, i));
        }
    }

    static float RestOf(string? sample) => sample is null ? 1 : Samples.RestOf(sample);

    static string Numbered(string file, int number) =>
        Path.ChangeExtension(file, null) + number.ToString("-000", CultureInfo.InvariantCulture) + Path.GetExtension(file);
}
