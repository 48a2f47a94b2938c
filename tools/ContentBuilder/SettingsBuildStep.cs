/// <summary>
/// Copies the build settings to the game's files. The settings contain the keys that the game needs to read its other files.
/// </summary>
sealed class SettingsBuildStep : IBuildStep
{
    public void Build(ContentBuild build) =>
        build.Write(BuildSettings.FileName, File.ReadAllBytes(Path.Combine(build.Sources, BuildSettings.FileName)));
}
