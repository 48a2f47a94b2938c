using Microsoft.Extensions.Logging;
using Swingvale;

namespace Server;

/// <summary>What all duels of a server share.</summary>
sealed record DuelHall(
    TableManager Tables, PitchCurves Curves, IMatchLedger Ledger, Random Random, Schedule Schedule, ILogger Log)
{
    const int Photos = 4;

    int lastId;

    public int NextId() => ++lastId;

    /// <summary>Faces that pass by while an opponent is looked for.</summary>
    public List<string> DrawPhotos() =>
        [.. Random.GetItems([.. Tables.ProfilePicTable.Container.Select(row => $"PicId:{row.PicId}")], Photos).Distinct()];

    public TimeSpan Between(double least, double most) => TimeSpan.FromSeconds(least + (Random.NextDouble() * (most - least)));
}
