/// <summary>Estimates how long a text has to be visible, in seconds.</summary>
public static class ReadingTimeEstimator
{
    const float Glance = 0.5f; // seconds that are added for each text, however short it is
    const float PerLetter = 0.046f; // seconds, equal to about 250 words per minute
    const float PerAsianLetter = 0.13f; // seconds

    const char FirstAsianLetter = '\u1100';

    public static float Of(string text) =>
        Glance + text.Sum(static letter => letter < FirstAsianLetter ? PerLetter : PerAsianLetter);
}
