namespace Native;

/// <summary>
/// The text that the player is composing with an input method, for example in Japanese. If the player leaves the text field or
/// the window in the middle of a word, some input methods don't report the end of this word. SDL then wrongly appends the old
/// word to the next one. This class removes it.
/// </summary>
sealed class ImeComposition
{
    string word = "", oldText = "";

    /// <summary>Called when the player leaves the text field or the window. The current word counts as typed.</summary>
    public void Leave() => (word, oldText) = ("", word + oldText);

    /// <summary>Returns the text that is being composed, without an old word that SDL has wrongly appended.</summary>
    /// <param name="reported">The text that SDL reports.</param>
    public string Read(string reported)
    {
        // When a new word begins, SDL reports its letters followed by the old word. A text that isn't longer than the old word
        // therefore only contains what the player is typing now, and nothing must be removed.
        var isSameAgain = word == "" && reported.Length <= oldText.Length;
        if (isSameAgain || !reported.EndsWith(oldText, StringComparison.Ordinal))
            oldText = "";
        return word = reported[..^oldText.Length];
    }
}
