/// <summary>Lays the build's settings beside the game's files, since their keys open them.</summary>
sealed class SettingsStep : IBuildStep
{
    public void Build(Workshop workshop) =>
        workshop.Write(BuildSettings.FileName, File.ReadAllBytes(Path.Combine(workshop.Sources, BuildSettings.FileName)));
}
