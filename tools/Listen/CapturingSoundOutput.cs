using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

/// <summary>Mixes the game's sound for analysis instead of playing it. It runs as fast as the game does.</summary>
sealed class CapturingSoundOutput(Action<float, float> onSample) : ISoundOutput
{
    sealed class PlayingSound
    {
        public required SoundClip Clip { get; init; }
        public required float[] Samples { get; init; }
        public required PlaybackSettings How { get; init; }
        public float Volume { get; set; }
        public double At { get; set; }
        public bool IsPaused { get; set; }

        public int Length => Samples.Length / 2;
        public bool IsOver => !How.IsLooping && At >= Length;
    }

    static readonly ConcurrentDictionary<string, float[]> decodedSounds = new();

    readonly Dictionary<int, PlayingSound> sources = [];
    float[] mix = [];
    double due;

    public IEnumerable<(string Name, float Volume)> Audible => sources.Values
        .Where(static source => source is { IsPaused: false, IsOver: false, Volume: > 0 })
        .Select(static source => (source.Clip.Name, source.Volume));

    /// <summary>Called when a clip starts, with its name and pitch.</summary>
    public Action<string, float>? SoundStarted { get; set; }

    public bool Play(int voice, SoundClip clip, in PlaybackSettings how)
    {
        sources[voice] = new PlayingSound
        {
            Clip = clip,
            Samples = decodedSounds.GetOrAdd(clip.Name, _ => Read(clip.FileBytes)),
            How = how,
            Volume = how.Volume,
            At = how.From * (double)LoudnessMeter.Rate,
        };
        SoundStarted?.Invoke(clip.Name, how.Pitch);
        return true;
    }

    public float PositionOf(int voice) =>
        sources.TryGetValue(voice, out var source) ? (float)(source.At % source.Length / LoudnessMeter.Rate) : 0;

    public void SetVolume(int voice, float volume)
    {
        if (sources.TryGetValue(voice, out var source))
            source.Volume = volume;
    }

    public void SetPaused(int voice, bool paused)
    {
        if (sources.TryGetValue(voice, out var source))
            source.IsPaused = paused;
    }

    public void Stop(int voice) => sources.Remove(voice);

    public bool IsPlaying(int voice) => sources.TryGetValue(voice, out var source) && !source.IsOver;

    public void Update(float realSeconds)
    {
        due += realSeconds * LoudnessMeter.Rate;
        var count = (int)due;
        due -= count;
        if (mix.Length < 2 * count)
            mix = new float[2 * count];
        mix.AsSpan().Clear();
        foreach (var source in sources.Values)
        {
            if (!source.IsPaused)
                Add(source, count);
        }
        for (var i = 0; i < count; i++)
            onSample(mix[2 * i], mix[2 * i + 1]);
    }

    void Add(PlayingSound source, int count)
    {
        var volume = source.Volume * SoundMixer.Headroom;
        var samples = source.Samples;
        for (var i = 0; i < count && !source.IsOver; i++)
        {
            var place = (int)source.At % source.Length;
            var next = (place + 1) % source.Length;
            var part = (float)(source.At - Math.Floor(source.At));
            mix[2 * i] += volume * float.Lerp(samples[2 * place], samples[2 * next], part);
            mix[2 * i + 1] += volume * float.Lerp(samples[2 * place + 1], samples[2 * next + 1], part);
            source.At += source.How.Pitch;
        }
    }

    static unsafe float[] Read(byte[] file)
    {
        var sound = new VorbisReader(file);
        var samples = new List<short>(sound.Length * sound.Channels);
        while (sound.Read() is { Length: > 0 } piece)
            samples.AddRange(piece);
        var own = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = sound.Channels, freq = sound.Rate };
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = LoudnessMeter.Rate };
        byte* converted;
        int length;
        fixed (short* first = CollectionsMarshal.AsSpan(samples))
            SDL_ConvertAudioSamples(&own, (byte*)first, samples.Count * sizeof(short), &wanted, &converted, &length);
        var result = new Span<float>(converted, length / sizeof(float)).ToArray();
        SDL_free(converted);
        return result;
    }
}
