/// <summary>Turns one kind of source into files of the game.</summary>
interface IBuildStep
{
    void Build(Workshop workshop);
}
