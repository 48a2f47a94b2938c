using Engine;

public class SoundMixerTests
{
    /// <summary>A match continues while its window is minimised, so its sounds must not fall behind.</summary>
    [Fact]
    public void PausedMixer_LetsSoundsContinueSilently()
    {
        var output = new RecordingOutput();
        var mixer = new SoundMixer(output);
        var (music, call, later) = (mixer.AddVoice(), mixer.AddVoice(), mixer.AddVoice());
        music.Play(new SoundClip("Tune", [], seconds: 60), new(IsLooping: true));
        call.Play(new SoundClip("Call", [], seconds: 2), new());

        mixer.Pause(true);
        later.Play(new SoundClip("Cheer", [], seconds: 9), new());
        Assert.Empty(output.AudibleVoices);
        output.Update(3);
        mixer.Pause(false);

        Assert.False(call.IsPlaying);
        Assert.Equal([0, 2], output.AudibleVoices);
    }

    sealed class RecordingOutput : ISoundOutput
    {
        readonly SilentSoundOutput clock = new();
        readonly SortedSet<int> running = [];
        bool isSilent;

        public IEnumerable<int> AudibleVoices => running.Where(voice => !isSilent && IsPlaying(voice));

        public bool Play(int voice, SoundClip clip, in PlaybackSettings playback)
        {
            running.Add(voice);
            return clock.Play(voice, clip, playback);
        }

        public void SetPaused(int voice, bool paused)
        {
            _ = paused ? running.Remove(voice) : running.Add(voice);
            clock.SetPaused(voice, paused);
        }

        public float PositionOf(int voice) => clock.PositionOf(voice);
        public void SetVolume(int voice, float volume) { }
        public void SetMuted(bool silent) => isSilent = silent;
        public void Stop(int voice) => clock.Stop(voice);
        public bool IsPlaying(int voice) => clock.IsPlaying(voice);
        public void Update(float realSeconds) => clock.Update(realSeconds);
    }
}
