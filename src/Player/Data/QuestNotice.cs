using System.Xml.Linq;

/// <summary>
/// Stores which quests the player has seen, each with the time at which it was assigned. If the same quest is assigned again, it
/// counts as new.
/// </summary>
public sealed class QuestNotice
{
    const string FileName = "quest";

    /// <summary>Replaces the stored quests with those that the player sees now.</summary>
    public void SaveData(IEnumerable<(int Id, long Ticks)> quests) =>
        FileObjectManager.Instance.SaveData(FileName, new QuestList([.. quests]));

    public IReadOnlyCollection<(int Id, long Ticks)> LoadSeen() =>
        FileObjectManager.Instance.LoadData<QuestList>(FileName)?.Quests ?? [];

    sealed record QuestList((int Id, long Ticks)[] Quests) : IFileStorable<QuestList>
    {
        public XElement Write() => new(
            nameof(QuestNotice),
            Quests.Select(static quest => new XElement("quest", new XAttribute("id", quest.Id), quest.Ticks)));

        public static QuestList Read(XElement root) =>
            new([.. root.Elements("quest").Select(static quest => ((int?)quest.Attribute("id") ?? 0, (long)quest))]);
    }
}
