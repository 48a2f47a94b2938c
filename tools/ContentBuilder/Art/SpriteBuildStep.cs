using System.Text.Json;
using Engine;

/// <summary>Combines each folder of sprites into a texture atlas, with an index of their positions.</summary>
sealed class SpriteBuildStep : IBuildStep
{
    const int Gap = 8, Edge = 2;

    /// <summary>Width of an atlas in pixels, which is a multiple of <see cref="Step"/>.</summary>
    const int Side = 2016;

    /// <summary>
    /// The height of an atlas is a multiple of this number of pixels. The game can then reduce the atlas to two thirds for a
    /// small window, and halve the result for mipmaps.
    /// </summary>
    const int Step = 96;

    public void Build(ContentBuild build)
    {
        var folder = Path.Combine(build.Sources, "art", "Sprite");
        if (!Directory.Exists(folder))
            return;
        CheckNames(build);
        var slices = Path.Combine(folder, "slices.json");
        var overhang = Path.Combine(folder, "overhang.json");
        ArtJobRunner.RunAll(build, Directory.GetDirectories(folder).Select(group =>
        {
            var picture = Path.Combine(build.Output, "Atlas", Path.GetFileName(group) + ".qoi");
            build.Keep(ListOf(picture));
            var sprites = build.SourcesIn($"art/Sprite/{Path.GetFileName(group)}", "*.png").ToArray();
            return new ArtConversionJob(
                [group, slices, overhang, .. sprites], picture,
                () => Gather(sprites, picture, ReadSides(slices), ReadSides(overhang)));
        }));
    }

    /// <summary>Reports sprites with the same name, because the game ignores their folder and case.</summary>
    static void CheckNames(ContentBuild build)
    {
        var names = build.SourcesIn("art/Sprite", "*.png").Select(file => Path.GetRelativePath(build.Sources, file))
            .GroupBy(Path.GetFileNameWithoutExtension, StringComparer.OrdinalIgnoreCase);
        foreach (var sprites in names.Where(static sprites => sprites.Count() > 1))
            build.Report(new(sprites.Last(), 1), $"{sprites.First()} has the same name: rename this sprite.");
    }

    static string ListOf(string picture) => Path.ChangeExtension(picture, ".json");

    static void Gather(
        string[] files, string output, Dictionary<string, JsonElement> slices, Dictionary<string, JsonElement> overhang)
    {
        var sprites = files.Select(file => Load(file, slices, overhang)).ToArray();
        var places = Pack([.. sprites.Select(sprite => sprite.Pixels)], out var height);
        var atlas = new PixelImage(Side, height, new Color[Side * height]);
        for (var i = 0; i < sprites.Length; i++)
            atlas.Paste(sprites[i].Pixels, places[i].Left, places[i].Top, Edge);
        var index =
            new TextureAtlasReader.Index(
                overhang["pixelsPerUnit"].GetSingle(), [.. sprites.Select((sprite, i) => new TextureAtlasReader.Entry(
            sprite.Name,
            [places[i].Left, places[i].Top, sprite.Pixels.Width, sprite.Pixels.Height],
            sprite.Borders,
            sprite.Overhang))]);
        ContentBuild.Replace(ListOf(output), JsonSerializer.SerializeToUtf8Bytes(index));
        atlas.Save(output);
    }

    /// <summary>
    /// Loads a sprite. If it has an outline or shadow on all sides, it gets a transparent border, so that its edges are smooth
    /// when it is rotated.
    /// </summary>
    static (string Name, PixelImage Pixels, int[]? Borders, int[]? Overhang) Load(
        string file, Dictionary<string, JsonElement> slices, Dictionary<string, JsonElement> overhang)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var (pixels, borders, over) = (PixelImage.Load(file), Sides(slices, name), Sides(overhang, name));
        if (over is null || over.Any(static side => side <= 0))
            return (name, pixels, borders, over);
        return (
            name, pixels.AddTransparentBorder(), borders?.Select(static side => side + 1).ToArray(),
            [.. over.Select(static side => side + 1)]);
    }

    /// <summary>Arranges the sprites in rows, with the tallest first.</summary>
    static (int Left, int Top)[] Pack(PixelImage[] sprites, out int height)
    {
        var places = new (int, int)[sprites.Length];
        var (left, top, row) = (Gap, Gap, 0);
        foreach (var i in Enumerable.Range(0, sprites.Length).OrderByDescending(i => sprites[i].Height).ThenBy(i => i))
        {
            if (sprites[i].Width + Gap * 2 > Side)
                throw new InvalidDataException($"A sprite is wider than {Side - Gap * 2} pixels. Move it to the folder Texture.");
            if (left + sprites[i].Width + Gap > Side)
                (left, top, row) = (Gap, top + row + Gap, 0);
            places[i] = (left, top);
            left += sprites[i].Width + Gap;
            row = Math.Max(row, sprites[i].Height);
        }
        height = (top + row + Gap + Step - 1) / Step * Step;
        if (height > 8192)
            throw new InvalidDataException("The sprites of this folder don't fit into one texture atlas. Split the folder.");
        return places;
    }

    static Dictionary<string, JsonElement> ReadSides(string file) =>
        JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllBytes(file))!;

    static int[]? Sides(Dictionary<string, JsonElement> sides, string name) =>
        sides.TryGetValue(name, out var found) ? found.Deserialize<int[]>() : null;
}
