using Engine;

/// <summary>Checks that texts on the screen are in the right language, complete and not too long.</summary>
sealed class MatchTextChecker(OnlinePlayer player, Action<string> find)
{
    readonly HashSet<(float Room, string Text)> read = [];

    public void Read()
    {
        foreach (var label in player.App.Scenes.ScreenRoot.GetAllInChildren<Label>())
        {
            if (!label.IsActiveInTree || label.Text.Length == 0 || !read.Add((label.Width, label.Text)))
                continue;
            if (Fault(label) is { } fault)
                find($"\"{label.Text}\" {fault} {ScreenTextReader.GetPath(label)}.");
        }
    }

    static string? Fault(Label label) =>
        UntranslatedTextFinder.IsUntranslated(label.Text) ? $"isn't in {LanguageSettings.Current}, but appears in"
        : UntranslatedTextFinder.HasPlaceholder(label.Text) ? "has an unfilled placeholder, in"
        : label.Fits ? null
        : "is too long for";
}
