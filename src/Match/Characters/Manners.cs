/// <summary>How batters are when they don't play. Whoever isn't named here holds the bat up, and has a high voice.</summary>
static class Manners
{
    const string Lean = "Lobby_Idle_Lean", Firm = "Lobby_Idle_Firm", Shoulder = "Lobby_Idle_Shoulder";

    static readonly Dictionary<string, Manner> known = new()
    {
        ["Bram"] = new(Firm, IsDeep: true),
        ["Fenn"] = new(Lean, IsDeep: true),
        ["Ivo"] = new(Lean, IsDeep: true),
        ["Malia"] = new(Shoulder),
        ["Matteo"] = new(IsDeep: true),
        ["Noor"] = new(Firm),
        ["Oska"] = new(Firm, IsDeep: true),
        ["Rocco"] = new(Firm, IsDeep: true),
        ["Tamsin"] = new(Shoulder),
        ["Tobi"] = new(Shoulder, IsDeep: true),
        ["Wren"] = new(Lean),
        ["Zora"] = new(Shoulder),
    };

    /// <param name="batter">The name, as pictures carry it.</param>
    public static Manner Of(string batter) => known.GetValueOrDefault(batter) ?? new();
}

/// <param name="Wait">The clip with which they wait.</param>
/// <param name="IsDeep">The voice of their emoticons.</param>
sealed record Manner(string Wait = FigureModels.Waiting, bool IsDeep = false);
