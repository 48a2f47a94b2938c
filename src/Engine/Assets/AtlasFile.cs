using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Lists what lies in the atlas pictures: "Atlas/NAME.qoi" with "Atlas/NAME.json" beside it.</summary>
public static class AtlasFile
{
    /// <param name="Place">Left, top, width, height in pixels.</param>
    /// <param name="Borders">Left, bottom, right, top in pixels, for nine-slice sprites.</param>
    /// <param name="Overhang">How far it reaches beyond its widget, the same way.</param>
    public sealed record Entry(string Name, int[] Place, int[]? Borders, int[]? Overhang);

    /// <param name="PixelsPerUnit">Pixels of the picture for one unit of the screen plane.</param>
    public sealed record Index(float PixelsPerUnit, Entry[] Sprites);

    internal static Dictionary<string, SpriteImage> ReadAll(AssetStore store)
    {
        var sprites = new Dictionary<string, SpriteImage>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in store.Source.Names.Where(IsIndex).Order())
        {
            if (ReadIndex(store.FindBytes(file)!) is not { } index)
            {
                Log.Warn($"{file} is damaged: its sprites show as placeholders.");
                continue;
            }
            if (store.DescribePicture(file[..^".json".Length]) is not { } picture)
                continue;
            (picture.IsKept, picture.PixelsPerUnit) = (true, index.PixelsPerUnit);
            foreach (var entry in index.Sprites)
                sprites[entry.Name] = ToSprite(entry, picture, index.PixelsPerUnit);
        }
        return sprites;
    }

    /// <summary>Whether each list of sprites among these files can be read.</summary>
    public static bool AreWhole(IAssetSource files) =>
        files.Names.Where(IsIndex).All(file => ReadIndex(files.Read(file)!) is not null);

    static Index? ReadIndex(byte[] file)
    {
        try
        {
            var index = JsonSerializer.Deserialize(file, AtlasJson.Default.Index);
            return index is { PixelsPerUnit: > 0, Sprites: { } sprites }
                && Array.TrueForAll(sprites, static sprite => sprite is { Name: not null, Place.Length: 4 }) ? index : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static bool IsIndex(string file) =>
        file.StartsWith("Atlas/", StringComparison.OrdinalIgnoreCase)
            && file.EndsWith(".json", StringComparison.OrdinalIgnoreCase);

    static SpriteImage ToSprite(Entry entry, Picture picture, float perUnit)
    {
        var (x, y, width, height) = (entry.Place[0], entry.Place[1], entry.Place[2], entry.Place[3]);
        var uv = new Vector4(
            x, y, x + width, y + height) / new Vector4(picture.Width, picture.Height, picture.Width, picture.Height);
        var overhang = Sides(entry.Overhang) / perUnit;
        var size = new Vector2(width, height) / perUnit - new Vector2(overhang.X + overhang.Z, overhang.Y + overhang.W);
        return new SpriteImage(entry.Name, picture, uv, size, Sides(entry.Borders) / perUnit, overhang);
    }

    static Vector4 Sides(int[]? sides) =>
        sides is [var left, var bottom, var right, var top] ? new Vector4(left, bottom, right, top) : Vector4.Zero;
}

/// <summary>Reading code made by the compiler: a download of the game holds no other.</summary>
[JsonSerializable(typeof(AtlasFile.Index))]
sealed partial class AtlasJson : JsonSerializerContext;
