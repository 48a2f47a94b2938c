using Engine;

public sealed class AudioTests : IDisposable
{
    const string Lobby = "Sound/BGM/BGM_CommonMain", Duel = "Sound/BGM/BGM_BattleMode";

    readonly LocalizedTestGame game = new();

    IEnumerable<string> PlayingClips =>
        game.App.Sound.Voices.Where(voice => voice is { IsPlaying: true, IsPaused: false }).Select(voice => voice.Clip!.Name);

    static AudioManager Audio => AudioManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void SoundEffects_CanAllBePlayed()
    {
        foreach (var effect in Enum.GetValues<SFXType>())
        {
            Audio.PlaySFX(effect);
            Assert.Contains($"Sound/FX/Pool/{effect}", PlayingClips);
        }
    }

    /// <summary>Two identical sounds at the same time would be twice as loud.</summary>
    [Fact]
    public void SoundEffectRequestedTwiceInOneFrame_PlaysOnce()
    {
        game.Run(seconds: 0.1f);
        Audio.PlaySFX(MenuSounds.CoinsArrive);
        Audio.PlaySFX(MenuSounds.CoinsArrive);
        Assert.Single(PlayingClips);
        game.Run(seconds: 0.1f);
        Audio.PlaySFX(MenuSounds.CoinsArrive);
        Assert.Equal(2, PlayingClips.Count());
    }

    /// <summary>Cards in a carousel are excluded because they play other sounds.</summary>
    [Fact]
    public void Buttons_AllPlaySoundWhenPressed()
    {
        var silent = new List<string>();
        foreach (var path in game.Screens)
        {
            var screen = game.Show(path);
            silent.AddRange(screen.GetAllInChildren<Button>()
                .Where(static button => button.Accepted is null && button.Get<ButtonFeedback>() is null
                    && button.Name is not ("Cover" or "Face"))
                .Select(button => $"{path}: {button.Name}"));
            screen.DestroyImmediate();
        }
        Assert.Empty(silent);
    }

    [Fact]
    public void MusicChosenWhileMuted_PlaysAfterUnmuting()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        Audio.PlayBGM(Duel);
        WaitUntilPlaying(Duel);
        game.Run(seconds: 1.1f);
        Assert.Equal(1, game.App.Sound.Voices.Single(voice => voice.IsPlaying).Volume);

