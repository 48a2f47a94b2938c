/// <summary>Converts textures to a format that loads fast.</summary>
sealed class PictureStep : IBuildStep
{
    public void Build(ContentBuild workshop)
    {
        var art = Path.Combine(workshop.Sources, "art");
        ArtWork.Do(workshop, workshop.SourcesIn("art/Texture", "*.png").Select(source =>
        {
            var output = Path.Combine(workshop.Output, Path.ChangeExtension(Path.GetRelativePath(art, source), ".qoi"));
            return new ArtJob([source], output, () => Pixels.Load(source).Save(output));
        }));
    }
}
