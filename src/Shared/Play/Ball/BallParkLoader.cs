using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;

/// <summary>Loads the fence and scoreboards of each ballpark from the JSON file beside the ballpark's model.</summary>
/// <param name="read">Returns the bytes of a game file, or null if it doesn't exist.</param>
public sealed class BallParkLoader(Func<string, byte[]?> read)
{
    readonly ConcurrentDictionary<string, BallPark> parks = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="park">The name of the ballpark's model.</param>
    public BallPark Load(string park) => parks.GetOrAdd(park, Read);

    BallPark Read(string park)
    {
        if (read($"Model/Park/{park}.json") is not { } bytes)
            return new(BallPark.StandardFence);
        using var description = JsonDocument.Parse(bytes);
        var anchors = description.RootElement.GetProperty("anchors");
        return new(description.RootElement.GetProperty("fence").EnumerateArray().Select(ReadVector))
        {
            RightBoard = ReadScoreboard("ScoreboardRight"),
            LeftBoard = ReadScoreboard("ScoreboardLeft"),
        };

        SkillObjectHitbox? ReadScoreboard(string name) => anchors.TryGetProperty(name, out var position)
            && anchors.TryGetProperty("ScoreboardSize", out var size)
                ? new(ReadVector(position), new(size[0].GetSingle() / 2, size[1].GetSingle() / 2, 0.5f))
                : null;
    }

    static Vector3 ReadVector(JsonElement node) => new(node[0].GetSingle(), node[1].GetSingle(), node[2].GetSingle());
}
