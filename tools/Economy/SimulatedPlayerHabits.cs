using System.Text.Json;

/// <summary>The habits of the player in a <see cref="PlayerProgressSimulation"/>, read from content/economy.json.</summary>
sealed record SimulatedPlayerHabits(
    double MinutesADay,
    double MinutesADuel,
    double WinShare,
    double StarsAWin,
    double BoxesADay,
    Dictionary<string, double> BoxKinds,
    Dictionary<string, double> GiftsADay,
    double GemsADay,
    int BoxForGems)
{
    const int StarsABox = 12;
    const int StarBoxesADay = 2;

    static readonly JsonSerializerOptions json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectRequiredConstructorParameters = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public static SimulatedPlayerHabits Read(string file) =>
        JsonSerializer.Deserialize<SimulatedPlayerHabits>(File.ReadAllBytes(file), json) ?? throw new InvalidDataException(
            $"{file} is empty.");

    public double DuelsADay => MinutesADay / MinutesADuel;

    public double WinsADay => DuelsADay * WinShare;

    /// <summary>Returns how many boxes of each kind the player opens per day.</summary>
    public IEnumerable<(RewardBoxType Type, double Count)> Boxes()
    {
        var slots = Math.Min(BoxesADay, WinsADay);
        foreach (var (kind, share) in BoxKinds)
            yield return (Enum.Parse<RewardBoxType>(kind), slots * share);
        yield return (RewardBoxType.Star_Box, Math.Min(StarBoxesADay, WinsADay * StarsAWin / StarsABox));
        foreach (var (kind, count) in GiftsADay)
            yield return (Enum.Parse<RewardBoxType>(kind), count);
    }
}
