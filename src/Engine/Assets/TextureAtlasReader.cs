using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Reads texture atlases. Each is a picture "Atlas/NAME.qoi" with a list of its sprites in "Atlas/NAME.json".</summary>
public static class TextureAtlasReader
{
    /// <param name="Place">Position and size in the picture, in pixels: left, top, width, height.</param>
    /// <param name="Borders">Borders of a nine-slice sprite, in pixels: left, bottom, right, top.</param>
    /// <param name="Overhang">How far outline and shadow extend beyond the widget, in pixels: left, bottom, right, top.</param>
    public sealed record Entry(string Name, int[] Place, int[]? Borders, int[]? Overhang);

    /// <param name="PixelsPerUnit">Number of pixels per unit of the screen plane.</param>
    public sealed record Index(float PixelsPerUnit, Entry[] Sprites);

    internal static Dictionary<string, SpriteImage> ReadAll(AssetManager store)
    {
        var sprites = new Dictionary<string, SpriteImage>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in store.Source.Names.Where(IsIndex).Order())
        {
            if (ReadIndex(store.FindBytes(file)!) is not { } index)
            {
                Log.Warn($"{file} is damaged. Placeholders are shown instead of its sprites.");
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

    /// <summary>Returns whether all lists of sprites in these files can be read.</summary>
    public static bool AreReadable(IAssetSource files) =>
        files.Names.Where(IsIndex).All(file => ReadIndex(files.Read(file)!) is not null);

    static Index? ReadIndex(byte[] file)
    {
        try
        {
            var index = JsonSerializer.Deserialize(file, TextureAtlasJsonContext.Default.Index);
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

/// <summary>JSON code that the compiler generates. The published game can't read JSON by reflection.</summary>
[JsonSerializable(typeof(TextureAtlasReader.Index))]
sealed partial class TextureAtlasJsonContext : JsonSerializerContext;
