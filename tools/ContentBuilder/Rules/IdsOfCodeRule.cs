/// <summary>Some rows are known to code by their id.</summary>
sealed class IdsOfCodeRule : IContentRule
{
    public void Check(Content content)
    {
        var tables = content.Tables;
        Need(tables.ConsumableBallBasicTable.Item(300001), "ConsumableBallBasic", 300001, "it is the ball of every match "
            + "without a choice");
        Need(tables.EquipmentBasicTable.Item(35001), "EquipmentBasic", 35001, "opponents carry it as their bat");
        Need(tables.BaseballStadiumTable.Get(10002), "BaseballStadium", 10002, "quests wait for it");
        Need(tables.BaseballStadiumTable.Get(10004), "BaseballStadium", 10004, "quests wait for it");
        foreach (var skill in new[] { 210001, 210002, 210003, 210004, 210006, 210007, 210008 })
        {
            Need(tables.SkillBasicTable.Item(skill), "SkillBasic", skill, "quests ask for it");
        }
        foreach (var prank in new[] { 220601, 221661 })
        {
            Need(tables.SkillTable.Item(prank), "Skill", prank, "the tutorial shows it");
        }

        void Need(object? row, string table, int id, string why)
        {
            if (row is null)
            {
                content.ReportTable(table, $"The row with id {id} is missing, but {why}: add it.");
            }
        }
    }
}
