/// <summary>Copies the build settings to the game's files. They contain the keys to read the other files.</summary>
sealed class SettingsStep : IBuildStep
{
    public void Build(ContentBuild workshop) =>
        workshop.Write(BuildSettings.FileName, File.ReadAllBytes(Path.Combine(workshop.Sources, BuildSettings.FileName)));
}
