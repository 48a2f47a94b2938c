/// <summary>The score from a hit, as reported to the match server.</summary>
public sealed record ScoreResult
{
    public int AddScore { get; set; }

    public int AddCoin { get; set; }

    /// <summary>The result as a <see cref="BallResultType"/>.</summary>
    public int ResultType { get; set; }

    /// <summary>The number of the report. If the server gets the same report twice, it ignores the second one.</summary>
    public int ScoreId { get; set; }

    /// <summary>A checksum of the other values. It detects damaged reports, because network frames have no checksum.</summary>
    public int SecureScore => ComputeChecksum(AddScore, AddCoin, ResultType, ScoreId);

    public static int ComputeChecksum(int addScore, int addCoin, int resultType, int scoreId)
    {
        const uint Prime = 16777619;
        var hash = 2166136261;
        foreach (var value in (ReadOnlySpan<int>)[addScore, addCoin, resultType, scoreId])
        {
            hash = (hash ^ (uint)value) * Prime;
            hash ^= hash >> 15;
        }
        return (int)hash;
    }
}
