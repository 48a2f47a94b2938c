/// <summary>Packs the game's files for the patch server, beside them. It comes last.</summary>
sealed class PatchStep : IBuildStep
{
    public void Build(Workshop workshop)
    {
        var output = Path.Combine(workshop.Output, "..", "patch", BuildSettings.PlatformName, PatchWriter.SetName);
        foreach (var file in new PatchWriter(workshop.Output, output, workshop.Settings.Keys.Downloads).Write())
        {
            workshop.Report(
                new(BuildSettings.FileName, 1),
                $"\"{file}\" belongs to no bundle, so no patch could bring it: give its folder a place in Bundles.cs.");
        }
    }
}
