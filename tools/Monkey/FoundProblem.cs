/// <summary>A problem that players must never encounter.</summary>
/// <param name="What">A short description. Problems with the same description are listed together.</param>
sealed record FoundProblem(int Seed, float Time, string What, string Details, IReadOnlyList<string> LastActions)
{
    public override string ToString() =>
        $"""
        Seed {Seed}, after {Time:0} s: {What}
        {Details}
          Last actions: {string.Join("; ", LastActions)}

        """;
}
