using System.Numerics;

namespace Engine;

/// <summary>A platform without a window, for tests. It collects what would be drawn.</summary>
public sealed class HeadlessPlatform : IPlatform
{
    public Vector2 WindowSize { get; set; } = new(1600, 900);
    public Vector2 Cutout { get; set; }
    public ISoundOutput Sound { get; init; } = new SilentSoundOutput();
    public IFontProvider Fonts { get; init; } = new FixedWidthFonts();
    public float WorldScale { get; set; } = 1;
    public bool HasShadows { get; set; } = true;
    public bool HasSmoothEdges { get; set; }
    public string Clipboard { get; set; } = "";
    public bool IsFullScreen { get; set; }
    public string? OpenedAddress { get; private set; }
    public bool IsClosed { get; private set; }

    /// <summary>Whether to collect draw calls. Clicks on widgets need them, but they take a third of the frame time.</summary>
    public bool CollectsDrawList { get; init; } = true;
    public FrameDrawList DrawList { get; } = new();

    public void ReadInput(InputState input) { }
    public void Prepare(Picture picture) { }

    public void Draw(App app)
    {
        if (CollectsDrawList)
            DrawList.Paint(app);
    }

    public void Vibrate() { }
    public void OpenAddress(string webAddress) => OpenedAddress = webAddress;
    public void Close() => IsClosed = true;

    /// <summary>Fonts for tests, with one width for Latin letters and one for Chinese, Japanese and Korean characters.</summary>
    sealed class FixedWidthFonts : IFontProvider
    {
        public float Advance(FontStyle style, int codePoint) => codePoint < 0x2E80 ? 0.75f : 1.4f;
        public Glyph Find(FontStyle style, int codePoint, float size, bool isOutline) =>
            new(new Vector4(0, 0, Advance(style, codePoint), 1), Vector4.Zero);
    }
}

/// <summary>A sound output that plays nothing. Clips still take their normal time.</summary>
public sealed class SilentSoundOutput : ISoundOutput
{
    sealed class Source
    {
        public double Position;
        public float Length;
        public bool Loops;
        public bool IsPaused;
    }

    readonly Dictionary<int, Source> sources = [];

    public bool Play(int voice, SoundClip clip, in PlaybackSettings playback)
    {
        if (!sources.TryGetValue(voice, out var source))
            sources[voice] = source = new Source();
        (source.Position, source.Length, source.Loops, source.IsPaused) =
            (playback.From, clip.Seconds, playback.IsLooping, false);
        return true;
    }

    public void SetVolume(int voice, float volume) { }

    public void SetPaused(int voice, bool paused)
    {
        if (sources.TryGetValue(voice, out var source))
            source.IsPaused = paused;
    }

    public void Stop(int voice) => sources.Remove(voice);

    public bool IsPlaying(int voice) =>
        sources.TryGetValue(voice, out var source) && (source.Loops || source.Position < source.Length);

    public float PositionOf(int voice) => sources.TryGetValue(voice, out var source)
        ? (float)(source.Loops && source.Length > 0 ? source.Position % source.Length : source.Position)
        : 0;

    public void Update(float realSeconds)
    {
        foreach (var source in sources.Values)
        {
            if (!source.IsPaused)
                source.Position += realSeconds;
        }
    }
}
