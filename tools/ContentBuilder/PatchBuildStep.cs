/// <summary>Packs the game's files for the patch server. This step must come after the steps that create the files.</summary>
sealed class PatchBuildStep : IBuildStep
{
    public void Build(ContentBuild build)
    {
        if (build.Problems.Count > 0)
            return; // errors make the game incomplete, and players must not get such a patch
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
        // Add the patch list to the game's files. Its file dates let the game ignore patches that are older than the game.
        build.Write(PatchFileList.FileName, File.ReadAllBytes(Path.Combine(output, PatchFileList.FileName)));
    }
}
