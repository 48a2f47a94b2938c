using System.Collections.Frozen;

/// <summary>
/// What sounds expect of the others: where a band plays a jingle of its own, the music is silent, and for a fanfare it steps
/// back. What is heard again and again is never quite the same.
/// </summary>
static class SoundRoles
{
    /// <summary>Music under a fanfare: 8 dB softer.</summary>
    public const float Soft = 0.4f;

    const float Silent = 0;

    static readonly FrozenDictionary<string, float>.AlternateLookup<ReadOnlySpan<char>> music = new Dictionary<string, float>
    {
        ["Effect_MatchOver"] = Silent,
        ["Effect_MissionClear"] = Silent,
        ["Effect_ChallengeOver"] = Silent,
        ["BGM_GameMatching"] = Silent,
        ["BGM_GameWin_crowd"] = Silent,
        ["BGM_GameWinTournament"] = Silent,
        ["BGM_GameWinBattleRoyal"] = Silent,
        ["BGM_GameDefeat_crowd"] = Silent,
        ["Effect_HomerunPopup"] = Soft,
        ["Effect_ChallengeChangeRanking"] = Soft,
        ["UI_InGame_CyclingHR"] = Soft,
        ["UI_InGame_PredictedHR"] = Soft,
        ["Effect_SwingCRITICAL"] = Soft,
        ["Effect_CardLevelUp"] = Soft,
        ["Effect_RewardCardAllstar"] = Soft,
        ["Effect_RewardCardLegend"] = Soft,
    }.ToFrozenDictionary().GetAlternateLookup<ReadOnlySpan<char>>();

    const string Cheer = "Sound/FX/InGame/Park_Roar", Sigh = "Sound/FX/InGame/Voice_InGame_CyclingHRFailure";

    /// <summary>The crowd that is heard with a result's tune.</summary>
    static readonly Dictionary<string, string> crowds = new()
    {
        ["Sound/BGM/BGM_GameWin_crowd"] = Cheer,
        ["Sound/BGM/BGM_GameWinTournament"] = Cheer,
        ["Sound/BGM/BGM_GameWinBattleRoyal"] = Cheer,
        ["Sound/BGM/BGM_GameDefeat_crowd"] = Sigh,
    };

    static readonly string[] varied =
    [
        "UI_Common_ButtonAll", "UI_Common_PopupAll", "UI_Common_TutorialBubble", "Effect_Gold", "Effect_EntranceFeeGold",
        "Effect_HomerunCount", "Effect_InGame_GameOverCount", "Effect_InGame_ScoreboardObj",
        "Effect_Swing", "Effect_InGame_CutSceneCamera", "Voice_InGame_Audience",
        "Effect_ChallengeInGame_Gold", "Effect_InGame_BoxObj", "Effect_PitchFastball", "Effect_PitchBreakingball",
    ];

    static readonly string[] climbing = ["Effect_Expup", "Effect_WinStar", "Effect_AchievementsStar"];

    /// <returns>How loud music may be while this sounds; 1 for nearly all.</returns>
    public static float MusicUnder(string path) => music.TryGetValue(NameOf(path), out var level) ? level : 1;

    /// <returns>What those hear who have switched music off: of a match's result only the crowd.</returns>
    public static string WithoutBand(string path) => crowds.GetValueOrDefault(path, path);

    /// <returns>Whether its pitch moves a little each time. Signals have their notes.</returns>
    public static bool IsVaried(string path) => IsOneOf(varied, path);

    /// <returns>Whether it rings a step higher each time: it counts something that arrives, such as stars.</returns>
    public static bool IsClimbing(string path) => IsOneOf(climbing, path);

    static bool IsOneOf(string[] starts, string path)
    {
        var name = NameOf(path);
        foreach (var start in starts)
        {
            if (name.StartsWith(start))
                return true;
        }
        return false;
    }

    /// <summary>Second and third recordings of a sound end in "_2" and "_3".</summary>
    static ReadOnlySpan<char> NameOf(string path)
    {
        var name = path.AsSpan(path.LastIndexOf('/') + 1);
        return name.EndsWith("_2") || name.EndsWith("_3") ? name[..^2] : name;
    }
}
