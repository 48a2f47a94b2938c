/// <summary>
/// Saves the sound of each part of the game, such as duels, as a WAV file with a length of up to three minutes.
/// </summary>
sealed class WavFileWriter(string folder) : IDisposable
{
    const int HeaderSize = 44, MaxSamples = 180 * LoudnessMeter.Rate;

    readonly Dictionary<string, (BinaryWriter File, int Count)> files = [];

    public void Write(string name, float left, float right)
    {
        if (!files.TryGetValue(name, out var open))
        {
            open = (new(File.Create(Path.Combine(folder, name + ".wav"))), 0);
            open.File.Write(new byte[HeaderSize]);
        }
        if (open.Count < MaxSamples)
        {
            open.File.Write(Short(left));
            open.File.Write(Short(right));
            open.Count++;
        }
        files[name] = open;
    }

    public void Dispose()
    {
        foreach (var (file, count) in files.Values)
        {
            WriteHeader(file, 4 * count);
            file.Dispose();
        }
    }

    static void WriteHeader(BinaryWriter file, int size)
    {
        file.Seek(0, SeekOrigin.Begin);
        file.Write("RIFF"u8);
        file.Write(size + HeaderSize - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(LoudnessMeter.Rate);
        file.Write(4 * LoudnessMeter.Rate);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
    }

    static short Short(float sample) => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
