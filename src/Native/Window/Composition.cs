namespace Native;

/// <summary>
/// What an input method works on. Where a field or the window is left in the middle of a word, some methods don't tell SDL that
/// it is done with, and SDL shows it once more behind the next word: nobody has typed it there.
/// </summary>
sealed class Composition
{
    string word = "", rest = "";

    /// <summary>The hand types elsewhere now. The word so far counts as typed.</summary>
    public void Leave() => (word, rest) = ("", word + rest);

    /// <param name="told">What SDL shows.</param>
    /// <returns>What was typed of it.</returns>
    public string Read(string told)
    {
        var isSameAgain = word == "" && told.Length <= rest.Length; // words begin with a letter: this one is new
        if (isSameAgain || !told.EndsWith(rest, StringComparison.Ordinal))
            rest = "";
        return word = told[..^rest.Length];
    }
}
