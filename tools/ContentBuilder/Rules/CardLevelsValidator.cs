/// <summary>Checks that no card lacks a level between the first and the highest of its grade.</summary>
sealed class CardLevelsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Tables;
        foreach (var batter in tables.BatterBasicTable.Container.Values)
        {
            Check(batter, batter.GradeType, level => tables.BatterTable.Get(batter.BatterBasicId, level) is not null, "Batter");
            foreach (var skill in new[] { batter.BatterSkill01Id, batter.BatterSkill02Id }.Where(skill => skill > 0))
                Check(batter, batter.GradeType, level => tables.SkillTable.Get(skill, level) is not null, "Skill");
        }
        foreach (var gear in tables.EquipmentBasicTable.Container.Values)
            Check(gear, gear.GradeType, level => tables.EquipmentTable.Get(gear.EquipBasicId, level) is not null, "Equipment");
        foreach (var skill in tables.SkillBasicTable.Container.Values.Where(skill => skill.Enable))
            Check(skill, skill.GradeType, level => tables.SkillTable.Get(skill.SkillBasicId, level) is not null, "Skill");
        foreach (var achievement in tables.AchievementBasicTable.Container.Values)
        {
            if (tables.AchievementTable.Get(achievement.AchievementBasicId, 1) is null)
                content.Report(achievement, "This achievement has no first level: add it to content/tables/Achievement.json.");
        }

        void Check(object card, int grade, Func<int, bool> hasLevel, string table)
        {
            var highest = tables.CardMaxLevelTable.Get((GradeType)grade)?.MaxLevel ?? 0;
            if (highest == 0)
            {
                content.Report(card, $"Cards of grade {(GradeType)grade} have no highest level: add the grade to "
                    + "content/tables/CardMaxLevel.json.");
            }
            for (var level = 1; level <= highest; level++)
            {
                if (!hasLevel(level))
                {
                    content.Report(card, $"This card can reach level {highest}, but level {level} is missing in "
                        + $"content/tables/{table}.json.");
                    return;
                }
            }
        }
    }
}
