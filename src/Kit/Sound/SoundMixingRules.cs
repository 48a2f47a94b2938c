using System.Collections.Frozen;

/// <summary>Defines which sounds make the music silent or quieter, and which sounds vary their pitch.</summary>
static class SoundMixingRules
{
    /// <summary>Volume factor of music during a fanfare. This is 8 dB quieter.</summary>
    public const float Soft = 0.4f;

    const float Silent = 0;

    static readonly FrozenDictionary<string, float>.AlternateLookup<ReadOnlySpan<char>> music = new Dictionary<string, float>
    {
        ["Effect_MatchOver"] = Silent,
        ["Effect_MissionClear"] = Silent,
        ["Effect_ChallengeOver"] = Silent,
        ["UI_LeaguePopup"] = Silent,
        ["BGM_GameMatching"] = Silent,
        ["BGM_Cartoon"] = Silent,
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

    /// <summary>The effects that contain a whole tune, with the sounds that replace them if music is muted.</summary>
    static readonly Dictionary<string, string> musicReplacements = new()
    {
        ["Sound/BGM/BGM_GameWin_crowd"] = Cheer,
        ["Sound/BGM/BGM_GameWinTournament"] = Cheer,
        ["Sound/BGM/BGM_GameWinBattleRoyal"] = Cheer,
        ["Sound/BGM/BGM_GameDefeat_crowd"] = Sigh,
        ["Sound/FX/InGame/Effect_ChallengeOver"] = Cheer,
        ["Sound/FX/InGame/Effect_MissionClear"] = Cheer,
        [MenuSounds.LeagueAnnouncement] = MenuSounds.PopupOpens,
    };

    static readonly string[] varied =
    [
        "UI_Common_ButtonAll", "UI_Common_PopupAll", "UI_Common_TutorialBubble", "Effect_Gold", "Effect_EntranceFeeGold",
        "Effect_HomerunCount", "Effect_InGame_GameOverCount", "Effect_InGame_ScoreboardObj",
        "Effect_Swing", "Effect_InGame_CutSceneCamera", "Voice_InGame_Audience",
        "Effect_ChallengeInGame_Gold", "Effect_InGame_BoxObj", "Effect_PitchFastball", "Effect_PitchBreakingball",
    ];

    static readonly string[] rising = ["Effect_Expup", "Effect_WinStar", "Effect_AchievementsStar"];

    /// <summary>Returns the volume factor of music while a sound plays. It is 1 for most sounds.</summary>
    public static float GetMusicVolume(string path) => music.TryGetValue(NameOf(path), out var level) ? level : 1;

    /// <summary>Returns the sound to play in place of a tune if music is muted, or null if there is none.</summary>
    public static string? GetReplacementForMusic(string path) => musicReplacements.GetValueOrDefault(path);

    /// <summary>Returns whether the pitch of a sound varies a little each time.</summary>
    public static bool HasVariedPitch(string path) => IsOneOf(varied, path);

    /// <summary>Returns whether the pitch rises when a sound is repeated.</summary>
    public static bool HasRisingPitch(string path) => IsOneOf(rising, path);

    static bool IsOneOf(string[] prefixes, string path)
    {
        var name = NameOf(path);
        foreach (var prefix in prefixes)
        {
            if (name.StartsWith(prefix))
                return true;
        }
        return false;
    }

    /// <summary>Returns a sound's name without its folder and the "_2" or "_3" of alternative recordings.</summary>
    static ReadOnlySpan<char> NameOf(string path)
    {
        var name = path.AsSpan(path.LastIndexOf('/') + 1);
        return name.EndsWith("_2") || name.EndsWith("_3") ? name[..^2] : name;
    }
}
