using Engine;

/// <summary>Checks that texts on the screen are in the right language, complete and not too long.</summary>
sealed class MatchWords(OnlinePlayer player, Action<string> find)
{
    readonly HashSet<(float Room, string Text)> read = [];

    public void Read()
    {
        foreach (var label in player.App.Scenes.ScreenRoot.AllBelow<Label>())
        {
            if (!label.ActiveInTree || label.Text.Length == 0 || !read.Add((label.Width, label.Text)))
                continue;
            if (Fault(label) is { } fault)
                find($"\"{label.Text}\" {fault} {ScreenText.PathOf(label)}.");
        }
    }

    static string? Fault(Label label) =>
        ForeignWords.Has(label.Text) ? $"isn't in {LanguageSettings.Current}, but stands in"
        : ForeignWords.HasGap(label.Text) ? "has a gap that nobody filled, in"
        : label.Fits ? null
        : "is too long for";
}
