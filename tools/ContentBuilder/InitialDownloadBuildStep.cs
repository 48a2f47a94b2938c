/// <summary>Writes the files of a small download, which only has the title screen and gets the rest as a patch.</summary>
sealed class InitialDownloadBuildStep : IBuildStep
{
    public void Build(ContentBuild build)
    {
        if (build.Problems.Count > 0)
            return;
        var small = new ContentBuild(build.Sources, Path.Combine(build.Output, "..", "first"));
        foreach (var file in Directory.EnumerateFiles(build.Output, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(build.Output, file).Replace('\\', '/');
            if (BundleNames.IsNeededForTitle(name) && BundleNames.Of(name) is not null
                && !name.EndsWith(".stamp", StringComparison.Ordinal))
            {
                small.Write(name, File.ReadAllBytes(file));
            }
        }
        small.Write(BuildSettings.FileName, build.Settings.WithResources("AssetBundle").ToJson());
        small.DeleteObsoleteFiles();
    }
}
