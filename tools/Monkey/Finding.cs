/// <summary>Something that a player must never meet.</summary>
/// <param name="What">In few words, the same for the same fault.</param>
/// <param name="Details">All that was said about it.</param>
/// <param name="Deeds">What was done last.</param>
sealed record Finding(int Seed, float Time, string What, string Details, IReadOnlyList<string> Deeds)
{
    public override string ToString() =>
        $"""
        Seed {Seed}, after {Time:0} s: {What}
        {Details}
          The last deeds: {string.Join("; ", Deeds)}

        """;
}
