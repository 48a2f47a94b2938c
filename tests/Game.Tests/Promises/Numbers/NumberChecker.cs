using Engine;

/// <summary>The expected numbers in a widget, by the ends of the labels' paths.</summary>
sealed class ExpectedNumbers : Dictionary<string, ExpectedNumber>
{
    public ExpectedNumber Of(string end) => this.GetValueOrDefault(end, ExpectedNumber.Nothing);
}

/// <param name="Path">The names of nested widgets, separated by slashes. "*" stands for any name.</param>
/// <param name="Rows">All possible contents. Each row of a list has to match one of them completely.</param>
sealed record NumberSource(string Path, Func<ServerData, IEnumerable<ExpectedNumbers>> Rows)
{
    readonly string[] names = Path.Split('/');

    public bool Is(SceneObject thing)
    {
        SceneObject? part = thing;
        for (var i = names.Length - 1; i >= 0; i--, part = part.Parent)
        {
            if (part is null || (names[i] != "*" && names[i] != part.Name))
                return false;
        }
        return true;
    }
}

/// <summary>Compares the numbers on the screen with the data of the servers.</summary>
static class NumberChecker
{
    /// <returns>A message for each number that is wrong or has no known source.</returns>
    public static List<string> Check(OnlinePlayer player)
    {
        var answers = new ServerData(player);
        return
        [
            .. player.App.Scenes.ScreenRoot.AllBelow<Label>().Where(static label => label.ActiveInTree && label.Text.Length > 0)
                .GroupBy(FindThing).SelectMany(group => Check(group.Key, [.. group], answers)),
        ];
    }

    static IEnumerable<string> Check(SceneObject? thing, Label[] labels, ServerData answers)
    {
        var place = thing is null ? null : FindPlace(thing);
        var rows = place?.Rows(answers).ToList() ?? [];
        var ends = rows.SelectMany(static row => row.Keys).Distinct().ToList();
        var shown = labels.ToLookup(label => ends.Find(end => $"/{ScreenText.PathOf(label)}".EndsWith($"/{end}")));
        foreach (var label in shown[null].Where(static label => label.Text.Any(char.IsAsciiDigit)))
        {
            yield return $"{ScreenText.PathOf(label)} says \"{label.Text}\", but the test has no source for this value: "
                + $"add it to {place?.Path ?? "a new place"} in NumberSources.";
        }
        var told = shown.Where(static end => end.Key is not null).SelectMany(
            static end => end.Select(label => (End: end.Key!, label.Text))).ToList();
        var nearest = rows.Select(row => told.FindAll(words => !row.Of(words.End).IsIn(words.Text)).ConvertAll(
            words => $"\"{words.Text}\" in {words.End}, where the servers say {row.Of(words.End).Words}"))
            .MinBy(static faults => faults.Count);
        if (nearest is { Count: > 0 })
            yield return $"{ScreenText.PathOf(thing!)} says {string.Join(", and ", nearest)}.";
    }

    static SceneObject? FindThing(Label label)
    {
        for (SceneObject? thing = label; thing is not null; thing = thing.Parent)
        {
            if (FindPlace(thing) is not null)
                return thing;
        }
        return null;
    }

    static NumberSource? FindPlace(SceneObject thing) => Array.Find(NumberSources.All, place => place.Is(thing));
}
