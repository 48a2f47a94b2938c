using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

/// <summary>What stands beside a park's model: its light, places and moving parts.</summary>
public sealed record ParkDescription
{
    public required ParkLight Light { get; init; }

    /// <summary>Named places and sizes: a point, a pair or a single number.</summary>
    public required Dictionary<string, JsonElement> Anchors { get; init; }

    public required ParkLandmark Landmark { get; init; }

    public ParkMovement[] Moving { get; init; } = [];

    public ParkTraveller[] Travellers { get; init; } = [];

    public ParkCrowd[] Crowds { get; init; } = [];

    public static ParkDescription Load(AssetStore assets, string park)
    {
        var path = $"Model/Park/{park}.json";
        var bytes = assets.FindBytes(path)
            ?? throw new KeyNotFoundException($"The park \"{park}\" has no description; {path} is missing.");
        return JsonSerializer.Deserialize(bytes, ParkJson.Default.ParkDescription)!;
    }

    public Vector3 Place(string anchor)
    {
        var numbers = Anchors[anchor];
        return new(numbers[0].GetSingle(), numbers[1].GetSingle(), numbers[2].GetSingle());
    }

    public float Number(string anchor) => Anchors[anchor].GetSingle();

    public static Vector3 ToVector(float[] numbers) => new(numbers[0], numbers[1], numbers[2]);
}

/// <param name="Lit">Strength of red, green and blue in the sun.</param>
/// <param name="Unlit">The same in the shade.</param>
/// <param name="Sky">Colours from the horizon up.</param>
/// <param name="Dust">What a ball throws up where it comes down. Descriptions of earlier versions don't say it.</param>
public sealed record ParkLight(
    float[] Sun, float[] Lit, float[] Unlit, string[] Sky, string Haze, float HazePerMetre, string Dust = "#FFFFFF")
{
    public Backdrop Backdrop => new(Parse(Sky[2]), Parse(Sky[0]), Parse(Sky[1]));

    public Light Light { get; } = new(Vector3.Normalize(ParkDescription.ToVector(Sun)), Parse(Haze), HazePerMetre, Tint(Lit))
    {
        ShadeTint = Tint(Unlit),
    };

    public Color DustTint { get; } = Parse(Dust);

    /// <summary>The sun stands behind the batter's back, who is on that side: their shadow lies where players look.</summary>
    public ParkLight FromBehind(int side) =>
        MathF.Sign(Sun[0]) == side ? this : new([-Sun[0], .. Sun[1..]], Lit, Unlit, Sky, Haze, HazePerMetre, Dust);

    /// <summary>
    /// The sun shines from behind the plate, which leaves a batter's face in the shade: for a camera that looks back from the
    /// field it shines over that camera's shoulder.
    /// </summary>
    public Light SeenAlong(Vector3 direction)
    {
        var (day, sun) = (Light, Light.Direction);
        return direction.Z < 0
            ? day with { Direction = new(MathF.CopySign(sun.X, -direction.X), sun.Y, MathF.Abs(sun.Z)) }
            : day;
    }

    static Color Parse(string hex) => Color.Hex(hex.TrimStart('#'));

    /// <summary>Strengths above 1 cannot be told by a colour: the strongest counts as full.</summary>
    static Color Tint(float[] strength)
    {
        var strongest = MathF.Max(1, strength.Max());
        return Color.FromUnit(new Vector4(strength[0], strength[1], strength[2], strongest) / strongest);
    }
}

/// <summary>A part that turns about its centre, or drifts along a way and back.</summary>
public sealed record ParkMovement(
    string Mesh, float[]? Centre, float[]? Axis, float DegreesPerSecond, float[]? Way, float Seconds);

/// <summary>Goes round a closed path in a number of seconds, or rises from it as a puff. Several may share a mesh.</summary>
public sealed record ParkTraveller(string Mesh, float[][] Path, float Seconds, float Start)
{
    /// <summary>It heads where it goes.</summary>
    public bool Turns { get; init; }

    /// <summary>Metres and seconds of its hops.</summary>
    public float Hop { get; init; }
    public float HopSeconds { get; init; } = 1;

    /// <summary>Where a puff drifts in its life, which lasts a number of seconds.</summary>
    public float[]? Rise { get; init; }
    public float Life { get; init; } = 1;
    public bool Swells { get; init; } = true;

    /// <summary>Share of a hop or a life that has passed at the beginning.</summary>
    public float Phase { get; init; }
}

/// <summary>What is heard when a ball strikes the landmark, and what flies off it.</summary>
public sealed record ParkLandmark(string Sound, ParkPiece[] Pieces);

/// <param name="Throw">Metres a second.</param>
public sealed record ParkPiece(string Mesh, float[] Centre, float[] Throw);

/// <summary>The meshes of one stand's people, as seen from afar and from nearby, and the middle of their seats.</summary>
/// <param name="Far">None: they are seen from nearby only.</param>
/// <param name="Fans">Some of those afar, who hop and sway all the time.</param>
/// <param name="Shy">So many of those nearby duck from a foul, and the others reach for it. 0: none comes there.</param>
public sealed record ParkCrowd(string[] Far, string[] Near, float[] Middle, string[]? Fans, int Shy);

/// <summary>Reading code made by the compiler: a download of the game holds no other.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(ParkDescription))]
sealed partial class ParkJson : JsonSerializerContext;
