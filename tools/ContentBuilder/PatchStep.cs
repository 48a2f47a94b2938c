/// <summary>Packs the game's files for the patch server. This step must come after those that create the files.</summary>
sealed class PatchStep : IBuildStep
{
    public void Build(ContentBuild workshop)
    {
        if (workshop.Problems.Count > 0)
            return; // an incomplete game must not be published
        workshop.Keep(Path.Combine(workshop.Output, PatchList.FileName));
        workshop.DeleteObsoleteFiles();
        var output = Path.Combine(
            workshop.Output, "..", PublishedPatches.FolderName, BuildSettings.PlatformName, PatchWriter.SetName);
        foreach (var file in new PatchWriter(workshop.Output, output, workshop.Settings.Keys.Downloads).Write())
        {
            workshop.Report(
                new(BuildSettings.FileName, 1),
                $"\"{file}\" belongs to no bundle, so patches can't update it: add its folder to Bundles.cs.");
        }
        // The game uses this list to ignore patches that are older than itself.
        workshop.Write(PatchList.FileName, File.ReadAllBytes(Path.Combine(output, PatchList.FileName)));
    }
}
