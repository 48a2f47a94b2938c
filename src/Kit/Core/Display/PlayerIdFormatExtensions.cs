using System.Buffers.Binary;
using System.Text.RegularExpressions;
using G.Util;

/// <summary>Converts player IDs to codes that can be read out to support, and reads amounts from store prices.</summary>
public static partial class PlayerIdFormatExtensions
{
    const int BitsPerCharacter = 5;

    /// <summary>
    /// Number of unused bits in a player's ID. The highest four of its 64 bits are always 0. Codes leave out these four bits, so
    /// that the other 60 bits fit into twelve characters.
    /// </summary>
    const int EmptyBits = 4;

    extension(Common)
    {
        /// <summary>Returns a player's ID as a code.</summary>
        /// <param name="dash">Number of characters between two dashes.</param>
        public static string SuidToString(long suid, int dash = 4)
        {
            if (suid is < 0 or >= 1L << 60)
                throw new ArgumentOutOfRangeException(nameof(suid), "Suid can't be minus.");
            var bytes = new byte[sizeof(long)];
            BinaryPrimitives.WriteInt64LittleEndian(bytes, suid);
            bytes[^1] <<= EmptyBits;
            return Coupon.ToString(bytes, dash * BitsPerCharacter);
        }

        /// <summary>Converts a code back to a player's ID.</summary>
        public static long StringToSuid(string id)
        {
            var bytes = Coupon.FromString(id);
            if (bytes.Length != sizeof(long) || (bytes[^1] & ((1 << EmptyBits) - 1)) != 0)
                throw new ArgumentException("Account is wrong.", nameof(id));
            bytes[^1] >>= EmptyBits;
            return BinaryPrimitives.ReadInt64LittleEndian(bytes);
        }

        /// <summary>Returns the amount in a store's price: both "$1,099.00" and "1.099,00 €" give "1099.00".</summary>
        public static string GetCurrencyNum(string str)
        {
            var number = Number().Match(str).Value;
            var separator = number.LastIndexOfAny(['.', ',']);
            // Three digits after the last separator are usually thousands, as in "1,099". They are decimals if the price begins
            // with 0, as in "0.990", or contains both a comma and a point, as in "1,099.000".
            if (separator < 0
                || (number.Length - separator - 1 == 3 && number[0] != '0'
                    && number[number.IndexOfAny(['.', ','])] == number[separator]))
            {
                return Digits(number);
            }

            return $"{Digits(number[..separator])}.{Digits(number[separator..])}";
        }
    }

    static string Digits(string text) => string.Concat(text.Where(char.IsAsciiDigit));

    [GeneratedRegex(@"[0-9]([0-9.,'’\s]*[0-9])?")]
    private static partial Regex Number();
}
