/// <summary>Lists all sounds that come with the game, by the paths used in the code.</summary>
static class GameSoundList
{
    /// <summary>Sounds that are only played in rare cases, with a description of the case.</summary>
    static readonly (string Start, string Occasion)[] rare =
    [
        ("Effect_AchievementsStarCount", "a goal's reward is claimed"),
        ("Effect_ChallengeChangeRanking", "a challenge run overtakes another player in the ranking"),
        ("Effect_InGame_DefensiveSkill", "the opponent has used a skill"),
        ("Effect_OBJ_symbol_", "a ball hits this ballpark's landmark"),
        ("Effect_PoleShaft", "a ball hits a foul pole"),
        ("Effect_Skill_Sbatter_bf_Point", "a skill protects the player's points"),
        ("Effect_Skill_Sbatter_bf_ComboBlock", "a skill saves the player's combo"),
        ("Effect_Swing", "a swing has this rating, which has several recordings"),
        ("Effect_RewardCard", "a card of this grade comes out of a box"),
        ("UI_ChallengeInGame_CardChoice", "a reward of the challenge is clicked"),
        ("UI_ChallengeInGame_TimeUp", "a ball adds time to the challenge"),
        ("Emoticon_", "a player sends this emoticon"),
    ];

    public static IReadOnlyList<string> All() =>
    [
        .. Directory.EnumerateFiles(Path.Combine(GameFiles.Folder, "Sound"), "*.ogg", SearchOption.AllDirectories)
            .Select(static file => Path.ChangeExtension(Path.GetRelativePath(GameFiles.Folder, file), null).Replace('\\', '/')),
    ];

    /// <summary>Returns the occasion on which a rare sound is played, or null for other sounds.</summary>
    public static string? OccasionOf(string name) => Array.Find(rare, each => name.StartsWith(each.Start)).Occasion;
}
