using System.Globalization;
using Engine;

/// <summary>Opens a duel without the lobby, or shows a single cutscene or effect.</summary>
static class DuelPreviewScene
{
    /// <summary>Pause between two cutscenes, in seconds.</summary>
    const float FilmPause = 0.5f;

    /// <summary>Interval at which an effect is repeated, in seconds.</summary>
    const float EffectPause = 3;

    /// <summary>Time from the start of a match until its first pitch has been thrown, in seconds.</summary>
    const float FirstPitch = 7;

    /// <summary>Plays a duel with an automatic batter, whose aim is off by the given number of centimetres.</summary>
    [Scene("Browser/Turn/{batter}_{park}_{miss}")]
    static SceneObject BuildTurn(string batter, string park, string miss) => Build(
        batter, park, scene => Bat(scene, float.Parse(miss, CultureInfo.InvariantCulture) / 100));

    /// <summary>
    /// Plays a duel with an automatic batter, who swings when the ball is the given number of centimetres away from the plate.
    /// </summary>
    [Scene("Browser/Timing/{batter}_{park}_{distance}")]
    static SceneObject BuildTiming(string batter, string park, string distance) => Build(
        batter, park, scene => Bat(scene, miss: 0, float.Parse(distance, CultureInfo.InvariantCulture) / 100));

    /// <summary>Plays a duel in which only one kind of pitch is thrown, such as "PhantomBall".</summary>
    [Scene("Browser/Pitch/{batter}_{park}/{ball}")]
    static SceneObject BuildPitch(string batter, string park, string ball) => Build(batter, park, scene =>
    {
        var pitches = Match.PitchingBallIds;
        pitches.Clear();
        pitches.Add(Tables.PitchingBallTable.Container.Values.First(row => row.PrefabName == ball).PitchingBallId);
        Bat(scene, miss: 0);
    });

    internal static void Bat(MatchSceneBuilder scene, float miss, float swingAtZ = 2)
    {
        scene.Controller.ControlStart();
        SpreadScores(scene.Controller.UiInGame);
        scene.Owner.Attach(new AutomaticBatter { AimError = new(miss, 0), SwingAtZ = swingAtZ });
    }

    /// <summary>Changes the initial scores, as if the match had been running for a while.</summary>
    static void SpreadScores(IMatchHud display)
    {
        var match = Match;
        if (!match.Rules.HasOpponent)
            return;
        int[] won = match.Rules.Players == 2 ? [640, -640] : [760, 310, -420, -650];
        foreach (var (player, points) in match.UserInfos.Prepend(match.MyInfo).Zip(won))
            player.Score += points;
        match.SetUserRank(reset: true);
        display.SetScore();
    }

    [Scene("Browser/Film/{film}_{batter}_{park}")]
    static SceneObject BuildFilm(string film, string batter, string park)
    {
        var type = Enum.Parse<CutSceneType>(film);
        return Build(batter, park, scene =>
        {
            TakePlaces(scene);
            if (type is >= CutSceneType.PredictedLeft and <= CutSceneType.PredictedRight)
                scene.Controller.Stage.ShowPredictedHomerun((PredictedHomerunArea)(type - CutSceneType.PredictedLeft));
            if (type > CutSceneType.PredictedRight)
                scene.Controller.Mine.PitchingBall.Owner.Hide(); // hides the pitch, because only the batted ball is shown
            Play(scene, type);
        });
    }

    /// <summary>Repeats an effect over the wall in centre field.</summary>
    [Scene("Browser/Effect/{batter}_{park}/{effect}")]
    static SceneObject BuildEffect(string batter, string park, string effect) => Build(batter, park, scene =>
    {
        TakePlaces(scene);
        scene.Controller.Stage.CameraSet(CameraAngletype.Hitter);
        scene.StartCoroutine(Repeat(scene, effect));
    });

    /// <summary>Shows the effects of skills that last a whole turn. Join names with "+", as in "BigBat+Glue".</summary>
    [Scene("Browser/Skill/{batter}_{park}/{skill}")]
    static SceneObject BuildSkill(string batter, string park, string skill) => Build(batter, park, scene =>
    {
        TakePlaces(scene);
        scene.Controller.Stage.CameraSet(CameraAngletype.Hitter);
        foreach (var name in skill.Split('+'))
        {
            var effect = Enum.Parse<SkillGraphicEffect>("Eff_" + name, ignoreCase: true);
            scene.Controller.StrikeZone.Glue |= effect == SkillGraphicEffect.Eff_Glue;
            scene.Controller.StrikeZone.Ice |= effect == SkillGraphicEffect.Eff_Ice;
            scene.Controller.Stage.ShowSkillEffect((int)effect, scene.Controller.Mine.Hitter);
        }
    });

    /// <summary>Shows the effect of a skill on the opponent, who is visible in a small view during the player's turn.</summary>
    [Scene("Browser/Prank/{batter}_{park}/{skill}")]
    static SceneObject BuildPrank(string batter, string park, string skill) => Build(batter, park, scene =>
    {
        scene.Controller.ControlStart();
        var effect = Enum.Parse<SkillGraphicEffect>("Eff_" + skill, ignoreCase: true);
        scene.After(FirstPitch, () =>
            scene.Controller.Stage.ShowSkillEffect((int)effect, CharacterManager.Instance.UserHitters[0]!));
    });

    /// <summary>Puts the batter and the pitcher in place and hides the match display.</summary>
    internal static void TakePlaces(MatchSceneBuilder scene)
    {
        var (hitter, pitcher, ball) = scene.Controller.Mine;
        scene.Controller.Screen.Hide();
        ((Component)scene.Controller.UiInGame).Owner.Hide();
        hitter.Init(myHitter: true, index: 0);
        pitcher.Init(myPitcher: true, index: 0);
        scene.Controller.StrikeZone.Init();
        scene.Controller.HittingBallMgr.Init();
        var pitch = Tables.PitchingBallTable.Container.Values.First();
        ball.PutInHand(new Pitch(pitch, Speed: 85, default), pitcher.HandDummy);
    }

    static IEnumerator<Wait> Repeat(MatchSceneBuilder scene, string effect)
    {
        var park = scene.Owner.GetInChildren<Park>()!.Description;
        while (true)
        {
            var shown = scene.Effects.Show(effect, park.GetPosition("AreaCenter"));
            yield return Wait.Seconds(EffectPause);
            if (shown is { PlayTime: 0 })
                shown.ReturnToPool();
        }
    }

    public static SceneObject Build(string batter, string park, Action<MatchSceneBuilder> start, GameMode mode = GameMode.PVP)
    {
        TestDuel.Prepare(batter, park, mode);
        Match.SelectOpeningmission = Tables.OpeningmissionTable.Container[0];
        var root = new SceneObject("Stage");
        root.Attach(new Start { Begin = start });
        return root;
    }

    static void Play(MatchSceneBuilder scene, CutSceneType type) =>
        scene.Controller.Stage.PlayCutScene(
            type, CharacterManager.Instance.MyHitter!, () => scene.After(FilmPause, () => Play(scene, type)));

    sealed class Start : Component
    {
        public required Action<MatchSceneBuilder> Begin { get; init; }

        protected override void OnStarted()
        {
            var cover = App.Scenes.GetTemplate("Manager/LoadingManager").Create<LoadingScreen>(App.Scenes.ScreenRoot);
            cover.ShowMatch();
            StartCoroutine(TestDuel.Load(scene =>
            {
                cover.Owner.Destroy();
                Begin(scene);
            }));
        }
    }
}
