static class Report
{
    public static void Print(string scene, SoundLog log, Recording sound)
    {
        var (time, loudness) = sound.Loudest;
        Console.WriteLine($"{scene}\t{sound.Seconds:F0} s");
        Console.WriteLine($"  loudness\t{sound.Loudness:F1} LUFS");
        Console.WriteLine($"  peak\t{sound.Peak:F1} dB");
        Console.WriteLine($"  loudest second\t{loudness:F1} LUFS at {time:F1} s: {string.Join(", ", log.Around(time))}");
        Console.WriteLine($"  music over music\t{log.MusicOverMusic(sound.Seconds):F1} s");
        Console.WriteLine($"  holes\t{sound.Holes}");
    }
}
