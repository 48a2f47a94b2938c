using System.Diagnostics;
using Swingvale;
using SwingvaleGame;

static class TableFigures
{
    /// <summary>
    /// The first load of a run. The game has spoken with its server by then, so messages have been written and read.
    /// </summary>
    [Figure("tables-load", "ms")]
    static double Load()
    {
        var folder = ContentFolder.Find();
        var source = TableSource.FromFolder(folder, BuildSettings.Read(Path.Combine(folder, BuildSettings.FileName)).Keys.Tables);
        Wire.Read<ProtocolRes>(Wire.Write<ProtocolRes>(new HandshakeRes()));

        var start = Stopwatch.GetTimestamp();
        new TableManager().Load(source);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
