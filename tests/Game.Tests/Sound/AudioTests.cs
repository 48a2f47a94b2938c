using Engine;

public sealed class AudioTests : IDisposable
{
    const string Lobby = "Sound/BGM/BGM_CommonMain", Duel = "Sound/BGM/BGM_BattleMode";

    readonly ScreenGame game = new();

    IEnumerable<string> Heard =>
        game.App.Sound.Voices.Where(voice => voice is { IsPlaying: true, IsPaused: false }).Select(voice => voice.Clip!.Name);

    static AudioManager Audio => AudioManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void EffectsOfManyScreensAreHeard()
    {
        foreach (var effect in Enum.GetValues<SFXType>())
        {
            Audio.PlaySFX(effect);
            Assert.Contains($"Sound/FX/Pool/{effect}", Heard);
        }
    }

    [Fact]
    public void MusicGivesWayToTheNextTrackAndComesBackAfterMuting()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilHeard(Lobby);
        Audio.PlayBGM(Duel);
        WaitUntilHeard(Duel);
        game.Run(seconds: 1.1f);
        Assert.Equal(1, game.App.Sound.Voices.Single(voice => voice.IsPlaying).Volume);

        Audio.MuteBGM = true;
        Assert.Empty(Heard);
        Audio.PlayBGM(Lobby);
        Audio.MuteBGM = false;
        Audio.LastBGMPlay();
        WaitUntilHeard(Lobby);
    }

    [Fact]
    public void ATrackThatWasPausedBeforeItCouldBeginIsHeardAfterwards()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilHeard(Lobby);
        game.Run(seconds: 1.1f);
        Audio.PlayBGM(Duel);
        Wait(() => game.App.Sound.Voices.Any(voice => voice.Volume < 0.8f)); // the old track still fades
        Audio.PauseBGM();
        Assert.Empty(Heard);
        Audio.ResumeBGM();
        WaitUntilHeard(Duel);
    }

    /// <summary>Until a track sounds alone. Another thread reads it, which takes real time.</summary>
    void WaitUntilHeard(string track) => Wait(() => Heard.SequenceEqual([track]));

    void Wait(Func<bool> until) => game.Play(until, atMost: 600, eachFrame: static () => Thread.Sleep(1));
}