        Audio.MuteBGM = true;
        Assert.Empty(PlayingClips);
        Audio.PlayBGM(Lobby);
        Audio.MuteBGM = false;
        Audio.LastBGMPlay();
        WaitUntilPlaying(Lobby);
    }

    [Theory]
    [InlineData(FadeType.None)]
    [InlineData(FadeType.Overlap)]
    public void NextMusicTrack_CanFadeInWhilePreviousFadesOut(FadeType type)
    {
        Audio.BGMFadeSpeed = 0.5f;
        Audio.PlayBGM(Lobby, volumeScale: 0.6f);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 2.1f);
        Assert.Equal(0.6f, VoiceOf(Lobby).Volume);
        Audio.PlayBGM(Duel, type: type);
        Wait(() => PlayingClips.Contains(Duel));
        if (type == FadeType.None)
        {
            Assert.Equal(1, VoiceOf(Duel).Volume);
        }
        else
        {
            game.Run(seconds: 1);
            Assert.Equal(0.5f, VoiceOf(Duel).Volume, 0.1f);
            Assert.Equal(0.3f, VoiceOf(Lobby).Volume, 0.1f);
            game.Run(seconds: 1.1f);
        }
        Assert.Equal([Duel], PlayingClips);
    }

    [Fact]
    public void MusicStoppedWhileMuted_CanBeResumedAfterUnmuting()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        Assert.True(Audio.IsBGMPlaying(Lobby));
        Audio.StopBGM();
        Assert.Empty(PlayingClips);
        Assert.False(Audio.IsBGMPlaying(Lobby));
        Audio.LastBGMPlay();
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);

        Audio.MuteBGM = true;
        Audio.StopBGM();
        Audio.MuteBGM = false;
        Audio.LastBGMPlay();
        WaitUntilPlaying(Lobby);
    }

    [Fact]
    public void NewVoiceClip_StopsPreviousVoiceClip()
    {
        const string voice = "Sound/FX/InGame/Voice_InGame_CyclingHR1", failure = "Sound/FX/InGame/Voice_InGame_CyclingHRFailure";
        Audio.PlayVoice(voice);
        Assert.Equal([voice], PlayingClips);
        Audio.PlayVoice(failure, volumeScale: 0.5f);
        Assert.Equal([failure], PlayingClips);
        Assert.Equal(0.5f, VoiceOf(failure).Volume);
        Audio.StopVoice();
        Audio.MuteSFX = true;
        Audio.PlayVoice(voice);
        Assert.Empty(PlayingClips);
    }

    [Fact]
    public void SoundEffectWithDelayAndDuration_StartsAndStopsOnTime()
    {
        Audio.PlaySFXTime(SFXType.Effect_GameMatch_Gold, time: 3, delay: 1, volumeScale: 0.5f);
        game.Run(seconds: 0.9f);
        Assert.Empty(PlayingClips);
        game.Run(seconds: 2.9f);
        Assert.Equal(0.5f, VoiceOf(Assert.Single(PlayingClips)).Volume);
        game.Run(seconds: 0.4f);
        Assert.Empty(PlayingClips);
    }

    [Fact]
    public void TurningMusicBackOn_StartsItImmediately()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 1.1f);
        Audio.BGMVolume = 0;
        Audio.BGMVolume = 1;
        Audio.LastBGMPlay();
        game.App.Step(0);
        Assert.NotEmpty(PlayingClips);
    }

    /// <summary>A video can start while the old track fades out, or before the new one is loaded.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MusicPausedBeforeItStarts_PlaysAfterResume(bool isLoaded)
    {
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 1.1f);
        Audio.PlayBGM(Duel);
        if (isLoaded)
            Wait(() => game.App.Sound.Voices.Any(voice => voice.Volume < 0.8f));
        Audio.PauseBGM();
        for (var i = 0; i < 50; i++)
        {
            game.Run(seconds: 0.1f);
            Assert.Empty(PlayingClips);
        }
        Audio.ResumeBGM();
        WaitUntilPlaying(Duel);
    }

    [Fact]
    public void MusicPausedDuringFadeIn_ResumesAtFullVolume()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 0.2f);
        Audio.PauseBGM();
        Assert.InRange(VoiceOf(Lobby).Volume, 0.1f, 0.5f);
        Audio.ResumeBGM();
        Assert.Equal(1, VoiceOf(Lobby).Volume);
    }

    [Fact]
    public void ResumingMusicThatIsNotPaused_DoesNotInterruptFade()
    {
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 1.1f);
        Audio.PlayBGM(Duel);
        var last = 1f;
        Wait(() => VoiceOf(Lobby).Volume < 0.8f);
        Audio.ResumeBGM();
        Wait(() =>
        {
            last = PlayingClips.Contains(Lobby) ? VoiceOf(Lobby).Volume : last;
            return PlayingClips.Contains(Duel);
        });
        Assert.InRange(last, 0, 0.1f);

        game.Run(seconds: 0.2f);
        Audio.ResumeBGM();
        Assert.InRange(VoiceOf(Duel).Volume, 0.1f, 0.5f);
    }

    [Fact]
    public void NewMusic_StartsOnlyAfterVictoryJingleHasEnded()
    {
        const string won = "Sound/BGM/BGM_GameWin_crowd";
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 5);

        Audio.PlaySFX(won);
        Audio.PlayBGM(Duel);
        game.Run(seconds: 0.2f);
        Assert.Equal(0, VoiceOf(Lobby).Volume);
        var left = 0f;
        WaitFor(() => !PlayingClips.Contains(won));
        Assert.DoesNotContain(Duel, PlayingClips);
        WaitFor(() => PlayingClips.SequenceEqual([Duel]));
        for (var time = 0f; time < 2; time += 0.1f)
        {
            game.Run(seconds: 0.1f);
            Assert.True(VoiceOf(Duel).Volume > 0, "The music must not stop after it has started.");
        }

        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        Assert.InRange(VoiceOf(Lobby).Position, left - 1, left + 2);

        void WaitFor(Func<bool> isSo) => Wait(() =>
        {
            left = game.App.Sound.Voices.FirstOrDefault(static voice => voice.Clip?.Name == Lobby)?.Position ?? left;
            return isSo();
        });
    }

    [Theory]
    [InlineData("BGM/BGM_GameWin_crowd", "InGame/Park_Roar")]
    [InlineData("BGM/BGM_GameWinTournament", "InGame/Park_Roar")]
    [InlineData("BGM/BGM_GameWinBattleRoyal", "InGame/Park_Roar")]
    [InlineData("BGM/BGM_GameDefeat_crowd", "InGame/Voice_InGame_CyclingHRFailure")]
    [InlineData("FX/InGame/Effect_ChallengeOver", "InGame/Park_Roar")]
    [InlineData("FX/InGame/Effect_MissionClear", "InGame/Park_Roar")]
    [InlineData("FX/UI_LeaguePopup", "UI_Common_PopupAll")]
    public void Jingle_IsReplacedByShortSoundWhenMusicIsOff(string tune, string replacement)
    {
        Audio.BGMVolume = 0;
        Audio.PlaySFX(Audio.Find("Sound/" + tune));
        Assert.Equal(["Sound/FX/" + replacement], PlayingClips);
    }

    /// <summary>Apart from voices, only jingles are longer than 5 seconds, so the test finds jingles by their length.</summary>
    [Fact]
    public void LongJingles_MuteBackgroundMusicWhilePlaying()
    {
        const float longestSignal = 5;
        var files = new DirectoryInfo(Path.Combine(ContentFolder.Find(), "Sound/FX"));
        var tunes = files.EnumerateFiles("*.ogg", SearchOption.AllDirectories)
            .Select(file => "Sound/FX/" + Path.GetRelativePath(files.FullName, Path.ChangeExtension(file.FullName, null)))
            .Where(static path => !path.Contains("Voice_") && Audio.Find(path)!.Seconds > longestSignal).ToArray();
        Assert.NotEmpty(tunes);
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        foreach (var tune in tunes)
        {
            Audio.PlaySFX(tune);
            game.Run(seconds: 0.2f);
            Assert.Equal((tune, 0), (tune, VoiceOf(Lobby).Volume));
            game.Run(seconds: 20);
        }
        Audio.BGMVolume = 0;
        foreach (var tune in tunes)
        {
            Audio.PlaySFX(tune);
            Assert.DoesNotContain(tune, PlayingClips);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PausingOrDisablingMusic_AlsoStopsMatchResultJingle(bool isSwitchedOff)
    {
        Audio.PlaySFX("Sound/BGM/BGM_GameWin_crowd");
        game.Run(seconds: 1);
        if (isSwitchedOff)
            Audio.BGMVolume = 0;
        else
            Audio.PauseBGM();
        game.Run(seconds: 0.2f);
        Assert.Empty(PlayingClips);
    }

    [Fact]
    public void Music_IsQuieterDuringHomeRunFanfare()
    {
        const string fanfare = "Sound/FX/InGame/Effect_HomerunPopup";
        Audio.PlayBGM(Lobby);
        WaitUntilPlaying(Lobby);
        game.Run(seconds: 1.1f);
        Audio.PlaySFX(fanfare);
        game.Run(seconds: 0.3f);
        Assert.InRange(VoiceOf(Lobby).Volume, 0.3f, 0.5f);
        Wait(() => !PlayingClips.Contains(fanfare));
        game.Run(seconds: 1);
        Assert.Equal(1, VoiceOf(Lobby).Volume);
    }

    SoundVoice VoiceOf(string track) => game.App.Sound.Voices.Single(voice => voice.Clip?.Name == track);

    void WaitUntilPlaying(string track) => Wait(() => PlayingClips.SequenceEqual([track]));

    void Wait(Func<bool> until) => game.Play(until, atMost: 600);
}
