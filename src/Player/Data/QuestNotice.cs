using System.Xml.Linq;

/// <summary>
/// Knows which quests the player has looked at, each with the time of its last change: one that comes again is new.
/// </summary>
public sealed class QuestNotice
{
    const string FileName = "quest";

    /// <summary>The player looks at these, and at no others.</summary>
    public void SaveData(IEnumerable<(int Id, long Ticks)> quests) =>
        FileObjectManager.Instance.SaveData(FileName, new QuestList([.. quests]));

    /// <summary>Wherever they stand: the others close up when one is done.</summary>
    public IReadOnlyCollection<(int Id, long Ticks)> LoadSeen() =>
        FileObjectManager.Instance.LoadData<QuestList>(FileName)?.Quests ?? [];

    sealed record QuestList((int Id, long Ticks)[] Quests) : ILocalData<QuestList>
    {
        public XElement Write() => new(
            nameof(QuestNotice),
            Quests.Select(static quest => new XElement("quest", new XAttribute("id", quest.Id), quest.Ticks)));

        public static QuestList Read(XElement root) =>
            new([.. root.Elements("quest").Select(static quest => ((int?)quest.Attribute("id") ?? 0, (long)quest))]);
    }
}
