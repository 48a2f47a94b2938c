using Engine;

/// <summary>The icons of the batter's skills. They fade out during flights and when the list of points needs space.</summary>
public sealed class SkillIcons : InGameMember
{
    const float FadesPerSecond = 5;

    public required Image[] Icons { get; init; }
    public required UIScoreTexts ScoreTexts { get; init; }

    bool IsUnderScoreTexts => ScoreTexts.ReachesSkillIcons && Owner.Position.Y > ScoreTexts.Owner.Position.Y;

    public void SetSkills(MatchBatter? batter)
    {
        for (var i = 0; i < Icons.Length; i++)
        {
            var icon = i < (batter?.Passives.Count ?? 0) ? DefenseSkill.GetIcon(batter!.Passives[i].Skill.SkillId) : null;
            Icons[i].SetActive(icon is not null);
            Icons[i].SpriteName = icon is null ? "" : icon + "_S";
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
