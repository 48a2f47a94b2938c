/// <summary>Packs the game's files for the patch server. This step must come after those that create the files.</summary>
sealed class PatchStep : IBuildStep
{
    public void Build(Workshop workshop)
    {
        if (workshop.Problems.Count > 0)
            return; // an incomplete game must not be published
        workshop.Keep(Path.Combine(workshop.Output, PatchList.FileName));
        workshop.RemoveRest();
        var output = Path.Combine(
            workshop.Output, "..", PublishedPatches.FolderName, BuildSettings.PlatformName, PatchWriter.SetName);
        foreach (var file in new PatchWriter(workshop.Output, output, workshop.Settings.Keys.Downloads).Write())
        {
            workshop.Report(
                new(BuildSettings.FileName, 1),
                $"\"{file}\" belongs to no bundle, so no patch could bring it: give its folder a place in Bundles.cs.");
        }
        // The game uses this list to ignore patches that are older than itself.
        workshop.Write(PatchList.FileName, File.ReadAllBytes(Path.Combine(output, PatchList.FileName)));
    }
}
