namespace Native;

/// <summary>
/// The text that an input method is composing. If the player leaves the text field or the window in the middle of a word, some
/// input methods don't tell SDL that the word is finished. SDL then shows it again after the next word, although it wasn't typed
/// there.
/// </summary>
sealed class ImeComposition
{
    string word = "", rest = "";

    /// <summary>Called when the player leaves the text field or the window. The current word counts as typed.</summary>
    public void Leave() => (word, rest) = ("", word + rest);

    /// <summary>Returns the text that is being composed, without an older word.</summary>
    /// <param name="told">The text that SDL reports.</param>
    public string Read(string told)
    {
        // No new letters precede the old word, so the player is typing the same word again.
        var isSameAgain = word == "" && told.Length <= rest.Length;
        if (isSameAgain || !told.EndsWith(rest, StringComparison.Ordinal))
            rest = "";
        return word = told[..^rest.Length];
    }
}
