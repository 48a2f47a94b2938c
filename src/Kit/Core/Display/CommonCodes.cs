using System.Buffers.Binary;
using System.Text.RegularExpressions;
using G.Util;

/// <summary>Numbers that players read out to support, and prices as stores write them.</summary>
public static partial class CommonCodes
{
    const int BitsPerCharacter = 5;

    // Twelve characters hold 60 bits. Those of the last byte are moved up, so that its empty half falls off the end.
    const int EmptyBits = 4;

    extension(Common)
    {
        /// <summary>The player's number as a code, with a dash at even distances.</summary>
        public static string SuidToString(long suid, int dash = 4)
        {
            if (suid is < 0 or >= 1L << 60)
                throw new ArgumentOutOfRangeException(nameof(suid), "Suid can't be minus.");
            var bytes = new byte[sizeof(long)];
            BinaryPrimitives.WriteInt64LittleEndian(bytes, suid);
            bytes[^1] <<= EmptyBits;
            return Coupon.ToString(bytes, dash * BitsPerCharacter);
        }

        /// <summary>The player whose code it is. Nothing in the game needs it yet.</summary>
        public static long StringToSuid(string id)
        {
            var bytes = Coupon.FromString(id);
            if (bytes.Length != sizeof(long) || (bytes[^1] & ((1 << EmptyBits) - 1)) != 0)
                throw new ArgumentException("Account is wrong.", nameof(id));
            bytes[^1] >>= EmptyBits;
            return BinaryPrimitives.ReadInt64LittleEndian(bytes);
        }

        /// <summary>
        /// The number in a store's price, as any country writes it: "$1,099.00" and "1.099,00 €" give "1099.00".
        /// </summary>
        public static string GetCurrencyNum(string str)
        {
            var number = Number().Match(str).Value;
            var mark = number.LastIndexOfAny(['.', ',']);
            // Three digits after the only kind of mark are thousands, except in "0.990".
            if (mark < 0
                || (number.Length - mark - 1 == 3 && number[0] != '0' && number[number.IndexOfAny(['.', ','])] == number[mark]))
            {
                return Digits(number);
            }

            return $"{Digits(number[..mark])}.{Digits(number[mark..])}";
        }
    }

    static string Digits(string text) => string.Concat(text.Where(char.IsAsciiDigit));

    [GeneratedRegex(@"[0-9]([0-9.,'’\s]*[0-9])?")]
    private static partial Regex Number();
}
