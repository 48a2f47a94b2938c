using Swingvale;

public class QuestTextTests
{
    /// <summary>If a quest said "ordinary card" instead of "Normal card", players would think that any card counts.</summary>
    [Theory]
    [MemberData(nameof(ScreenLayoutTests.Languages), MemberType = typeof(ScreenLayoutTests))]
    public void CardRarityNames_AreTheSameInQuestsAndOnCards(string language)
    {
        var texts = GameFiles.GetTables(language).SysMessageTable;
        foreach (var grade in new[] { GradeType.Normal, GradeType.Minor, GradeType.Major, GradeType.Allstar })
        {
            var name = texts.GetText(Enum.Parse<SysMessageType>($"Grade_{grade}"));
            var quests = Enum.GetValues<SysMessageType>()
                .Where(text => $"{text}".StartsWith($"Quest_Do_{grade}", StringComparison.Ordinal)).ToList();
            Assert.NotEmpty(quests);
            Assert.All(quests, quest => Assert.Contains(name, texts.GetText(quest), StringComparison.Ordinal));
        }
    }
}
