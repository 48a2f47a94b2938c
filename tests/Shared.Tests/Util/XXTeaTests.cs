/*
 * Tests the XXTea cipher: a fixed result guards compatibility with existing data, round trips
 * cover many lengths, and damaged input or unusable keys must be refused.
 */
using G.Util;

public class XXTeaTests
{
    [Fact]
    public void EncryptedText_MatchesAKnownResult() =>
        Assert.Equal(
            "B9FE606068084F7E3D337668376820F1A3C741E4",
            Convert.ToHexString(new XXTea([1, 2, 3, 4]).Encrypt("Windmill Park"u8)));

    [Fact]
    public void DataOfAnyLength_CanBeDecryptedAgain()
    {
        var cipher = new XXTea();
        for (var length = 0; length < 300; length++)
        {
            var payload = new byte[length];
            Random.Shared.NextBytes(payload);
            var block = cipher.Encrypt(payload);
            // Four extra bytes are added and the sum is rounded up to a multiple of four: 12 bytes
            // become 16, and 13 become 20.
            Assert.Equal((length + 4 + 3) / 4 * 4, block.Length);
            Assert.Equal(payload, cipher.Decrypt(block));
        }
    }

    [Fact]
    public void DamagedEncryptedData_IsRejected()
    {
        var cipher = new XXTea([1, 2]);
        Assert.Throws<InvalidDataException>(() => cipher.Decrypt([]));
        // An empty payload also encrypts to four bytes, so the size alone cannot rule this block
        // out.
        Assert.Throws<InvalidDataException>(() => cipher.Decrypt([1, 0, 0, 0]));
        Assert.Throws<InvalidDataException>(() => new XXTea([1, 3]).Decrypt(cipher.Encrypt(new byte[12])));
    }

    [Fact]
    public void InvalidEncryptionKeyText_KeepsTheCurrentKey()
    {
        var cipher = new XXTea([1, 2, 3, 4, 5]);
        Assert.False(cipher.SetKey((string?)null));
        Assert.False(cipher.SetKey("0000"));
        Assert.False(cipher.SetKey("not a key, but long enough"));
        // Of five key values the first four count, and the failed calls above left them alone.
        Assert.Equal([1u, 2, 3, 4], cipher.Key);
        Assert.True(cipher.SetKey(ConvertEx.ToBase62([5, 6, 7, uint.MaxValue])));
        Assert.Equal([5u, 6, 7, uint.MaxValue], cipher.Key);
        // The constructor throws where SetKey returns false.
        Assert.Throws<ArgumentException>(() => new XXTea("0000"));
    }
}
