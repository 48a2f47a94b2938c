using Engine;
using SDL;

namespace Native;

/// <summary>Decodes a clip piece by piece. A looping clip starts again at its end.</summary>
sealed class SoundClipDecoder(SoundClip clip, PlaybackSettings playback)
{
    /// <summary>Maximum length in seconds of clips that are kept in memory after decoding.</summary>
    const float MaxWholeLength = 8;

    static readonly DecodedClip silence = new([], FormatOf(2, 44100));

    VorbisReader? file;

    public SDL_AudioSpec Format => file is null ? silence.Format : FormatOf(file.Channels, file.Rate);

    public static SDL_AudioSpec FormatOf(int channels, int rate) =>
        new() { format = SDL3.SDL_AUDIO_S16, channels = channels, freq = rate };

    /// <summary>
    /// Decodes a short clip completely, and keeps the result for the next time. Returns null if the clip is long or loops, or if
    /// its beginning is skipped.
    /// </summary>
    public DecodedClip? FindWhole()
    {
        if (!playback.IsOneShot || clip.Seconds > MaxWholeLength)
            return null;
        clip.Native ??= ReadWhole();
        return (DecodedClip)clip.Native;
    }

    /// <summary>Decodes the next piece. It is empty at the end of a clip that doesn't loop.</summary>
    public ReadOnlySpan<short> Read()
    {
        if (file is null)
        {
            file = Open();
            file?.GoTo((int)(playback.From * file.Rate));
        }
        var piece = ReadPiece();
        if (piece.IsEmpty && playback.IsLooping)
        {
            file?.GoTo(0);
            piece = ReadPiece();
        }
        return piece;
    }

    ReadOnlySpan<short> ReadPiece() => file is null ? [] : file.Read();

    DecodedClip ReadWhole()
    {
        file = Open();
        if (file is null)
            return silence;
        var samples = GC.AllocateArray<short>(file.Length * file.Channels, pinned: true);
        for (var rest = samples.AsSpan(); file.Read() is { Length: > 0 } next; rest = rest[next.Length..])
            next.CopyTo(rest);
        return new(samples, Format);
    }

    /// <summary>Opens the clip. Returns null if the file is damaged, which is only logged once.</summary>
    VorbisReader? Open()
    {
        if (clip.Native is DecodedClip { Samples: [] })
            return null;
        try
        {
            return new(clip.FileBytes);
        }
        catch (InvalidDataException e)
        {
            clip.Native = silence;
            Log.Warn($"The sound {clip.Name} is damaged and can't be played: {e.Message}.");
            return null;
        }
    }
}

/// <summary>A decoded clip. The samples are pinned in memory, because the sound library plays directly from them.</summary>
sealed record DecodedClip(short[] Samples, SDL_AudioSpec Format);
