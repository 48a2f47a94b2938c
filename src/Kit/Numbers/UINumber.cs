/// <summary>An integer or a time that is made of sprites, such as a score or a clock. Changing it allocates no memory.</summary>
public sealed class UINumber(string name, float x = 0, float y = 0) : SpriteText(name, x, y)
{
    const int TimeDigits = 6;

    public bool UsePlus { get; init; }
    public bool UseMinus { get; init; }
    public bool UseComma { get; init; }

    public bool UseRank { get; init; }

    public int Value { get; private set; }

    public void SetView(int value)
    {
        Value = value;
        Span<char> text = stackalloc char[24];
        var at = text.Length;
        if (UseRank)
            text[--at] = '#';
        var left = Math.Abs((long)value);
        for (var digit = 0; digit == 0 || left > 0; digit++, left /= 10)
        {
            if (UseComma && digit > 0 && digit % 3 == 0)
                text[--at] = ',';
            text[--at] = (char)('0' + left % 10);
        }
        if (value < 0 && UseMinus)
            text[--at] = '-';
        else if (value >= 0 && UsePlus)
            text[--at] = '+';
        Write(text[at..]);
    }

    /// <summary>Shows the last six digits in pairs: 12345 gives "01:23:45".</summary>
    public void SetTime(int time)
    {
        Value = time;
        Span<char> text = stackalloc char[TimeDigits + 2];
        var at = text.Length;
        for (var digit = 0; digit < TimeDigits; digit++, time /= 10)
        {
            if (digit is 2 or 4)
                text[--at] = ':';
            text[--at] = (char)('0' + time % 10);
        }
        Write(text);
    }
}
