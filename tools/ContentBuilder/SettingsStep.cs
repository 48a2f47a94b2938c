/// <summary>Copies the build settings to the game's files. They contain the keys to read the other files.</summary>
sealed class SettingsStep : IBuildStep
{
    public void Build(ContentBuild build) =>
        build.Write(BuildSettings.FileName, File.ReadAllBytes(Path.Combine(build.Sources, BuildSettings.FileName)));
}
