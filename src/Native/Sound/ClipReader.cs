using Engine;
using NVorbis;
using SDL;

namespace Native;

/// <summary>Decodes a clip piece by piece; a repeating one has no end.</summary>
sealed class ClipReader(SoundClip clip, Playback how)
{
    /// <summary>Seconds; longer clips take too much room to be kept decoded.</summary>
    const float LongestWhole = 8;

    readonly float[] decoded = new float[8192];
    readonly short[] piece = new short[8192];
    VorbisReader? file;

    /// <summary>Samples until the clip's end, those of both sides.</summary>
    int left;

    public SDL_AudioSpec Format { get; private set; } = FormatOf(2, 44100);

    public static SDL_AudioSpec FormatOf(int channels, int rate) =>
        new() { format = SDL3.SDL_AUDIO_S16, channels = channels, freq = rate };

    /// <summary>All of a short clip, which is kept; none of a long or repeating one.</summary>
    public WholeClip? FindWhole()
    {
        if (how.Loops || clip.Seconds > LongestWhole)
            return null;
        clip.Native ??= ReadWhole();
        return (WholeClip)clip.Native;
    }

    /// <returns>Nothing at the end.</returns>
    public ReadOnlySpan<short> Read()
    {
        if (file is null)
            Open(how.From);
        var count = Decode(left);
        if (count == 0 && how.Loops)
        {
            Open(0);
            count = Decode(left);
        }
        for (var i = 0; i < count; i++)
            piece[i] = (short)(decoded[i] * short.MaxValue);
        return piece.AsSpan(0, count);
    }

    WholeClip ReadWhole()
    {
        Open(0);
        var samples = GC.AllocateArray<short>(left, pinned: true);
        for (var rest = samples.AsSpan(); Read() is { Length: > 0 } next; rest = rest[next.Length..])
            next.CopyTo(rest);
        return new(samples, Format);
    }

    /// <summary>The decoder finds no place near a file's end, so it gets only what is left of the file.</summary>
    void Open(float from)
    {
        var early = 0;
        try
        {
            file = new(new MemoryStream(from > 0 ? OggFile.From(clip.FileBytes, from, out early) : clip.FileBytes));
        }
        catch (ArgumentException)
        {
            Log.Warn($"The sound {clip.Name} is damaged and stays silent.");
            return;
        }
        Format = FormatOf(file.Channels, file.SampleRate);
        early *= file.Channels;
        left = early + (int)MathF.Round((clip.Seconds - from) * file.SampleRate) * file.Channels;
        while (early > 0 && Decode(early) is > 0 and var count)
            early -= count;
    }

    /// <summary>Never goes beyond the clip's end, as some files do.</summary>
    int Decode(int most)
    {
        var count = file?.ReadSamples(decoded.AsSpan(0, Math.Min(most, decoded.Length))) ?? 0;
        left -= count;
        return count;
    }
}

/// <summary>A decoded clip. The sound library plays from it, so its samples stay in their place.</summary>
sealed record WholeClip(short[] Samples, SDL_AudioSpec Format);
