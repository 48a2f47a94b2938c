/*
 * Tests the text and byte helpers of G.Util: base-62 and coupon codes, version numbers, checksums,
 * name and format conversion, fixed-width reading and paths. The tests are independent of each
 * other and mix fixed expected values with round trips over random bytes.
 */
using System.Text;
using G.Util;

public class TextEncodingTests
{
    /// <summary>
    /// A character normally carries six bits: 0102 splits into 000000, 010000 and 0010, giving 0, G
    /// (16) and 2. Six ones would exceed the 62 characters, so z stands for just five ones: FF is
    /// 11111 and 111, hence z7. Sixteen such bytes take 25 times z for 125 bits and a 7 for the
    /// last three.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("000000", "0000")]
    [InlineData("000001", "0001")]
    [InlineData("0102", "0G2")]
    [InlineData("FF", "z7")]
    [InlineData("F0", "y0")]
    [InlineData("FFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFF", "zzzzzzzzzzzzzzzzzzzzzzzzz7")]
    public void Base62_ConvertsInBothDirections(string hex, string text)
    {
        Assert.Equal(text, Base62.ToBase62(Convert.FromHexString(hex)));
        Assert.Equal(hex, Convert.ToHexString(Base62.FromBase62(text)));
    }

    /// <summary>
    /// A lone 7 has too few bits for a byte. In zz the first z leaves three bits of the byte open,
    /// which hold at most 7, so a second z cannot end the text.
    /// </summary>
    [Theory]
    [InlineData("7", "An extra character was found")]
    [InlineData("zz", "Invalid ending character was found")]
    [InlineData("0-0", "'-' is no base-62 character")]
    public void InvalidBase62Text_ThrowsAnErrorWithTheReason(string text, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => Base62.FromBase62(text)).Message);

    [Fact]
    public void BytesEncodedAsBase62OrCouponCode_CanBeDecoded()
    {
        // Covers the lengths 0 to 19, each 25 times.
        for (var i = 0; i < 500; i++)
        {
            var bytes = new byte[i % 20];
            Random.Shared.NextBytes(bytes);
            Assert.Equal(bytes, Base62.FromBase62(Base62.ToBase62(bytes)));
            // Cuts to a multiple of five bytes, for example 19 to 15, because five bytes fill
            // exactly eight coupon characters of five bits. Other lengths can lose their last
            // bits.
            var whole = bytes[..(bytes.Length / 5 * 5)];
            Assert.Equal(whole, Coupon.FromString(Coupon.ToString(whole, 10)));
        }
    }

    [Fact]
    public void CouponCodes_AvoidCharactersThatLookAlike()
    {
        Assert.Equal("22222222", Coupon.ToString(new byte[5], 0));
        Assert.Equal("ZZ-ZZ-ZZ-ZZ", Coupon.ToString([255, 255, 255, 255, 255], 10));
        // Twelve characters hold 60 of the 64 bits.
        Assert.Equal(12, Coupon.ToString(new byte[8], 0).Length);
        // Reading ignores case, dashes and spaces.
        Assert.Equal(Coupon.FromString("ABCDEFGH"), Coupon.FromString("abcd-EF GH"));
        Assert.Throws<FormatException>(() => Coupon.FromString("ABCDEFGI"));
    }

    [Fact]
    public void VersionNumbers_AreParsedAndFormattedWithFourParts()
    {
        // An empty part counts as 0, as do parts missing at the end.
        Assert.Equal([1, 2, 0, 4], ConvertEx.ToVersion("1.2..4"));
        Assert.Equal([7, 0, 0, 0], ConvertEx.ToVersion("7"));
        Assert.Equal("1.0.2.3", ConvertEx.FromVersion([1, 0, 2, 3]));
        Assert.Equal("1.2.0.0", new G.Util.Version("1.2").ToString());
        Assert.True(new G.Util.Version("1.2").Check("1.2.9.9"));
        Assert.False(new G.Util.Version("1.2").Check("1.3"));
        Assert.Throws<FormatException>(() => new G.Util.Version("1.2.3.4.5"));
    }

    [Fact]
    public void Crc_MatchesTheStandardTestValue()
    {
        Assert.Equal(0xCBF43926, Crc.GetCRC("123456789", Encoding.ASCII));
        // Feeding the text in two pieces must give the same sum, so Update has to carry its state
        // from call to call.
        var steps = new Crc();
        steps.Update("1234"u8.ToArray());
        steps.Update("56789"u8.ToArray());
        Assert.Equal(0xCBF43926, steps.GetCRC());
    }

    /// <summary>
    /// Underscores, spaces and dashes separate words and vanish. A word in capitals is lowered
    /// except for its first letter, so HP becomes Hp, while the inner capital of fooBar12 survives.
    /// </summary>
    [Theory]
    [InlineData("USER_ID", "userId")]
    [InlineData("max_HP", "maxHp")]
    [InlineData("PLAYER NAME", "playerName")]
    [InlineData("bgm-volume", "bgmVolume")]
    [InlineData("fooBar12", "fooBar12")]
    [InlineData("__", "")]
    public void ToCamelString_ConvertsNamesToCamelCase(string text, string camel) =>
        Assert.Equal(camel, StringEx.ToCamelString(text));

    [Fact]
    public void InvalidFormatString_IsReturnedUnchanged()
    {
        // Without arguments the braces stay as they are.
        Assert.Equal("{0} left", StringUTIL.Format("{0} left"));
        Assert.Equal("3 left", StringUTIL.Format("{0} left", 3));
        // The unclosed brace makes the format invalid, and the text comes back instead of an
        // exception.
        Assert.Equal("{0 left", StringUTIL.Format("{0 left", 3));
        // The width covers text, space and dashes: 3 + 1 + 6 = 10. At width 4 no dash would fit,
        // so the space is left out too.
        Assert.Equal("abc ------", StringEx.LineSingle(10, "abc"));
        Assert.Equal("abc", StringEx.LineSingle(4, "abc"));
        Assert.Equal("===", StringEx.LineDouble(3, ""));
        Assert.Equal("$1,200.50", StringUTIL.ValueToPrice("1200.5", "en-US"));
        Assert.Equal("€", StringUTIL.GetCurrencySymbol("EUR"));
    }

    [Fact]
    public void BinaryReader_ReadsTextsOfFixedWidth()
    {
        // Reading starts at offset 1, past the 9. The bytes 3 and 0 are the length, low byte
        // first, and the text then fills ten bytes, three letters and seven zeros. ReadString must
        // skip that padding for the 5 to come next.
        var reader = new CustomBinaryReader([9, 3, 0, .. "bat"u8, 0, 0, 0, 0, 0, 0, 0, 5], 1);
        Assert.Equal("bat", reader.ReadString(10));
        Assert.Equal(5, reader.ReadByte());
        Assert.Throws<EndOfStreamException>(() => reader.Skip(1));
    }

    /// <summary>
    /// Both kinds of slash separate, and the last one counts. A bare file name gives an empty text,
    /// an empty path null.
    /// </summary>
    [Theory]
    [InlineData("a/b\\c.txt", "a/b")]
    [InlineData("c.txt", "")]
    [InlineData("", null)]
    public void GetDirectory_ReturnsThePathBeforeTheFile(string path, string? directory) =>
        Assert.Equal(directory, FileEx.GetDirectory(path));
}
