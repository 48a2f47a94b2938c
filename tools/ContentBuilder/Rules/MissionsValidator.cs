/// <summary>Checks the number and order of a new player's missions, and that their texts match the required counts.</summary>
sealed class MissionsValidator : IContentValidator
{
    /// <summary>Numbers as they are written in the texts of missions.</summary>
    static readonly string[] numbers = ["", "A", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine", "Ten"];

    public void Check(GameTablesAndTexts content)
    {
        var track = content.Tables.OpeningmissionTable.Container.Select(mission => mission.OpmissionType);
        if (!track.SequenceEqual([1, 2, 3, 4, 5, 0]))
        {
            content.ReportTable("Openingmission", $"The missions have the order {string.Join(", ", track)}: use 1 to 5, with "
                + "the box, 0, at the end.");
        }
        foreach (
            var mission in content.Tables.OpeningmissionTable.Container.Where(
                mission => mission is { OpmissionType: > 0, SuccessCount: < 1 }))
        {
            content.Report(mission, "This mission has no SuccessCount, so it never ends: add how often it must be done.");
        }
        foreach (var mission in content.Tables.OpeningmissionTable.Container.Where(mission => mission.SuccessCount > 0))
        {
            var title = content.Texts.EnglishOf(mission.MessagesIngameTitle);
            var number = numbers.ElementAtOrDefault(mission.SuccessCount) ?? $"{mission.SuccessCount}";
            if (title.Length > 0 && !title.StartsWith($"{number} "))
            {
                content.Report(mission, $"\"{title}\" is done after {mission.SuccessCount}: make SuccessCount and the text "
                    + "match in all languages.");
            }
            var text = content.Texts.EnglishOf(mission.InfoId);
            var countInText = Array.FindIndex(numbers, 2, word => text.Split(' ').Contains(word.ToLowerInvariant()));
            if (countInText > 0 && countInText != mission.SuccessCount)
            {
                content.Report(mission, $"\"{text}\" is done after {mission.SuccessCount}: make SuccessCount and the text "
                    + "match in all languages.");
            }
        }
    }
}
