using Swingvale;

/// <summary>Checks that rows to which the code refers by ID exist.</summary>
sealed class HardCodedIdsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Tables;
        Need(
            tables.ConsumableBallBasicTable.Item(BallItem.Plain), "ConsumableBallBasic", BallItem.Plain,
            "it is the default ball in matches");
        Need(tables.EquipmentBasicTable.Item(35001), "EquipmentBasic", 35001, "opponents use it as their bat");
        foreach (var park in QuestSlotRules.UnlockingParks)
            Need(tables.BaseballStadiumTable.Get(park), "BaseballStadium", park, "quests refer to it");
        foreach (var quest in Enum.GetValues<QuestType>().Where(static quest => quest.Skill > 0))
            Need(tables.SkillBasicTable.Item(quest.Skill), "SkillBasic", quest.Skill, $"{quest} refers to it");

        void Need(object? row, string table, int id, string why)
        {
            if (row is null)
                content.ReportTable(table, $"The row with id {id} is missing, but {why}: add it.");
        }
    }
}
