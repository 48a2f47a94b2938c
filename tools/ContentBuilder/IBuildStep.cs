/// <summary>Converts one kind of source to files of the game.</summary>
interface IBuildStep
{
    void Build(ContentBuild build);
}
