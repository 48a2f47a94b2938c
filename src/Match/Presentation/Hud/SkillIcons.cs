using Engine;

/// <summary>The icons of the batter's skills. They fade out during flights and when the list of points needs space.</summary>
public sealed class SkillIcons : InGameMember
{
    const float FadesPerSecond = 5;

    public required Image[] Icons { get; init; }
    public required UIScoreTexts ScoreTexts { get; init; }

    bool IsUnderScoreTexts => ScoreTexts.ReachesSkillIcons && Owner.Position.Y > ScoreTexts.Owner.Position.Y;

    /// <summary>Returns the sprite of a skill's icon, or null if there is no skill with this ID.</summary>
    public static string? GetSpriteName(int skillId) =>
        Tables.GetSkillBasic(skillId) is { } skill ? skill.SkillIcon + "_S" : null;

    public void SetSkills(MatchBatter? batter)
    {
        for (var i = 0; i < Icons.Length; i++)
        {
            var sprite = i < (batter?.Passives.Count ?? 0) ? GetSpriteName(batter!.Passives[i].Skill.SkillId) : null;
            Icons[i].SetActive(sprite is not null);
            Icons[i].SpriteName = sprite ?? "";
        }
    }

    protected override void OnLateFrame()
    {
        if (!IsInMatch)
            return;
        var step = FadesPerSecond * App.Time.Delta;
        Widget.Alpha = Math.Clamp(Widget.Alpha + (Stage.IsFollowingBall || IsUnderScoreTexts ? -step : step), 0, 1);
    }
}
