using Engine;
using Native;

/// <summary>Saves a picture of each moment of a game, in their order.</summary>
sealed class Photographer(NativePlatform window, string folder)
{
    readonly Queue<(string Name, Func<bool> IsNow)> moments = [];

    public IEnumerable<string> Missing => moments.Select(moment => moment.Name);

    public void Await(string name, Func<bool> isNow) => moments.Enqueue((name, isNow));

    /// <summary>Call it after each frame.</summary>
    public void Look()
    {
        if (moments.TryPeek(out var next) && next.IsNow())
            window.SavePicture(Path.Combine(folder, moments.Dequeue().Name + ".png"));
    }

    /// <summary>Where pictures of the game are kept for people to look at.</summary>
    public static string Album { get; } = Path.Combine(ContentFolder.Find(), "..", "pictures");
}
