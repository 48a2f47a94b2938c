namespace Engine;

/// <summary>
/// Decodes a Vorbis residue: the frequencies of a block, without their volume. They are divided into bands, which are decoded in
/// up to eight passes that add more and more detail.
/// </summary>
sealed class VorbisResidueDecoder
{
    const int Passes = 8, SeparateChannels = 1, InterleavedChannels = 2;

    readonly int begin, end, width;

    /// <summary>Decodes the type of each band, which selects the band's codebooks. Each code contains several types.</summary>
    readonly VorbisCodebook kindsBook;

    /// <summary>The codebooks for each type of band, one per decoding pass. Null if the pass is skipped.</summary>
    readonly VorbisCodebook?[][] books;

    /// <summary>The type of each band. The array is longer than needed, because types are decoded in groups.</summary>
    readonly int[] kinds;

    public VorbisResidueDecoder(OggPacket setup, VorbisCodebook[] allBooks, int channels)
    {
        if (setup.Read(16) is var order && order != InterleavedChannels && (order != SeparateChannels || channels > 1))
            throw new InvalidDataException("its residue type isn't supported");
        (begin, end, width) = (setup.Read(24), setup.Read(24), setup.Read(24) + 1);
        var passes = new int[setup.Read(6) + 1];
        kindsBook = setup.Pick(allBooks, bits: 8);
        for (var i = 0; i < passes.Length; i++)
            passes[i] = setup.Read(3) | (setup.ReadFlag() ? setup.Read(5) << 3 : 0);
        books = new VorbisCodebook?[passes.Length][];
        for (var i = 0; i < books.Length; i++)
        {
            books[i] = new VorbisCodebook?[Passes];
            for (var pass = 0; pass < Passes; pass++)
                books[i][pass] = (passes[i] >> pass & 1) != 0 ? setup.Pick(allBooks, bits: 8) : null;
        }
        if (kindsBook.Dimensions == 0 || begin > end)
            throw new InvalidDataException("a residue has an invalid range or codebook");
        kinds = new int[(end - begin) / width + kindsBook.Dimensions];
    }

    /// <summary>Reads the frequencies of a block. If the packet ends early, the missing details are left out.</summary>
    public void Read(OggPacket packet, Span<float> coefficients)
    {
        coefficients.Clear();
        var bands = (Math.Min(end, coefficients.Length) - begin) / width;
        for (var pass = 0; pass < Passes; pass++)
        {
            for (var band = 0; band < bands; band++)
            {
                if (pass == 0 && band % kindsBook.Dimensions == 0 && !ReadKinds(packet, band))
                    return;
                if (books[kinds[band]][pass] is { } book && !Add(packet, book, coefficients.Slice(begin + band * width, width)))
                    return;
            }
        }
    }

    bool ReadKinds(OggPacket packet, int band)
    {
        var all = kindsBook.Read(packet);
        for (var i = kindsBook.Dimensions - 1; i >= 0 && all >= 0; i--)
            (all, kinds[band + i]) = Math.DivRem(all, books.Length);
        return all >= 0;
    }

    static bool Add(OggPacket packet, VorbisCodebook book, Span<float> band)
    {
        while (band.Length > 0)
        {
            var samples = book.ReadVector(packet);
            if (samples.IsEmpty)
                return false;
            var count = Math.Min(samples.Length, band.Length);
            for (var i = 0; i < count; i++)
                band[i] += samples[i];
            band = band[count..];
        }
        return true;
    }
}
