using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour with one byte per channel, packed into one number to be fast to copy and compare.</summary>
public readonly record struct Color
{
    readonly uint packed;

    public Color(byte r, byte g, byte b, byte a = 255) => packed = r | (uint)g << 8 | (uint)b << 16 | (uint)a << 24;

    public byte R => (byte)packed;
    public byte G => (byte)(packed >> 8);
    public byte B => (byte)(packed >> 16);

    public byte A
    {
        get => (byte)(packed >> 24);
        init => packed = packed & 0xFFFFFF | (uint)value << 24;
    }

    public static readonly Color White = new(255, 255, 255);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(255, 255, 255, 0);

    /// <summary>Parses a colour such as "FF8A1F", or "FF8A1F80" with alpha.</summary>
    public static Color Hex(string text)
    {
        var value = uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (text.Length == 6)
            value = (value << 8) | 0xFF;
        return new Color((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    public static Color FromUnit(Vector4 unit) => new(Byte(unit.X), Byte(unit.Y), Byte(unit.Z), Byte(unit.W));

    public Vector4 ToUnit() => new Vector4(R, G, B, A) / 255;
    public Color WithAlpha(float alpha) => this with { A = Byte(alpha) };
    public Color Fade(float share) => share == 1 ? this : this with { A = Byte(A * share / 255) };

    public static Color Lerp(Color from, Color to, float share) =>
        FromUnit(Vector4.Lerp(from.ToUnit(), to.ToUnit(), share));

    public static Color operator *(Color a, Color b) => a == White ? b : b == White ? a : Mix(a, b);

    static Color Mix(Color a, Color b) =>
        new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));

    static byte Byte(float unit) => (byte)MathF.Round(Math.Clamp(unit, 0, 1) * 255);
}
