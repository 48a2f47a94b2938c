using Engine;

/// <summary>The numbers that a widget must show. Each key is the end of a label's path, for example "Gold/Amount".</summary>
sealed class ExpectedLabelTexts : Dictionary<string, LabelTextMatcher>
{
    public LabelTextMatcher Of(string end) => this.GetValueOrDefault(end, LabelTextMatcher.Nothing);
}

/// <param name="Path">The names of nested widgets, separated by slashes. "*" stands for any name.</param>
/// <param name="Rows">Returns the expected numbers, with one item for each place where the widget can appear.</param>
sealed record ExpectedWidgetTexts(string Path, Func<ServerResponseCache, IEnumerable<ExpectedLabelTexts>> Rows)
{
    readonly string[] names = Path.Split('/');

    public bool Is(SceneObject sceneObject)
    {
        SceneObject? part = sceneObject;
        for (var i = names.Length - 1; i >= 0; i--, part = part.Parent)
        {
            if (part is null || (names[i] != "*" && names[i] != part.Name))
                return false;
        }
        return true;
    }
}

/// <summary>Compares the numbers on the screen with the data of the servers.</summary>
static class DisplayedNumberChecker
{
    /// <summary>Returns a message for each displayed number that is wrong or for which the test has no expected number.</summary>
    public static List<string> Check(OnlinePlayer player)
    {
        var data = new ServerResponseCache(player);
        return
        [
            .. player.App.Scenes.ScreenRoot.GetAllInChildren<Label>()
                .Where(static label => label.IsActiveInTree && label.Text.Length > 0)
                .GroupBy(FindWidget).SelectMany(group => Check(group.Key, [.. group], data)),
        ];
    }

    static IEnumerable<string> Check(SceneObject? sceneObject, Label[] labels, ServerResponseCache data)
    {
        var place = sceneObject is null ? null : FindSource(sceneObject);
        var rows = place?.Rows(data).ToList() ?? [];
        var ends = rows.SelectMany(static row => row.Keys).Distinct().ToList();
        var shown = labels.ToLookup(label => ends.Find(end => $"/{ScreenTextReader.GetPath(label)}".EndsWith($"/{end}")));
        foreach (var label in shown[null].Where(static label => label.Text.Any(char.IsAsciiDigit)))
        {
            yield return $"{ScreenTextReader.GetPath(label)} says \"{label.Text}\", but the test has no source for this value: "
                + $"add it to {place?.Path ?? "a new place"} in ExpectedLobbyNumbers.";
        }
        var displayed = shown.Where(static end => end.Key is not null).SelectMany(
            static end => end.Select(label => (End: end.Key!, label.Text))).ToList();
        var nearest = rows.Select(row => displayed.FindAll(label => !row.Of(label.End).IsIn(label.Text)).ConvertAll(
            label => $"\"{label.Text}\" in {label.End}, where the servers say {row.Of(label.End).Description}"))
            .MinBy(static faults => faults.Count);
        if (nearest is { Count: > 0 })
            yield return $"{ScreenTextReader.GetPath(sceneObject!)} says {string.Join(", and ", nearest)}.";
    }

    static SceneObject? FindWidget(Label label)
    {
        for (SceneObject? sceneObject = label; sceneObject is not null; sceneObject = sceneObject.Parent)
        {
            if (FindSource(sceneObject) is not null)
                return sceneObject;
        }
        return null;
    }

    static ExpectedWidgetTexts? FindSource(SceneObject sceneObject) =>
        Array.Find(ExpectedLobbyNumbers.All, place => place.Is(sceneObject));
}
