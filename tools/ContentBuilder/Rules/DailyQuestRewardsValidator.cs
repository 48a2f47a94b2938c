using Swingvale;

/// <summary>Checks that the gifts of the daily quests are in the right order, because the game finds them by position.</summary>
sealed class DailyQuestRewardsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var gifts = content.Tables.QuestDailyRewardBasicTable;
        for (var kind = DailyRewardType.Gold; kind < DailyRewardType.End; kind++)
        {
            if (gifts.Item((int)kind - 1)?.QuestDailyType != (int)kind)
            {
                content.ReportTable("QuestDailyRewardBasic", $"Row {(int)kind} must be the gift {kind}: put the rows into the "
                    + "order of the kinds.");
            }
        }
    }
}
