/*
 * Checks a fixed-size stream buffer, a pool of byte arrays and a chain of encryption keys. The
 * buffer tests share the stream field, but xUnit creates the class anew for each test, so each
 * starts with eight free bytes. The pool and key tests create their own objects.
 */
using G.Network;
using G.Util;

public class NetworkBufferTests
{
    readonly LinearBufferStream stream = new(8);

    [Fact]
    public void NetworkBuffer_ReusesSpaceOfDataAlreadyRead()
    {
        stream.Write([1, 2, 3, 4, 5, 6]);
        Assert.Equal(4, stream.Read(new byte[4], 0, 4));
        Assert.Equal((2, 2), (stream.Readable, stream.Writable));

        // Reading alone frees no space: 6 bytes written and 4 read leave 2 of 8 writable, until
        // Optimize moves the 2 unread bytes to the front.
        stream.Optimize();
        Assert.Equal((2, 6), (stream.Readable, stream.Writable));
        Assert.Equal([5, 6], stream.ReadableArraySegment.ToArray());

        Assert.Equal(2, stream.Read(new byte[9], 0, 9));
        Assert.Equal((0, 6), (stream.Readable, stream.Writable));
        // Even a read of zero bytes resets an empty buffer, which makes the full 8 bytes writable
        // again.
        Assert.True(stream.OnRead(0));
        Assert.Equal(8, stream.Writable);
    }

    [Fact]
    public void InvalidReadAndWriteSizes_LeaveTheBufferUnchanged()
    {
        stream.Write([1, 2, 3]);
        // With 3 of 8 bytes used, 5 are free, so a write of 6 must fail as a whole.
        Assert.Throws<ArgumentException>(() => stream.Write(new byte[6]));
        Assert.False(stream.OnRead(4));
        Assert.False(stream.OnRead(-1));
        Assert.False(stream.OnWrite(6));
        Assert.Throws<InvalidOperationException>(stream.Restore);
        Assert.Equal([1, 2, 3], stream.ReadableArraySegment.ToArray());

        stream.Write(new byte[5]);
        Assert.Null(stream.WritableArraySegment.Array);
    }

    [Fact]
    public void Restore_ReturnsToTheSavedPositionEvenAfterFlush()
    {
        stream.Write([1, 2, 3]);
        stream.ReadByte();
        stream.Save();
        stream.Flush();
        Assert.Equal(0, stream.Readable);
        stream.Restore();
        Assert.Equal([2, 3], stream.ReadableArraySegment.ToArray());
    }

    /// <summary>
    /// Sizes are rounded up to a pooled length, such as 17 to 32. The minimum is 16, even for -1,
    /// and above 8192 the result is null.
    /// </summary>
    [Theory]
    [InlineData(-1, 16)]
    [InlineData(0, 16)]
    [InlineData(16, 16)]
    [InlineData(17, 32)]
    [InlineData(4096, 4096)]
    [InlineData(8192, 8192)]
    [InlineData(8193, null)]
    public void MemoryPool_ReturnsTheSmallestFittingArray(int size, int? length) =>
        Assert.Equal(length, new MemoryPool().CheckOut(size)?.Length);

    [Fact]
    public void ArrayReturnedToThePool_IsReusedByOnlyOneCaller()
    {
        var pool = new MemoryPool();
        var array = pool.CheckOut4096();
        array[7] = 7;
        pool.CheckIn(array);
        Assert.Throws<InvalidOperationException>(() => pool.CheckIn(array));
        Assert.Same(array, pool.CheckOut4096());
        // The pool doesn't clear arrays, so a caller can find old data in them.
        Assert.Equal(7, array[7]);
        Assert.NotSame(array, pool.CheckOut4096());

        // A length of 100 fits no pool, so this array isn't handed out again.
        pool.CheckIn(new byte[100]);
        Assert.Equal(128, pool.CheckOut(100)!.Length);
    }

    [Fact]
    public void InvalidEncryptionKey_DoesNotReplaceTheCurrentOne()
    {
        var keys = new KeyChain();
        Assert.Null(keys.Encrypt(KeyIndex.Remote, [1], 0, 1));

        Assert.True(keys.Set(KeyIndex.Remote, "0123456789ABCDEFGHIJK0"));
        var good = keys.Get(KeyIndex.Remote);
        Assert.False(keys.Set(KeyIndex.Remote, ""));
        Assert.False(keys.Set(KeyIndex.Remote, (string?)null));
        Assert.Same(good, keys.Get(KeyIndex.Remote));

        var secret = keys.Encrypt(KeyIndex.Remote, [1, 2, 3, 4, 5], 0, 5)!;
        Assert.Equal(12, secret.Length);
        Assert.Equal([1, 2, 3, 4, 5], keys.Decrypt(KeyIndex.Remote, secret, 0, secret.Length));

        // Get answers an index out of range with null, whereas Set throws.
        Assert.Null(keys.Get((KeyIndex)(-1)));
        Assert.Null(keys.Get(KeyIndex.Max));
        Assert.Throws<IndexOutOfRangeException>(() => keys.Set(KeyIndex.Max));
    }
}
