using System.Numerics;
using System.Text.Json;
using Engine;

/// <summary>Converts .glb files and their lists of animation clips into the game's model format.</summary>
sealed class ModelBuildStep : IBuildStep
{
    /// <summary>The contents of the .json file beside a model. For ballparks, the game reads additional fields from it.</summary>
    sealed record ModelDescription(string ClipsFrom = "", ClipDescription[]? Clips = null);

    sealed record ClipDescription(string Name, float Length, bool Loop, AnimationEvent[]? Events);

    /// <summary>Suffix in the names of models that contain a ballpark's spectators.</summary>
    const string People = "People";

    static readonly JsonSerializerOptions AnyCase = new(JsonSerializerDefaults.Web);

    public void Build(ContentBuild build)
    {
        var art = Path.Combine(build.Sources, "art");
        ArtJobRunner.RunAll(build, build.SourcesIn("art/Model", "*.glb").Select(source =>
        {
            var output = Path.Combine(build.Output, Path.ChangeExtension(Path.GetRelativePath(art, source), ".model"));
            var notes = Path.ChangeExtension(source, ".json");
            string[] sources = File.Exists(notes) ? [source, notes] : [source];
            return new ArtConversionJob(
                sources, output, () => ContentBuild.Replace(output, ModelFile.Write(Convert(source, notes))));
        }));
    }

    static Model Convert(string source, string notesFile)
    {
        var notes = File.Exists(notesFile) ? JsonSerializer.Deserialize<ModelDescription>(
            File.ReadAllBytes(notesFile), AnyCase)! : new ModelDescription();
        var file = new GlbFile(source);
        var bones = file.List("skins").Any() ? new GlbSkeletonReader(file) : null;
        var name = Path.GetFileNameWithoutExtension(source);
        var meshes = GlbMeshReader.Read(file);
        return new Model(name)
        {
            Meshes = [.. name.EndsWith(People, StringComparison.Ordinal) ? meshes.SelectMany(MeshSplitter.Divide) : meshes],
            Skeleton = bones?.Skeleton,
            ClipsFrom = notes.ClipsFrom,
            Clips = bones is null ? [] : [
                .. (notes.Clips ?? []).Select(clip => bones.ReadClip(clip.Name, clip.Length, clip.Loop, clip.Events ?? []))],
        };
    }
}
