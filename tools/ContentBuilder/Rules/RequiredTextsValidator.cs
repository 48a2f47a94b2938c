using System.Text.Json.Nodes;
using SwingvaleTable;

/// <summary>Checks that no texts or product names are missing, and that every language has a list of forbidden words.</summary>
sealed class RequiredTextsValidator : IContentValidator
{
    /// <summary>Columns that may be empty, because not every row needs these texts.</summary>
    static readonly string[] optional = ["MessagesIngameNo", "MessagesIngameTitle", "SkillInfoId2", "SkillInfoId3"];

    public void Check(GameTablesAndTexts content)
    {
        foreach (var table in content.Sources)
        {
            var columns = table.Source.SelectMany(static row => row.Entries).Select(static entry => entry.Name).Distinct()
                .Where(static column => ForeignKeyColumn.Of(column) is { IsText: true }).Except(optional);
            foreach (var column in columns)
            {
                foreach (var row in table.Source.Where(row => IsMissing(row.Find(column)?.Value)))
                    content.Report(row.Place, $"{column} is missing: name a text of content/texts/game.");
            }
        }
        foreach (var product in content.Tables.ShopBasicTable.Container.Concat<IProduct>(content.Server.Packages.Container))
        {
            foreach (var supported in SupportedLanguage.All.Where(supported => supported.ProductName(product) == ""))
                content.Report(product, $"This product has no name in {supported.Language}: add it.");
        }
        var complete = content.Server.ForbiddenWords.Container.Select(static words => words.Language);
        foreach (var language in SupportedLanguage.All.Select(static supported => $"{supported.Language}").Except(complete))
            content.ReportTable("ForbiddenWords", $"There are no forbidden words in {language}: add offensive words.");
    }

    static bool IsMissing(JsonNode? text) => text is null || text.ToString() == "0";
}
