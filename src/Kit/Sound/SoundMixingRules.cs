using System.Collections.Frozen;

/// <summary>
/// Defines how a sound affects the music: it is silent during jingles and quieter during fanfares. Also defines which frequent
/// sounds vary their pitch.
/// </summary>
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

    /// <summary>
    /// The effects that contain a whole tune, each with the sound that replaces it if music is muted. Short signals aren't
    /// regarded as music.
    /// </summary>
    static readonly Dictionary<string, string> withoutBand = new()
    {
        ["Sound/BGM/BGM_GameWin_crowd"] = Cheer,
        ["Sound/BGM/BGM_GameWinTournament"] = Cheer,
        ["Sound/BGM/BGM_GameWinBattleRoyal"] = Cheer,
        ["Sound/BGM/BGM_GameDefeat_crowd"] = Sigh,
        ["Sound/FX/InGame/Effect_ChallengeOver"] = Cheer,
        ["Sound/FX/InGame/Effect_MissionClear"] = Cheer,
        [MenuSounds.LeagueOpens] = MenuSounds.PopupOpens,
    };

    static readonly string[] varied =
    [
        "UI_Common_ButtonAll", "UI_Common_PopupAll", "UI_Common_TutorialBubble", "Effect_Gold", "Effect_EntranceFeeGold",
        "Effect_HomerunCount", "Effect_InGame_GameOverCount", "Effect_InGame_ScoreboardObj",
        "Effect_Swing", "Effect_InGame_CutSceneCamera", "Voice_InGame_Audience",
        "Effect_ChallengeInGame_Gold", "Effect_InGame_BoxObj", "Effect_PitchFastball", "Effect_PitchBreakingball",
    ];

    static readonly string[] climbing = ["Effect_Expup", "Effect_WinStar", "Effect_AchievementsStar"];

    /// <summary>Returns the volume factor of music while a sound plays. It is 1 for most sounds.</summary>
    public static float GetMusicVolume(string path) => music.TryGetValue(NameOf(path), out var level) ? level : 1;

    /// <summary>Returns the sound that replaces another one if music is muted, or null if the sound isn't music.</summary>
    public static string? GetReplacementForMusic(string path) => withoutBand.GetValueOrDefault(path);

    /// <summary>Returns whether the pitch of a sound varies a little each time. Signals always have the same pitch.</summary>
    public static bool IsVaried(string path) => IsOneOf(varied, path);

    /// <summary>
    /// Returns whether the pitch of a sound rises when it is repeated. This is used for sounds that count something, such as
    /// stars.
    /// </summary>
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

    /// <summary>
    /// Returns the name of a sound without its folder. The suffixes "_2" and "_3" of alternative recordings are removed, too.
    /// </summary>
    static ReadOnlySpan<char> NameOf(string path)
    {
        var name = path.AsSpan(path.LastIndexOf('/') + 1);
        return name.EndsWith("_2") || name.EndsWith("_3") ? name[..^2] : name;
    }
}
