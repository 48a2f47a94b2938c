/// <summary>The waiting poses and voices of batters. Batters who aren't listed have the default pose and a high voice.</summary>
static class BatterPosesAndVoices
{
    const string Lean = "Lobby_Idle_Lean", Firm = "Lobby_Idle_Firm", Shoulder = "Lobby_Idle_Shoulder";

    static readonly Dictionary<string, BatterPoseAndVoice> known = new()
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

    /// <param name="batter">The batter's name, as used in file names.</param>
    public static BatterPoseAndVoice Of(string batter) => known.GetValueOrDefault(batter) ?? new();
}

/// <param name="Wait">The name of the clip that the batter plays while waiting on a menu screen.</param>
/// <param name="IsDeep">Whether the batter has a deep voice.</param>
sealed record BatterPoseAndVoice(string Wait = CharacterModelLoader.Waiting, bool IsDeep = false);
