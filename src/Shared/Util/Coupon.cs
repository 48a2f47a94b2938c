using System.Text;

namespace G.Util;

/// <summary>Bytes as a code that people read out and type: five bits to a character, none that look alike.</summary>
public static class Coupon
{
    const string Alphabet = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";

    /// <summary>
    /// Bits at the end that fill no character are dropped. A dash goes before each character that starts at a multiple of
    /// <paramref name="dash"/> bits.
    /// </summary>
    public static string ToString(byte[] buffer, int dash)
    {
        var text = new StringBuilder();
        var bits = new BitStream(buffer);
        var group = new byte[1];
        for (var start = 0; bits.Read(group, 0, 5) == 5; start += 5)
        {
            if (dash > 0 && start > 0 && start % dash == 0)
                text.Append('-');
            text.Append(Alphabet[group[0] >> 3]);
        }
        return text.ToString();
    }

    /// <summary>Dashes, blanks and letter case don't matter.</summary>
    /// <exception cref="FormatException">
    /// A character is in no code. Reading it as another would name somebody else's account.
    /// </exception>
    public static byte[] FromString(string s)
    {
        var code = s.Replace("-", "").Replace(" ", "").ToUpperInvariant();
        var bits = new BitStream((code.Length * 5 + 7) / 8);
        foreach (var character in code)
        {
            var value = Alphabet.IndexOf(character);
            if (value < 0)
                throw new FormatException($"'{character}' is in no code");
            bits.Write([(byte)(value << 3)], 0, 5);
        }
        return bits.Source;
    }
}
