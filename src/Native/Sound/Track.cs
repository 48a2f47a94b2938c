using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>What one voice plays, on its way to the device: a short clip whole, others two seconds ahead.</summary>
sealed unsafe class Track : IDisposable
{
    const int BytesAhead = 2 * 2 * 44100 * sizeof(short);

    readonly Lock gate = new();

    /// <summary>There until all is decoded.</summary>
    ClipReader? reader;

    /// <summary>Kept while it is played from.</summary>
    WholeClip? whole;

    public Track()
    {
        var format = ClipReader.FormatOf(2, 44100);
        Stream = SDL_CreateAudioStream(&format, &format);
    }

    public SDL_AudioStream* Stream { get; }
    public bool IsPaused { get; set; }

    /// <summary>Not all of it has been taken by the device.</summary>
    public bool HasMore => reader is not null || SDL_GetAudioStreamAvailable(Stream) > 0;

    /// <returns>Whether something is left to decode.</returns>
    public bool Play(SoundClip clip, in Playback how)
    {
        lock (gate)
        {
            Stop();
            SetVolume(how.Volume);
            SDL_SetAudioStreamFrequencyRatio(Stream, how.Pitch);
            if (clip.Native is WholeClip known && how.IsWhole)
                Put(known);
            else
                reader = new(clip, how);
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

    /// <summary>Decodes what will soon be heard. Only the decoder's thread calls it.</summary>
    public void Fill()
    {
        while (reader is { } source && SDL_GetAudioStreamQueued(Stream) < BytesAhead)
        {
            var all = source.FindWhole();
            var piece = all is null ? source.Read() : [];
            lock (gate)
            {
                if (reader != source)
                    continue; // something else plays by now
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

    void Put(WholeClip clip)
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
        SDL_FlushAudioStream(Stream); // it would keep the last samples until more came
    }
}
