namespace Native;

/// <summary>
/// The text that an input method is composing. If the player leaves the text field or the window in the middle of a word, some
/// input methods don't report that the word is finished. SDL then wrongly adds it to the next word.
/// </summary>
sealed class ImeComposition
{
    string word = "", oldText = "";

    /// <summary>Called when the player leaves the text field or the window. The current word counts as typed.</summary>
    public void Leave() => (word, oldText) = ("", word + oldText);

    /// <summary>Returns the text that is being composed, without an older word.</summary>
    /// <param name="reported">The text that SDL reports.</param>
    public string Read(string reported)
    {
        // SDL adds the old word after new letters. Without new letters, the player is typing the same word again.
        var isSameAgain = word == "" && reported.Length <= oldText.Length;
        if (isSameAgain || !reported.EndsWith(oldText, StringComparison.Ordinal))
            oldText = "";
        return word = reported[..^oldText.Length];
    }
}
