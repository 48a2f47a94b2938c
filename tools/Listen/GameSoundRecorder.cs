using Engine;

/// <summary>Plays the games whose sound is recorded.</summary>
static class GameSoundRecorder
{
    /// <summary>Time for which the player looks at each item from a box, in seconds.</summary>
    const float Look = 3;

    /// <summary>Number of clicks on the example box. This is more than enough to open it and show all of its items.</summary>
    const int Clicks = 14;

    public static IReadOnlyList<RecordedSoundInterval> RecordAll(string folder)
    {
        Func<IReadOnlyList<RecordedSoundInterval>>[] games =
        [
            () => PlayEvening(new(0.02f, 0.03f), folder),
            static () => PlayEvening(new(0, 0)),
            static () => PlayEvening(SimulatedPlayerProfile.Average),
            static () => OpenBox(),
            static () => WatchCartoon(),
            static () => PlayAgainstSkills("Snowcap", skill: 1),
            static () => PlayAgainstSkills("Harbor", skill: 0.3f),
        ];
        return [.. games.AsParallel().AsOrdered().WithDegreeOfParallelism(games.Length).SelectMany(static play => play())];
    }

    static IReadOnlyList<RecordedSoundInterval> PlayEvening(BattingAccuracy hand, string? folder = null)
    {
        using var listener = new SoundRecorder(folder);
        using var player = new OnlinePlayer(new() { HasTutorial = true, Platform = listener.Platform });
        player.AfterFrame = () => listener.Activity = PlayerActivity.GetCurrent(player.App);
        new FullPlaythrough(player) { BattingSkill = hand }.Play();
        return listener.Frames;
    }

    /// <summary>Opens an example box that contains one item of each kind.</summary>
    static IReadOnlyList<RecordedSoundInterval> OpenBox()
    {
        using var listener = new SoundRecorder(null) { Activity = "box" };
        using var game = NewGame(listener);
        SampleScreens.Show("Box opening/one item of each kind");
        for (var click = 0; click < Clicks; click++)
        {
            game.Run(Look);
            UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>()!.OnTabToOpen();
        }
        return listener.Frames;
    }

    static IReadOnlyList<RecordedSoundInterval> WatchCartoon()
    {
        using var listener = new SoundRecorder(null) { Activity = "cartoon" };
        using var game = NewGame(listener);
        SampleScreens.Show("Video/playing");
        game.Run(DataTableLimits.VideoSeconds);
        return listener.Frames;
    }

    /// <summary>Plays a duel in which the opponent uses every skill once.</summary>
    static IReadOnlyList<RecordedSoundInterval> PlayAgainstSkills(string park, float skill)
    {
        using var listener = new SoundRecorder(null) { Activity = "skills" };
        using var game = NewGame(listener);
        var play = TestDuel.Open(game, "Pippa", park).Controller;
        var skills = GameFiles.Tables.SkillTable.Container.Values.DistinctBy(static skillRow => skillRow.SkillBasicId).ToList();
        var server = (ScriptedServer)Match.TcpClient!;
        (server.LastTurn, server.SkillOf) = (skills.Count, turn => skills[turn % skills.Count].SkillId);
        play.ControlStart();
        var batter = new RandomBattingBot(play, game.App.Random, skill);
        game.Play(() => play.State == IngameState.GameResult, atMost: 30 * skills.Count, batter.Act);
        return listener.Frames;
    }

    static TestGame NewGame(SoundRecorder listener) => new(
        new AppOptions { Platform = listener.Platform, Assets = GameFiles.Assets, Random = new Random(1) }, GameFiles.Tables);
}
