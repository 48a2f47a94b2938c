/// <summary>Writes the files of a small download, which only has the title screen and gets the rest as a patch.</summary>
sealed class SmallDownloadStep : IBuildStep
{
    public void Build(ContentBuild workshop)
    {
        if (workshop.Problems.Count > 0)
            return;
        var small = new ContentBuild(workshop.Sources, Path.Combine(workshop.Output, "..", "first"));
        foreach (var file in Directory.EnumerateFiles(workshop.Output, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(workshop.Output, file).Replace('\\', '/');
            if (Bundles.IsInFirstSet(name) && Bundles.Of(name) is not null && !name.EndsWith(".stamp", StringComparison.Ordinal))
                small.Write(name, File.ReadAllBytes(file));
        }
        small.Write(BuildSettings.FileName, workshop.Settings.WithResources("AssetBundle").ToText());
        small.DeleteObsoleteFiles();
    }
}
