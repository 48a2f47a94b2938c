using Engine;
using SDL;

namespace Native;

/// <summary>Decodes a clip piece by piece; a repeating one has no end.</summary>
sealed class ClipReader(SoundClip clip, Playback how)
{
    /// <summary>Seconds; longer clips take too much room to be kept decoded.</summary>
    const float LongestWhole = 8;

    static readonly WholeClip silence = new([], FormatOf(2, 44100));

    VorbisReader? file;

    public SDL_AudioSpec Format => file is null ? silence.Format : FormatOf(file.Sides, file.Rate);

    public static SDL_AudioSpec FormatOf(int channels, int rate) =>
        new() { format = SDL3.SDL_AUDIO_S16, channels = channels, freq = rate };

    /// <summary>All of a short clip, which is kept; none of a long one, or one that isn't played whole.</summary>
    public WholeClip? FindWhole()
    {
        if (!how.IsWhole || clip.Seconds > LongestWhole)
            return null;
        clip.Native ??= ReadWhole();
        return (WholeClip)clip.Native;
    }

    /// <returns>Nothing at the end.</returns>
    public ReadOnlySpan<short> Read()
    {
        if (file is null)
        {
            file = Open();
            file?.GoTo((int)(how.From * file.Rate));
        }
        var piece = ReadPiece();
        if (piece.IsEmpty && how.Loops)
        {
            file?.GoTo(0);
            piece = ReadPiece();
        }
        return piece;
    }

    ReadOnlySpan<short> ReadPiece() => file is null ? [] : file.Read();

    WholeClip ReadWhole()
    {
        file = Open();
        if (file is null)
            return silence;
        var samples = GC.AllocateArray<short>(file.Length * file.Sides, pinned: true);
        for (var rest = samples.AsSpan(); file.Read() is { Length: > 0 } next; rest = rest[next.Length..])
            next.CopyTo(rest);
        return new(samples, Format);
    }

    /// <returns>None when the file is damaged. That is told only once.</returns>
    VorbisReader? Open()
    {
        if (clip.Native is WholeClip { Samples: [] })
            return null;
        try
        {
            return new(clip.FileBytes);
        }
        catch (InvalidDataException e)
        {
            clip.Native = silence;
            Log.Warn($"The sound {clip.Name} is damaged and stays silent: {e.Message}.");
            return null;
        }
    }
}

/// <summary>A decoded clip. The sound library plays from it, so its samples stay in their place.</summary>
sealed record WholeClip(short[] Samples, SDL_AudioSpec Format);
