using Engine;

/// <summary>Decodes a sound file that has a different tone on each channel.</summary>
public class VorbisReaderTests
{
    const int Rate = 44100, Length = 17640, Begin = Length / 3;

    readonly byte[] file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Sound/Tones.ogg"));

    [Fact]
    public void DecodedSoundFile_MatchesTheOriginalTones()
    {
        var samples = ReadAll(new(file));
        Assert.Equal(2 * Length, samples.Length);
        double error = 0;
        for (var i = 0; i < Length; i++)
        {
            error += Math.Pow(samples[2 * i] - Tone(i, 440, 0.5), 2);
            error += Math.Pow(samples[2 * i + 1] - Tone(i, 1320, 0.25), 2);
        }
        Assert.InRange(Math.Sqrt(error / samples.Length), 0, 0.01 * short.MaxValue);

        static double Tone(int at, double hertz, double height) =>
            at < Begin ? 0 : short.MaxValue * height * Math.Sin(2 * Math.PI * hertz * at / Rate);
    }

    [Fact]
    public void Seek_FindsTheExactSampleWithoutAllocatingMemory()
    {
        var reader = new VorbisReader(file);
        var all = ReadAll(reader);
        var isEqual = true;

        // Measures several times, because a garbage collection during a measurement adds some bytes.
        const int attempts = 5;
        Assert.Contains(Enumerable.Range(0, attempts).Select(_ => AllocatedByReading()), static bytes => bytes == 0);
        Assert.True(isEqual);

        long AllocatedByReading()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var place = 0; place < Length; place += 331)
            {
                reader.GoTo(place);
                for (var rest = all.AsSpan(2 * place); rest.Length > 0;)
                {
                    var piece = reader.Read();
                    isEqual &= piece.Length > 0 && rest.StartsWith(piece);
                    rest = rest[Math.Max(piece.Length, 1)..];
                }
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void DamagedSoundFile_IsRejectedOrEndsEarly()
    {
        var random = new Random(1);
        for (var round = 0; round < 2000; round++)
        {
            var damaged = file[..random.Next(file.Length / 2, file.Length)];
            for (var i = 0; i < 3; i++)
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            try
            {
                var reader = new VorbisReader(damaged);
                for (var pieces = 0; reader.Read().Length > 0; pieces++)
                    Assert.InRange(pieces, 0, file.Length);
            }
            catch (InvalidDataException)
            {
            }
        }
    }

    static short[] ReadAll(VorbisReader reader)
    {
        var samples = new List<short>();
        while (reader.Read() is { Length: > 0 } piece)
            samples.AddRange(piece);
        return [.. samples];
    }
}
