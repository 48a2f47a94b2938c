/// <summary>Converts textures to a format that loads fast.</summary>
sealed class PictureBuildStep : IBuildStep
{
    public void Build(ContentBuild build)
    {
        var art = Path.Combine(build.Sources, "art");
        ArtJobRunner.RunAll(build, build.SourcesIn("art/Texture", "*.png").Select(source =>
        {
            var output = Path.Combine(build.Output, Path.ChangeExtension(Path.GetRelativePath(art, source), ".qoi"));
            return new ArtConversionJob([source], output, () => PixelImage.Load(source).Save(output));
        }));
    }
}
