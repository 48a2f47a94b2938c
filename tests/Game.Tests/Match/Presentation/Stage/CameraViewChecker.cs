using System.Numerics;
using Engine;

/// <summary>Finds stands and walls that block a camera's view of the ball.</summary>
sealed class CameraViewChecker(string name, BallPark park)
{
    /// <summary>Maximum distance from the camera in metres. Objects farther away don't hide a ball beyond the fence.</summary>
    const float Nearest = 20;

    /// <summary>Objects within this distance of the ball don't block the view, in metres. The ball may touch a wall.</summary>
    const float AtWall = 1;

    static readonly Vector3 mound = new(0, AtWall, BallPark.MoundDistance);

    readonly Mesh[] parts = [.. CharacterModelLoader.Find("Model/Park/" + name).Meshes.Where(static mesh =>
        mesh.Name.StartsWith("Stand", StringComparison.Ordinal) || mesh.Name.StartsWith("Wall", StringComparison.Ordinal))];

    /// <summary>Checks whether the camera can see the pitcher's mound and the ball.</summary>
    /// <returns>Returns the name of the object that blocks the view, or null.</returns>
    public string? Find(Vector3 eye, Vector3 ball) => Find(eye, mound, float.MaxValue)
        ?? Find(eye, ball, Common.PolygonInsidePointCheckerXZ(ball, park.Fence) ? float.MaxValue : Nearest);

    string? Find(Vector3 eye, Vector3 target, float atMost)
    {
        var reach = MathF.Min(atMost, Vector3.Distance(eye, target) - AtWall);
        var direction = Vector3.Normalize(target - eye);
        foreach (var part in parts)
        {
            var closestPoint = eye + (direction * Math.Clamp(Vector3.Dot(part.Centre - eye, direction), 0, reach));
            if (Vector3.Distance(closestPoint, part.Centre) > part.Extent.Length())
                continue;
            for (var i = 0; i < part.Indices.Length; i += 3)
            {
                var (a, b, c) = (part.Indices[i], part.Indices[i + 1], part.Indices[i + 2]);
                if (Common.GetIntersectionTriangle3D(
                        part.Positions[a], part.Positions[b], part.Positions[c], eye, target, out var place)
                    && Vector3.Distance(eye, place) < reach)
                {
                    return part.Name;
                }
            }
        }
        return null;
    }
}
