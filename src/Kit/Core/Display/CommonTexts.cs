public static class CommonTexts
{
    extension(Common)
    {
        /// <summary>
        /// Whether a text has Korean letters, be they whole or single strokes, as in "ㅋㅋ". Nothing in the game needs it yet.
        /// </summary>
        public static bool IsKorean(string str) =>
            str.AsSpan().ContainsAnyInRange('가', '힣') || str.AsSpan().ContainsAnyInRange('ㄱ', 'ㆎ');
    }
}
