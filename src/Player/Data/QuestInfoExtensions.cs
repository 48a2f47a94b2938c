using Swingvale;

public static class QuestInfoExtensions
{
    extension(QuestInfo quest)
    {
        /// <summary>Whether the quest is finished and its reward can be collected.</summary>
        public bool IsDone => quest.QuestId > 0 && quest.Value >= quest.ConditionValue;
    }
}
