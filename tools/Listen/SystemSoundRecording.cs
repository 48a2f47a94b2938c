using System.Runtime.InteropServices;

sealed class SystemSoundRecording
{
    /// <summary>Minimum length of a dropout in samples (5 ms). Sounds may start with a shorter silence.</summary>
    const int ShortestHole = LoudnessMeter.Rate / 200;

    /// <summary>Maximum length of a dropout in samples (250 ms). A longer silence counts as a normal pause.</summary>
    const int LongestHole = LoudnessMeter.Rate / 4;

    /// <summary>Volume below which a sound has already faded out. A silence after it isn't a dropout.</summary>
    const float CutOff = 0.002f;

    readonly float[] samples;

    SystemSoundRecording(float[] samples) => this.samples = samples;

    public double Seconds => samples.Length / 2.0 / LoudnessMeter.Rate;

    /// <summary>Number of dropouts, where all sound suddenly stops and then continues.</summary>
    public int DropoutCount
    {
        get
        {
            var (holes, run) = (0, 0);
            for (var i = 2; i < samples.Length - 1; i += 2)
            {
                if (samples[i] == 0 && samples[i + 1] == 0)
                {
                    run++;
                    continue;
                }
                if (run is > ShortestHole and < LongestHole && MathF.Abs(samples[i - 2 * run - 2]) > CutOff)
                    holes++;
                run = 0;
            }
            return holes;
        }
    }

    public double Loudness
    {
        get
        {
            var meter = new LoudnessMeter();
            for (var i = 0; i < samples.Length - 1; i += 2)
                meter.Add(samples[i], samples[i + 1]);
            return LoudnessMeter.Loudness(meter.Samples);
        }
    }

    public static SystemSoundRecording Read(string file) =>
        new(MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file)).ToArray());
}
