namespace Engine;

/// <summary>The settings with which a block of sound is decoded.</summary>
/// <param name="IsJoined">Whether the file stores the louder channel and the difference between both channels.</param>
sealed record VorbisMode(VorbisFloorCurve Floor, VorbisResidueDecoder Residue, bool IsJoined);

/// <summary>The settings at the beginning of a Vorbis file, which apply to all of its packets.</summary>
sealed class VorbisHeaders
{
    const int IdentificationHeader = 1, SetupHeader = 5;

    readonly (VorbisBlock Block, VorbisMode Mode)[] kinds;

    public VorbisHeaders(OggFile file, OggPacket packet)
    {
        ReadHeader(file, packet, IdentificationHeader);
        packet.Read(32); // skips the version of the format
        Channels = packet.Read(8);
        if (Channels is not (1 or 2))
            throw new InvalidDataException($"it has {Channels} channels, but only 1 or 2 are supported");
        Rate = packet.Read(32);
        for (var i = 0; i < 3; i++)
            packet.Read(32); // skips a bit rate
        var shortBlock = ReadBlock(packet);
        LongBlock = ReadBlock(packet);
        if (shortBlock.FrequencyCount > LongBlock.FrequencyCount)
            throw new InvalidDataException("its short blocks are longer than its long blocks");

        file.Read(packet); // skips the title and other comments of the file
        ReadHeader(file, packet, SetupHeader);
        var books = ReadAll(packet, 8, () => new VorbisCodebook(packet));
        ReadAll(packet, 6, () => packet.Read(16)); // skips reserved values
        var floors = ReadAll(packet, 6, () => new VorbisFloorCurve(packet, books));
        var residues = ReadAll(packet, 6, () => new VorbisResidueDecoder(packet, books, Channels));
        var modes = ReadAll(packet, 6, () => ReadMode(packet, floors, residues));
        kinds = ReadAll(packet, 6, () =>
        {
            var block = packet.ReadFlag() ? LongBlock : shortBlock;
            packet.Read(32); // skips reserved bits
            return (block, packet.Pick(modes, bits: 8));
        });
        if (packet.IsOver)
            throw new InvalidDataException("the file ends too early");
    }

    public int Channels { get; }
    public int Rate { get; }
    public VorbisBlock LongBlock { get; }

    public int MaxPointCount => kinds.Max(static kind => kind.Mode.Floor.PointCount);

    /// <summary>Reads the beginning of an audio packet, which contains the block size and the decoding settings.</summary>
    public (VorbisBlock Block, VorbisMode Mode) ReadKind(OggPacket packet)
    {
        packet.ReadBit(); // skips the bit that marks an audio packet
        var kind = kinds[Math.Min(packet.ReadUpTo(kinds.Length - 1), kinds.Length - 1)];
        if (kind.Block == LongBlock)
            packet.Read(2); // skips the sizes of the neighbouring blocks, which are known from those blocks
        return kind;
    }

    static void ReadHeader(OggFile file, OggPacket packet, int type)
    {
        if (!file.Read(packet) || packet.Read(8) != type)
            throw new InvalidDataException("an Ogg Vorbis header is missing");
        foreach (var letter in "vorbis"u8)
            packet.Read(8);
    }

    static VorbisBlock ReadBlock(OggPacket packet) => packet.Read(4) is >= 6 and <= 13 and var size
        ? new(1 << size >> 1)
        : throw new InvalidDataException("its block size is invalid");

    static T[] ReadAll<T>(OggPacket packet, int bits, Func<T> read)
    {
        var all = new T[packet.Read(bits) + 1];
        for (var i = 0; i < all.Length; i++)
            all[i] = read();
        return all;
    }

    VorbisMode ReadMode(OggPacket packet, VorbisFloorCurve[] floors, VorbisResidueDecoder[] residues)
    {
        var (kind, hasParts, isJoined) = (packet.Read(16), packet.ReadFlag(), packet.ReadFlag());
        if (kind != 0 || hasParts || isJoined && (Channels == 1 || packet.Read(8) != 0 || packet.Read(2) != 0b10))
            throw new InvalidDataException("its channel mapping isn't supported");
        packet.Read(2 + 8); // skips reserved bits
        return new(packet.Pick(floors, bits: 8), packet.Pick(residues, bits: 8), isJoined);
    }
}
