using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;

/// <summary>The fields of all parks. Each fence stands in the description beside the park's model.</summary>
/// <param name="read">Gets a file of the game; null for one that isn't there.</param>
public sealed class ParkFences(Func<string, byte[]?> read)
{
    readonly ConcurrentDictionary<string, BallPark> parks = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="park">The name of its model.</param>
    public BallPark Of(string park) => parks.GetOrAdd(park, Read);

    /// <summary>A park without a description gets a fence like most.</summary>
    BallPark Read(string park)
    {
        if (read($"Model/Park/{park}.json") is not { } bytes)
            return new(BallPark.StandardFence);
        using var description = JsonDocument.Parse(bytes);
        return new(description.RootElement.GetProperty("fence").EnumerateArray().Select(static node => new Vector3(
            node[0].GetSingle(), node[1].GetSingle(), node[2].GetSingle())));
    }
}
