using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;

/// <summary>The fields of all parks. Fence and scoreboard stand in the description beside the park's model.</summary>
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
        var anchors = description.RootElement.GetProperty("anchors");
        return new(description.RootElement.GetProperty("fence").EnumerateArray().Select(Place))
        {
            RightBoard = Board("ScoreboardRight"),
            LeftBoard = Board("ScoreboardLeft"),
        };

        SkillTarget? Board(string name) => anchors.TryGetProperty(name, out var place)
            && anchors.TryGetProperty("ScoreboardSize", out var size)
                ? new(Place(place), new(size[0].GetSingle() / 2, size[1].GetSingle() / 2, 0.5f))
                : null;
    }

    static Vector3 Place(JsonElement node) => new(node[0].GetSingle(), node[1].GetSingle(), node[2].GetSingle());
}
