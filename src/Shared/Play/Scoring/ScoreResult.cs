/// <summary>What one ball brought, as reported to the match server.</summary>
public sealed record ScoreResult
{
    public int AddScore { get; set; }

    public int AddCoin { get; set; }

    /// <summary>0 foul, 1 hit, 2 home run, 3 cycling, 4 announced, 5 both.</summary>
    public int ResultType { get; set; }

    /// <summary>Running number of the report: the server counts a repeated one only once.</summary>
    public int ScoreId { get; set; }

    /// <summary>Check value over the others; frames carry none, so this is what tells a damaged report.</summary>
    public int SecureScore => Seal(AddScore, AddCoin, ResultType, ScoreId);

    public static int Seal(int addScore, int addCoin, int resultType, int scoreId)
    {
        const uint Prime = 16777619;
        var seal = 2166136261;
        foreach (var value in (ReadOnlySpan<int>)[addScore, addCoin, resultType, scoreId])
        {
            seal = (seal ^ (uint)value) * Prime;
            seal ^= seal >> 15;
        }
        return (int)seal;
    }
}
