/// <summary>Lists all sounds that come with the game, by the paths used in the code.</summary>
static class ContentSounds
{
    /// <summary>Sounds that may not occur in a session, with the occasions on which they are played.</summary>
    static readonly (string Start, string Occasion)[] rare =
    [
        ("Effect_AchievementsStarCount", "a goal's prize is taken"),
        ("Effect_ChallengeChangeRanking", "a day's later run passes somebody in the challenge's ranking"),
        ("Effect_InGame_DefensiveSkill", "a rival has sent a prank"),
        ("Effect_OBJ_symbol_", "a ball strikes this park's landmark"),
        ("Effect_PoleShaft", "a ball strikes a foul pole"),
        ("Effect_Skill_Sbatter_bf_Point", "a skill of the player's holds a rival's points off"),
        ("Effect_Skill_Sbatter_bf_ComboBlock", "a skill of the player's saves a row of home runs"),
        ("Effect_Swing", "a swing comes to this, and another recording of it was heard"),
        ("Effect_RewardCard", "a card of this grade comes out of a box"),
        ("UI_ChallengeInGame_CardChoice", "a reward of the challenge is pressed"),
        ("UI_ChallengeInGame_TimeUp", "in the challenge's last minute a ball adds time"),
        ("Emoticon_", "somebody sends this remark"),
    ];

    public static IReadOnlyList<string> All() =>
    [
        .. Directory.EnumerateFiles(Path.Combine(GameFiles.Folder, "Sound"), "*.ogg", SearchOption.AllDirectories)
            .Select(static file => Path.ChangeExtension(Path.GetRelativePath(GameFiles.Folder, file), null).Replace('\\', '/')),
    ];

    /// <summary>Returns when a rare sound is played, or null for other sounds.</summary>
    public static string? OccasionOf(string name) => Array.Find(rare, each => name.StartsWith(each.Start)).Occasion;
}
