using System.Numerics;
using Engine;

/// <summary>What a park's stands and walls hide from a camera.</summary>
sealed class StandSight(string name, BallPark park)
{
    /// <summary>Metres from which a stand shows its people. Nearer ones are a bare wall that fills the picture.</summary>
    const float Nearest = 20;

    /// <summary>A ball that has rolled to the wall's foot lies this near to it.</summary>
    const float AtWall = 1;

    static readonly Vector3 mound = new(0, AtWall, BallPark.MoundDistance);

    readonly Mesh[] parts = [.. FigureModels.Find("Model/Park/" + name).Meshes.Where(static mesh =>
        mesh.Name.StartsWith("Stand", StringComparison.Ordinal) || mesh.Name.StartsWith("Wall", StringComparison.Ordinal))];

    /// <summary>The field has to be open from there, and the way to the ball until it comes down behind a stand.</summary>
    /// <returns>What is in the way; null for nothing.</returns>
    public string? Find(Vector3 eye, Vector3 ball) => Find(eye, mound, float.MaxValue)
        ?? Find(eye, ball, Common.PolygonInsidePointCheckerXZ(ball, park.Fence) ? float.MaxValue : Nearest);

    string? Find(Vector3 eye, Vector3 thing, float atMost)
    {
        var reach = MathF.Min(atMost, Vector3.Distance(eye, thing) - AtWall);
        var way = Vector3.Normalize(thing - eye);
        foreach (var part in parts)
        {
            var passes = eye + (way * Math.Clamp(Vector3.Dot(part.Centre - eye, way), 0, reach));
            if (Vector3.Distance(passes, part.Centre) > part.Extent.Length())
                continue;
            for (var i = 0; i < part.Indices.Length; i += 3)
            {
                var (a, b, c) = (part.Indices[i], part.Indices[i + 1], part.Indices[i + 2]);
                if (Common.GetIntersectionTriangle3D(
                        part.Positions[a], part.Positions[b], part.Positions[c], eye, thing, out var place)
                    && Vector3.Distance(eye, place) < reach)
                {
                    return part.Name;
                }
            }
        }
        return null;
    }
}
