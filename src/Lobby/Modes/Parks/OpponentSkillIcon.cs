using Engine;
using SwingvaleTable;

/// <summary>Creates the icons for a ballpark's pranks, which are skills that players can use against opponents.</summary>
public static class OpponentSkillIconExtensions
{
    extension(Widget row)
    {
        /// <summary>Creates a title and a row of icons for pranks (skills that players can use against opponents).</summary>
        public OpponentSkillIcon[] OpponentSkills(float size, TextStyle title)
        {
            const int maxIcons = 4;
            const float margin = 9, gap = 10, beforeTitle = 25;
            var room = row.Width - (maxIcons * (size + gap)) - margin - beforeTitle;
            row.Label(
                "Title", beforeTitle - (row.Width / 2), 2, room, title with { MinScale = 0.7f, LineHeight = 1.65f },
                SysMessageType.SelectChannel_Pranks, TextAlign.Left, lines: 2);
            return [.. Enumerable.Range(0, maxIcons).Select(Prank)];

            OpponentSkillIcon Prank(int index)
            {
                var x = (row.Width / 2) - margin - (size / 2) - ((maxIcons - 1 - index) * (size + gap));
                var button = row.ClickArea($"{index}", x, 2, size + 2, size + 2);
                return button.Attach(new OpponentSkillIcon
                {
                    Icon = button.Sprite("Icon", "", 0, 0, size, size),
                    Tooltip = button.Tooltip(0, 28)
                });
            }
        }
    }

    public static void ShowSkillsOf(this OpponentSkillIcon[] row, BaseballStadium park)
    {
        var skills = park.GetOpponentSkillIds();
        for (var i = 0; i < row.Length; i++)
            row[i].Setting(skills[i]);
    }
}

/// <summary>An icon for a prank, which is a skill that players can use against opponents. A click explains it.</summary>
public sealed class OpponentSkillIcon : Component
{
    public required Image Icon { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    public void Setting(int skillId)
    {
        var skill = Tables.GetSkillBasic(skillId);
        Owner.SetActive(skill is not null);
        if (skill is null)
            return;
        Icon.SetPicture("Texture/Skill/" + skill.SkillIcon);
        Tooltip.SetTooltip($"{TextOf(skill.SkillNameId)}\n{TextOf(skill.SkillInfoId)}");
    }
}
