using System.Text;

namespace G.Util;

/// <summary>
/// Encodes bytes as letters and digits, with six bits per character. Because there are only 62 characters, "y" and "z" encode
/// just five bits each. The sixth bit becomes part of the next character.
/// </summary>
public static class Base62
{
    public const string Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    public static string ToBase62(byte[] data)
    {
        var text = new StringBuilder();
        var bits = new BitStream(data);
        var group = new byte[1];
        while (bits.Read(group, 0, 6) is var read and > 0)
        {
            var value = group[0] >> 2;
            if (read < 6)
            {
                text.Append(Alphabet[value >> (6 - read)]);
            }
            else if (value < 60)
            {
                text.Append(Alphabet[value]);
            }
            else
            {
                text.Append(value < 62 ? 'y' : 'z');
                bits.Position--;
            }
            group[0] = 0;
        }
        return text.ToString();
    }

    /// <summary>Converts a text from <see cref="ToBase62"/> back to bytes.</summary>
    /// <exception cref="FormatException">Thrown if the text has an invalid character or an invalid end.</exception>
    public static byte[] FromBase62(string text)
    {
        var bits = new BitStream(text.Length * 6 / 8);
        for (var i = 0; i < text.Length; i++)
        {
            var value = Alphabet.IndexOf(text[i]);
            if (value < 0)
                throw new FormatException($"'{text[i]}' is no base-62 character");
            if (i < text.Length - 1)
            {
                // "y" adds the five bits 11110, and "z" adds 11111. Each of the other characters adds six bits.
                bits.Write([(byte)(value < 60 ? value << 2 : value == 60 ? 0xF0 : 0xF8)], 0, value < 60 ? 6 : 5);
                continue;
            }
            var missing = (int)(-bits.Position & 7);
            if (missing == 0)
                throw new FormatException("An extra character was found");
            if (value >> missing > 0)
                throw new FormatException("Invalid ending character was found");
            bits.Write([(byte)(value << (8 - missing))], 0, missing);
        }
        return bits.Source[..(int)(bits.Position / 8)];
    }
}
