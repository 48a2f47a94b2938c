using System.Diagnostics;

namespace Engine;

/// <summary>
/// Virus scanners and synchronising tools look into every new file. Until they are done, Windows lets nobody move or delete it.
/// </summary>
static class HeldFile
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5), step = TimeSpan.FromSeconds(0.05);

    /// <summary>Tries until nobody holds the file any more, or until it is clear that the trouble is another one.</summary>
    public static void Await(Action change)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(step))
        {
            try
            {
                change();
                return;
            }
            catch (Exception trouble) when (
                trouble is IOException or UnauthorizedAccessException && watch.Elapsed < patience)
            {
            }
        }
    }
}
