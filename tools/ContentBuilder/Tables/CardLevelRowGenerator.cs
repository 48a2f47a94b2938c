using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>
/// Expands rows that describe all levels of a card to one row per level. "120..300" increases evenly from the first level to the
/// last, a list has a value for each level, and other values stay the same. "Skill #-2" refers to a skill two levels below the
/// card's.
/// </summary>
sealed class CardLevelRowGenerator(ContentBuild build, TableRowIdLookup names, CardUpgradeCosts costs)
{
    public void ExpandBatters(TableFile batters, TableFile cards) => Expand(batters, cards,
        new("BatterBasicId", "BatterLevelUpInfo", (card, level) => card * 100 + level, "BatterUpgradeCard", "BatterUpgradeGold"));

    public void ExpandEquipment(TableFile equipment, TableFile cards) => Expand(equipment, cards,
        new("EquipBasicId", "EquipCardLevelUpInfo", (card, level) => card * 100 + level, "EquipUpgradeCard", "EquipUpgradeGold"));

    /// <summary>Creates a table row for each level of each skill. The row IDs leave room for 20 levels per skill.</summary>
    public void ExpandSkills(TableFile skills, TableFile cards) => Expand(skills, cards,
        new(
            "SkillBasicId", "SkillLv", (card, level) => 220000 + 20 * (card - 210001) + level, "SkillUpgradeCard",
            "SkillUpgradeGold"));

    public void ExpandAchievements(TableFile levels, TableFile achievements) => Expand(levels, achievements,
        new("AchievementBasicId", "AchievementLevel", (card, level) => card * 10 + level, null, null));

    sealed record LevelColumns(string Card, string Level, Func<int, int, int> IdOf, string? Cards, string? Gold);

    void Expand(TableFile table, TableFile cards, LevelColumns columns)
    {
        var expanded = new List<JsonSourceObject>();
        var lines = new Dictionary<string, int>();
        foreach (var row in table.Rows)
        {
            var name = (string?)row.Find(columns.Card)?.Value;
            if (name is null || cards.Rows.Find(card => card.Name == name) is not { } card
                || names.Find(cards.Name, name) is not { } id)
            {
                names.ReportMissing(
                    row.Place, $"{columns.Card} says \"{name}\", which isn't in {cards.SourcePath}: correct the name or "
                    + "add it there.");
                continue;
            }
            if (!lines.TryAdd(name, row.Place.Line))
            {
                build.Report(row.Place, $"{name} has its levels in line {lines[name]} already: change those, or give this row "
                    + $"a {columns.Card} of its own from {cards.SourcePath}.");
                continue;
            }
            var grade = (string?)card.Find("GradeType")?.Value;
            var ownLevels = (int?)card.Find("MaxLv")?.Value ?? (grade is null ? LongestList(row) : null);
            var levels = ownLevels ?? costs.LevelsOf(grade!);
            for (var level = 1; level <= levels; level++)
            {
                var rowId = columns.IdOf(id, level);
                var entries = row.Entries.Select(entry => entry with { Value = ValueAt(entry, level, levels) }).ToList();
                Add(table.IdColumn, rowId);
                Add(columns.Level, level);
                if (ownLevels is null)
                {
                    Add(columns.Cards!, costs.CardsFor(grade!, level));
                    Add(columns.Gold!, costs.GoldFor(grade!, level));
                }
                expanded.Add(new(row.Place, entries));
                names.Add(table.Name, $"{name} {level}", rowId);

                void Add(string column, int value) => entries.Add(new(column, value, row.Place));
            }
            names.Add(table.Name, name, columns.IdOf(id, 1));
        }
        table.Rows = expanded;
    }

    static int LongestList(JsonSourceObject row) => row.Entries.Max(entry => entry.Value is JsonArray list ? list.Count : 1);

    JsonNode? ValueAt(JsonSourceProperty entry, int level, int levels)
    {
        if (entry.Value is JsonArray list)
        {
            if (list.Count != levels)
            {
                build.Report(
                    entry.Place, $"{entry.Name} lists {list.Count} levels, but there are {levels}: write a value for each.");
            }
            return list.ElementAtOrDefault(level - 1)?.DeepClone() ?? 0;
        }
        if (entry.Value?.GetValueKind() != JsonValueKind.String)
            return entry.Value;
        var text = (string)entry.Value!;
        if (text.Split(" #") is [var skill, var behind]
            && (int.TryParse(behind, CultureInfo.InvariantCulture, out var later) || behind == ""))
        {
            var skillLevel = level + later;
            return skillLevel > 0 ? $"{skill} {skillLevel}" : 0;
        }
        if (text.Split("..") is not [var first, var last])
            return text;
        if (TryRead(first, out var from) && TryRead(last, out var to))
            return Math.Round(from + (to - from) * (level - 1) / Math.Max(1, levels - 1), Math.Max(from.Scale, to.Scale));
        build.Report(
            entry.Place, $"{entry.Name} says \"{text}\": write numbers for the first level and the last, as in \"0.5..1.25\".");
        return 0;
    }

    /// <summary>Parses a number without thousands separators, because "1,25" would be read as 125 otherwise.</summary>
    static bool TryRead(string number, out decimal value) => decimal.TryParse(
        number, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out value);
}
