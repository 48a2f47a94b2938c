using Engine;
using Native;

/// <summary>Saves several screenshots in a given order, each as soon as its condition is met.</summary>
sealed class ScreenshotSeries(NativePlatform window, string folder)
{
    readonly Queue<(string Name, Func<bool> IsNow)> moments = [];

    public IEnumerable<string> Missing => moments.Select(moment => moment.Name);

    public void Expect(string name, Func<bool> isNow) => moments.Enqueue((name, isNow));

    /// <summary>Saves the next screenshot if its condition is met. Must be called after each frame.</summary>
    public void Update()
    {
        if (moments.TryPeek(out var next) && next.IsNow())
            window.SavePicture(Path.Combine(folder, moments.Dequeue().Name + ".png"));
    }

    public static string Folder { get; } = Path.Combine(ContentFolder.Find(), "..", "pictures");
}
