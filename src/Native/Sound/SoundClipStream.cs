using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>The sound that a voice sends to the device. Long clips are decoded a few seconds in advance.</summary>
sealed unsafe class SoundClipStream : IDisposable
{
    const int BytesAhead = 2 * 2 * 44100 * sizeof(short);

    readonly Lock gate = new();

    /// <summary>The decoder, or null if nothing is left to decode.</summary>
    SoundClipDecoder? reader;

    /// <summary>The decoded clip that is playing. This reference keeps it in memory.</summary>
    DecodedClip? whole;

    public SoundClipStream()
    {
        var format = SoundClipDecoder.FormatOf(2, 44100);
        Stream = SDL_CreateAudioStream(&format, &format);
    }

    public SDL_AudioStream* Stream { get; }
    public bool IsPaused { get; set; }

    /// <summary>Whether a part of the clip hasn't been sent to the device yet.</summary>
    public bool HasMore => reader is not null || SDL_GetAudioStreamAvailable(Stream) > 0;

    /// <summary>Starts a clip. Returns whether it still needs to be decoded.</summary>
    public bool Play(SoundClip clip, in PlaybackSettings playback)
    {
        lock (gate)
        {
            Stop();
            SetVolume(playback.Volume);
            SDL_SetAudioStreamFrequencyRatio(Stream, playback.Pitch);
            if (clip.Native is DecodedClip known && playback.IsOneShot)
                Put(known);
            else
                reader = new(clip, playback);
            return reader is not null;
        }
    }

    public void SetVolume(float volume) => SDL_SetAudioStreamGain(Stream, volume);

    public void Stop()
    {
        lock (gate)
        {
            SDL_ClearAudioStream(Stream);
            (reader, whole) = (null, null);
        }
    }

    /// <summary>Decodes the part of the clip that will be played soon. Only called on the decoder thread.</summary>
    public void Fill()
    {
        while (reader is { } source && SDL_GetAudioStreamQueued(Stream) < BytesAhead)
        {
            var all = source.FindWhole();
            var piece = all is null ? source.Read() : [];
            lock (gate)
            {
                if (reader != source)
                    continue; // the clip was stopped or replaced while it was being read
                if (all is not null)
                    Put(all);
                else if (piece.IsEmpty)
                    End();
                else
                    Put(piece, source.Format);
            }
        }
    }

    public void Dispose() => SDL_DestroyAudioStream(Stream);

    void Put(DecodedClip clip)
    {
        whole = clip;
        var format = clip.Format;
        SDL_SetAudioStreamFormat(Stream, &format, null);
        fixed (short* first = clip.Samples)
            SDL_PutAudioStreamDataNoCopy(Stream, (nint)first, clip.Samples.Length * sizeof(short), null, 0);
        End();
    }

    void Put(ReadOnlySpan<short> piece, SDL_AudioSpec format)
    {
        SDL_SetAudioStreamFormat(Stream, &format, null);
        fixed (short* first = piece)
            SDL_PutAudioStreamData(Stream, (nint)first, piece.Length * sizeof(short));
    }

    void End()
    {
        reader = null;
        SDL_FlushAudioStream(Stream); // without this, SDL keeps the last samples until more are added
    }
}
