/// <summary>Packs the game's files for the patch server. This step must come after those that create the files.</summary>
sealed class PatchStep : IBuildStep
{
    public void Build(ContentBuild build)
    {
        if (build.Problems.Count > 0)
            return; // an incomplete game must not be published
        build.Keep(Path.Combine(build.Output, PatchFileList.FileName));
        build.DeleteObsoleteFiles();
        var output = Path.Combine(
            build.Output, "..", PublishedPatches.FolderName, BuildSettings.PlatformName, PatchWriter.SetName);
        foreach (var file in new PatchWriter(build.Output, output, build.Settings.Keys.Downloads).Write())
        {
            build.Report(
                new(BuildSettings.FileName, 1),
                $"\"{file}\" belongs to no bundle, so patches can't update it: add its folder to {nameof(BundleNames)}.");
        }
        // The game uses this list to ignore patches that are older than itself.
        build.Write(PatchFileList.FileName, File.ReadAllBytes(Path.Combine(output, PatchFileList.FileName)));
    }
}
