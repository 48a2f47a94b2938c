namespace G.Util;

/// <summary>Controls the cursor and text style of the console with escape sequences.</summary>
public static class Terminal
{
    public static void Up(int n) => Control($"{n}A");
    public static void Down(int n) => Control($"{n}B");
    public static void Forward(int n) => Control($"{n}C");
    public static void Back(int n) => Control($"{n}D");

    /// <summary>Moves the cursor down by n lines, and to the start of the line. Negative numbers move it up.</summary>
    public static void MoveLine(int n) => Control(n >= 0 ? $"{n}E" : $"{-n}F");
    public static void MoveHorizontal(int n) => Control($"{n}G");
    public static void Position(int row, int col) => Control($"{row};{col}H");
    public static void Move(int row, int col) => Control($"{row};{col}f");
    public static void SaveCursorPosition() => Control("s");
    public static void RestoreCursorPosition() => Control("u");
    public static void HideCursor() => Control("?25l");
    public static void ShowCursor() => Control("?25h");

    public static void EraseDisplay(int n) => Control($"{n}J");
    public static void EraseLine(int n) => Control($"{n}K");
    public static void ScrollUp(int n) => Control($"{n}S");
    public static void ScrollDown(int n) => Control($"{n}T");

    public static void Reset() => Control("0m");
    public static void Bold(bool flag) => Control(flag ? "1m" : "21m");
    public static void Faint() => Control("2m");
    public static void SetNormal() => Control("22m");
    public static void Italic(bool flag) => Control(flag ? "3m" : "23m");
    public static void UnderLine(bool flag) => Control(flag ? "4m" : "24m");
    public static void BlinkSlow() => Control("5m");
    public static void BlinkRapid() => Control("6m");
    public static void BlinkOff() => Control("25m");
    public static void ImageNegative() => Control("7m");
    public static void ImagePositive() => Control("27m");
    public static void Conceal() => Control("8m");
    public static void Reveal() => Control("28m");
    public static void CrossedOut(bool flag) => Control(flag ? "9m" : "29m");
    public static void Framed(bool flag) => Control(flag ? "51m" : "54m");
    public static void Encircled(bool flag) => Control(flag ? "52m" : "54m");
    public static void Overlined(bool flag) => Control(flag ? "53m" : "55m");
    public static void SetFont(int n) => Control($"{n + 10}m");

    /// <summary>Sets the text colour: 0 to 7 for normal colours, 8 to 15 for bright ones.</summary>
    public static void SetTextColor(int colorIndex, bool bold) =>
        Control($"{(colorIndex < 8 ? 30 : 82) + colorIndex}{(bold ? ";1m" : "m")}");
    public static void SetTextColor(int red, int green, int blue) => Control($"38;2;{red};{green};{blue}m");
    public static void SetTextColor256(int colorIndex) => Control($"38;5;{colorIndex}m");
    public static void SetBackgroundColor(int colorIndex) => Control($"{(colorIndex < 8 ? 40 : 92) + colorIndex}m");
    public static void SetBackgroundColor(int red, int green, int blue) => Control($"48;2;{red};{green};{blue}m");
    public static void SetBackgroundColor256(int colorIndex) => Control($"48;5;{colorIndex}m");
    public static void ResetColor() => Control("39;49m");
    public static void ResetTextColor() => Control("39m");
    public static void ResetBackgroundColor() => Control("49m");

    public static void EnableAux() => Control("5i");
    public static void DisableAux() => Control("4i");
    public static void DeviceStatusReport() => Control("6n");

    static void Control(string sequence) => Console.Write("\e[" + sequence);
}
