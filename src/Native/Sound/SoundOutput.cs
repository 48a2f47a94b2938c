using Engine;

namespace Native;

internal sealed class SoundOutput : ISoundOutput, IDisposable
{
    public bool Play(int voice, SoundClip clip, float volume, bool loop) => false;
    public void SetVolume(int voice, float volume) { }
    public void SetPaused(int voice, bool paused) { }
    public void Stop(int voice) { }
    public bool IsPlaying(int voice) => false;
    public void Update(float realSeconds) { }
    public void Dispose() { }
}
