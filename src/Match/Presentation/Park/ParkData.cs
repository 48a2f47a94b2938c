using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

/// <summary>The data that belongs to the model of a ballpark, such as its light, named positions and moving parts.</summary>
public sealed record ParkData
{
    public required ParkLighting Light { get; init; }

    /// <summary>Named positions, sizes and angles in the ballpark.</summary>
    public required Dictionary<string, JsonElement> Anchors { get; init; }

    public required LandmarkData Landmark { get; init; }

    public MovingParkPartData[] Moving { get; init; } = [];

    public MovingParkObjectData[] Travellers { get; init; } = [];

    public ParkCrowd[] Crowds { get; init; } = [];

    public static ParkData Load(AssetManager assets, string park)
    {
        var path = $"Model/Park/{park}.json";
        var bytes = assets.FindBytes(path)
            ?? throw new KeyNotFoundException($"The park \"{park}\" has no description; {path} is missing.");
        return JsonSerializer.Deserialize(bytes, ParkJsonContext.Default.ParkData)!;
    }

    public Vector3 GetPosition(string anchor)
    {
        var numbers = Anchors[anchor];
        return new(numbers[0].GetSingle(), numbers[1].GetSingle(), numbers[2].GetSingle());
    }

    public float GetNumber(string anchor) => Anchors[anchor].GetSingle();

    public static Vector3 ToVector(float[] numbers) => new(numbers[0], numbers[1], numbers[2]);
}

/// <param name="Lit">The strength of red, green and blue in the sun.</param>
/// <param name="Unlit">The strength of red, green and blue in the shade.</param>
/// <param name="Sky">The colours of the sky, from the horizon upwards.</param>
/// <param name="Dust">The colour of the dust when a ball lands.</param>
public sealed record ParkLighting(
    float[] Sun, float[] Lit, float[] Unlit, string[] Sky, string Haze, float HazePerMetre, string Dust = "#FFFFFF")
{
    public SkyGradient Backdrop => new(Parse(Sky[2]), Parse(Sky[0]), Parse(Sky[1]));

    public Light Light { get; } = new(Vector3.Normalize(ParkData.ToVector(Sun)), Parse(Haze), HazePerMetre, Tint(Lit))
    {
        ShadeTint = Tint(Unlit),
    };

    public Color DustTint { get; } = Parse(Dust);

    /// <summary>Returns this light with the sun behind the batter, on the left (-1) or right (1) side of the plate.</summary>
    public ParkLighting WithSunBehindBatter(int side) =>
        MathF.Sign(Sun[0]) == side ? this : new([-Sun[0], .. Sun[1..]], Lit, Unlit, Sky, Haze, HazePerMetre, Dust);

    /// <summary>
    /// Returns the light for a camera direction. The sun is behind the plate, so batters' faces would be dark for a camera that
    /// looks from the field to the plate. For such a camera, the sun is moved above the field.
    /// </summary>
    public Light GetLightFor(Vector3 direction)
    {
        var (day, sun) = (Light, Light.Direction);
        return direction.Z < 0
            ? day with { Direction = new(MathF.CopySign(sun.X, -direction.X), sun.Y, MathF.Abs(sun.Z)) }
            : day;
    }

    static Color Parse(string hex) => Color.Hex(hex.TrimStart('#'));

    /// <summary>Converts the strengths of red, green and blue to a colour. They are scaled down if one exceeds 1.</summary>
    static Color Tint(float[] strength)
    {
        var strongest = MathF.Max(1, strength.Max());
        return Color.FromUnit(new Vector4(strength[0], strength[1], strength[2], strongest) / strongest);
    }
}

/// <summary>A part of the ballpark that rotates around a point, or moves back and forth.</summary>
public sealed record MovingParkPartData(
    string Mesh, float[]? Centre, float[]? Axis, float DegreesPerSecond, float[]? Way, float Seconds);

/// <summary>An object that moves along a closed path, such as a train, or that rises from such a path, such as smoke.</summary>
public sealed record MovingParkObjectData(string Mesh, float[][] Path, float Seconds, float Start)
{
    /// <summary>Whether the object turns in the direction of its movement.</summary>
    public bool Turns { get; init; }

    /// <summary>Height of the hops of an animal such as a sheep, in metres, or 0 if the object doesn't hop.</summary>
    public float Hop { get; init; }
    public float HopSeconds { get; init; } = 1;

    /// <summary>The movement in metres of an object that rises until it disappears, or null if it doesn't rise.</summary>
    public float[]? Rise { get; init; }
    public float Life { get; init; } = 1;
    public bool Swells { get; init; } = true;

    /// <summary>Where in its hop or rise the object starts, from 0 to 1. Different values keep objects out of step.</summary>
    public float Phase { get; init; }
}

public sealed record LandmarkData(string Sound, BreakableLandmarkPartData[] Pieces);

/// <param name="Throw">The velocity with which the piece flies off when a ball hits the landmark, in metres per second.</param>
public sealed record BreakableLandmarkPartData(string Mesh, float[] Centre, float[] Throw);

/// <summary>The spectators of a stand, with the names of their meshes and the centre of their seats.</summary>
/// <param name="Far">Simple meshes for a distant camera.</param>
/// <param name="Near">Detailed meshes for a close camera.</param>
/// <param name="Fans">Groups that hop and sway while the camera is far away.</param>
/// <param name="Shy">Number of groups that duck when a foul ball comes close, or 0 if the stand doesn't react to fouls.</param>
public sealed record ParkCrowd(string[] Far, string[] Near, float[] Middle, string[]? Fans, int Shy);

/// <summary>The generated JSON serializer. Reflection isn't available in the published game.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(ParkData))]
sealed partial class ParkJsonContext : JsonSerializerContext;
