using System.Diagnostics;
using Swingvale;
using SwingvaleGame;

static class DataTableBenchmarks
{
    /// <summary>
    /// Returns the time to load the tables for the first time. The serializer is already in use by then, as in the real game.
    /// </summary>
    [Benchmark("tables-load", "ms")]
    static double Load()
    {
        var folder = ContentFolder.Find();
        var source = TableFileReader.FromFolder(
            folder, BuildSettings.Read(Path.Combine(folder, BuildSettings.FileName)).Keys.Tables);
        MessageSerializer.Deserialize<ProtocolRes>(MessageSerializer.Serialize<ProtocolRes>(new HandshakeRes()));

        var start = Stopwatch.GetTimestamp();
        new TableManager().Load(source);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
