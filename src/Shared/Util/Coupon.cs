using System.Text;

namespace G.Util;

/// <summary>Encodes bytes as a code that players can type. It doesn't contain 0, O, 1 and I, which look alike.</summary>
public static class Coupon
{
    const string Alphabet = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";

    /// <summary>Converts bytes to a code with five bits per character. Up to four bits at the end are dropped.</summary>
    /// <param name="dash">The number of bits between two dashes, which must be a multiple of five, or 0 for no dashes.</param>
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

    /// <summary>Converts a code back to bytes. Ignores dashes, spaces and the difference between upper and lower case.</summary>
    /// <exception cref="FormatException">
    /// Thrown if the code contains an invalid character. It isn't corrected, because this could result in another player's code.
    /// </exception>
    public static byte[] FromString(string s)
    {
        var code = s.Replace("-", "").Replace(" ", "").ToUpperInvariant();
        var bits = new BitStream((code.Length * 5 + 7) / 8);
        foreach (var character in code)
        {
            var value = Alphabet.IndexOf(character);
            if (value < 0)
                throw new FormatException($"'{character}' is not allowed in a code");
            bits.Write([(byte)(value << 3)], 0, 5);
        }
        return bits.Source;
    }
}
