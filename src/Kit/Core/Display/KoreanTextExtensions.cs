public static class KoreanTextExtensions
{
    extension(Common)
    {
        /// <summary>Returns whether a text contains Korean letters, including incomplete syllables such as in "ㅋㅋ".</summary>
        public static bool IsKorean(string str) =>
            str.AsSpan().ContainsAnyInRange('가', '힣') || str.AsSpan().ContainsAnyInRange('ㄱ', 'ㆎ');
    }
}
