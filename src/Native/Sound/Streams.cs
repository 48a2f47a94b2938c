using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Native;

/// <summary>
/// Plays long and repeating clips. A thread of its own decodes them bit by bit, so that music goes on
/// while the game loads.
/// </summary>
sealed unsafe class Streams : IDisposable
{
    sealed class Playing
    {
        public Music Music;
        public byte* File;
        public bool IsPaused;
    }

    /// <summary>
    /// Frames that are decoded at once, twice 85 ms: the thread may come as late as that. The library's own 33 ms leave holes in
    /// the music when other programs keep all cores busy.
    /// </summary>
    const int FramesAtOnce = 4096;

    readonly Dictionary<int, Playing> playing = [];
    readonly Lock gate = new();
    readonly ManualResetEventSlim hasWork = new();
    readonly Thread thread;
    bool isClosing;

    public Streams()
    {
        Raylib.SetAudioStreamBufferSizeDefault(FramesAtOnce);
        thread = new Thread(Decode) { IsBackground = true, Name = "Sound streams", Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    public bool Play(int voice, SoundClip clip, in Playback how)
    {
        // The stream reads the file for as long as it plays, so it needs a copy that stays in its place.
        var file = (byte*)NativeMemory.Alloc((nuint)clip.FileBytes.Length);
        clip.FileBytes.CopyTo(new Span<byte>(file, clip.FileBytes.Length));
        Music music;
        fixed (byte* type = ".ogg\0"u8)
            music = Raylib.LoadMusicStreamFromMemory((sbyte*)type, file, clip.FileBytes.Length);
        if (!Raylib.IsMusicValid(music))
        {
            NativeMemory.Free(file);
            Log.Warn($"The sound {clip.Name} is damaged and stays silent.");
            return false;
        }
        music.Looping = how.Loops;
        Raylib.SetMusicVolume(music, how.Volume);
        Raylib.SetMusicPitch(music, how.Pitch);
        if (how.From > 0)
            Raylib.SeekMusicStream(music, how.From);
        lock (gate)
        {
            Raylib.PlayMusicStream(music);
            playing[voice] = new Playing { Music = music, File = file };
            hasWork.Set();
        }
        return true;
    }

    public void SetVolume(int voice, float volume)
    {
        lock (gate)
        {
            if (playing.TryGetValue(voice, out var found))
                Raylib.SetMusicVolume(found.Music, volume);
        }
    }

    public void SetPaused(int voice, bool paused)
    {
        lock (gate)
        {
            if (!playing.TryGetValue(voice, out var found))
                return;
            found.IsPaused = paused;
            if (paused)
                Raylib.PauseMusicStream(found.Music);
            else
                Raylib.ResumeMusicStream(found.Music);
        }
    }

    public bool IsPlaying(int voice)
    {
        lock (gate)
            return playing.TryGetValue(voice, out var found) && (found.IsPaused || Raylib.IsMusicStreamPlaying(found.Music));
    }

    public float PositionOf(int voice)
    {
        lock (gate)
            return playing.TryGetValue(voice, out var found) ? Raylib.GetMusicTimePlayed(found.Music) : 0;
    }

    public void Stop(int voice)
    {
        lock (gate)
        {
            if (playing.Remove(voice, out var found))
                Free(found);
            if (playing.Count == 0)
                hasWork.Reset();
        }
    }

    public void Dispose()
    {
        lock (gate)
            isClosing = true;
        hasWork.Set();
        thread.Join();
        foreach (var found in playing.Values)
            Free(found);
        playing.Clear();
        hasWork.Dispose();
    }

    void Decode()
    {
        while (true)
        {
            hasWork.Wait();
            lock (gate)
            {
                if (isClosing)
                    return;
                foreach (var found in playing.Values)
                {
                    if (!found.IsPaused)
                        Raylib.UpdateMusicStream(found.Music);
                }
            }
            Thread.Sleep(15);
        }
    }

    static void Free(Playing stream)
    {
        Raylib.UnloadMusicStream(stream.Music);
        NativeMemory.Free(stream.File);
    }
}
