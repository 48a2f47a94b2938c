/// <summary>Estimates how long a text has to be visible.</summary>
public static class ReadingTime
{
    /// <summary>Time to notice a text, and to read a letter, in seconds. This is enough for 250 words per minute.</summary>
    const float Glance = 0.35f, PerLetter = 0.046f;

    /// <summary>Time to read a Chinese, Japanese or Korean character, in seconds.</summary>
    const float PerCharacter = 0.13f;

    const char FirstAsianLetter = '\u1100';

    /// <summary>Returns the time to read a text, in seconds.</summary>
    public static float Of(string text) => Glance + text.Sum(static letter => letter < FirstAsianLetter ? PerLetter : PerCharacter);
}
