using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The JSON format for the path of a pitch. Its points lead from the pitcher's hand past the plate, in metres.</summary>
/// <param name="Spin">The spin per physics step, in degrees.</param>
public sealed record PitchCurveFile(float[] Spin, PitchCurveFile.Point[] Points, PitchCurveFile.Event[]? Events = null)
{
    /// <param name="At">The position of the ball.</param>
    /// <param name="In">The control point before the position.</param>
    /// <param name="Out">The control point after the position.</param>
    public sealed record Point(float[] At, float[] In, float[] Out);

    /// <param name="At">The fraction of the path after which the event happens, from 0 to 1.</param>
    public sealed record Event(float At, PitchingBallEventType Do, string? Effect = null);

    public static PitchCurve Read(ReadOnlySpan<byte> bytes)
    {
        var file = JsonSerializer.Deserialize(bytes, PitchCurveJsonContext.Default.PitchCurveFile)
            ?? throw new JsonException("the file is empty.");
        return new(
            [.. file.Points.Select(point => new BezierSegment(Vector(point.At), Vector(point.In), Vector(point.Out)))],
            Vector(file.Spin),
            [.. (file.Events ?? []).Select(item => new PitchingBallEvent(item.Do, item.At, item.Effect))]);
    }

    static Vector3 Vector(float[] values) =>
        values is [var x, var y, var z] ? new(x, y, z) : throw new JsonException("a place has three numbers: x, y and z.");
}

/// <summary>Generated code that reads pitch files. It is faster than reflection.</summary>
[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    RespectRequiredConstructorParameters = true,
    ReadCommentHandling = JsonCommentHandling.Skip,
    UseStringEnumConverter = true)]
[JsonSerializable(typeof(PitchCurveFile))]
partial class PitchCurveJsonContext : JsonSerializerContext;
