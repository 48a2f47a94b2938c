/*
 * Checks the graphics of a match in a running game: cameras, cutscenes, skill effects, spectators
 * and the contact of bat and ball. TestDuel.Open builds the scene, and the tests drive it through
 * its controller, with a TouchBattingBot where real batting is needed. The longest test plays a
 * duel until three scores are reported and then runs many Check methods on the same scene. These
 * methods change the state of that scene, so they depend on what earlier ones leave behind, and
 * several clean up after themselves.
 */
using System.Numerics;
using Engine;
using Swingvale;

public class MatchPresentationTests
{
    [Theory]
    [InlineData("Pippa", 60)]
    [InlineData("Pippa", 120)]
    [InlineData("June", 60)]
    [InlineData("June", 120)]
    public void Camera_DoesNotPassThroughBattersHead(string batter, int direction)
    {
        const float room = 1.2f;
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, batter, "Windmill");
        var play = scene.Controller;
        play.Mine.Hitter.Init(myHitter: true, index: 0);
        play.HittingBallMgr.Init();
        var ball = play.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = direction, AngY = 24, V = 34, StPos = new(0, 0.8f, 0.45f) });
        play.Stage.CameraSet(CameraAngletype.HittingBall_13, ball);
        // Lets the camera follow the ball until it first bounces, so that it has to travel back
        // past the batter.
        game.App.RunUntil(() => !ball.IsBeforeBound, atMost: 5);
        play.Stage.CameraSet(CameraAngletype.Hitter);
        // The batter's position is on the ground, so the head is assumed to be 1.4 m above it.
        var head = play.Mine.Hitter.Owner.Position + new Vector3(0, 1.4f, 0);
        for (var time = 0f; time < 1; time += TestGame.Frame)
        {
            game.App.Step(TestGame.Frame);
            Assert.True(Vector3.Distance(game.App.Cameras.Main!.Owner.Position, head) > room);
        }
    }

    /// <summary>Plays a duel with all graphics and sounds. Any logged error fails the test.</summary>
    [Theory]
    [InlineData("Windmill", "Pippa")]
    [InlineData("Lantern", "Bram")]
    public void DuelWithAllGraphicsAndSounds_LogsNoErrors(string park, string batter)
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var app = game.App;
        var scene = TestDuel.Open(game, batter, park);

        var play = scene.Controller;
        play.ControlStart();
        var script = new TouchBattingBot(play);
        var server = (ScriptedServer)Match.TcpClient!;
        HittingBall? heldBall = null;
        var skillObject = play.ZoneMgr.SkillObjectFix!.Main;
        var (quietFrames, quietFilmFrames) = (0, 0);
        for (var time = 0f; time < 60 && server.Scores.Count < 3; time += TestGame.Frame)
        {
            script.Act();
            // Both values are read before the step, because the assertion below compares the size
            // of the toy before and after the same frame.
            var (toySize, isAfield) = (skillObject.LocalScale.X, app.Cameras.Main!.Owner.Position.Z > 0);
            var before = GC.GetAllocatedBytesForCurrentThread();
            app.Step(TestGame.Frame);
            // An unchanged counter means that this thread allocated nothing during the step. Such
            // frames are also counted separately while a cutscene plays.
            if (GC.GetAllocatedBytesForCurrentThread() == before)
            {
                quietFrames++;
                quietFilmFrames += scene.CutScenePlayer.IsPlaying ? 1 : 0;
            }
            Assert.False(isAfield && skillObject.LocalScale.X > toySize, "The toy must not grow while the last ball is shown.");
            if (play.HittingBallMgr.HittingBalls.FirstOrDefault(ball => ball.IsPaused) is not { } held)
                continue;
            // A ball that is held back must still be at the first frame of its flight, so that
            // none of the flight is lost when it is released.
            Assert.Equal(0, held.Data.Frame);
            if (!scene.CutScenePlayer.IsPlaying)
                continue;
            heldBall = held;
            Assert.False(held.BallObj.IsActiveInTree);
        }
        // The order of these checks matters. They share one scene, and some leave balls in flight
        // or a different camera view behind.
        CheckPitcherStandsOnMound(scene);
        CheckPredictedAreaIsMarked(scene);
        CheckPitchEffectsAreRemoved(scene);
        CheckEachHomeRunIsCheeredOnce(scene);
        CheckBallVisibilityAfterBounce(scene, speed: 50, isSeen: false);
        CheckBallVisibilityAfterBounce(scene, speed: 20, isSeen: true);
        CheckHomeRunViewsShowSunlitStands(scene);
        CheckCameraShakeEndsWithNextView(scene);
        CheckOpponentSkillBadges(scene);
        CheckSkillBadgePositions(scene);
        CheckSkillEffectsAreMirrored(scene);
        CheckSkillBadgesDoNotOverlap(scene);
        CheckCutSceneShowsOnlyBatter(scene);
        CheckSpectatorsChangeDuringCut(scene);
        CheckLandmarkBreaksAndReturns(((MatchPresentation)play.Stage).Park.Owner);
        CheckUnknownRewardIsIgnored(scene);
        // Shows that the duel reached three scores within the 60 s, and also that the balls batted
        // by the checks weren't reported as further scores.
        Assert.Equal(3, server.Scores.Count);
        // Requires only one frame without allocation in play and one during a cutscene, since
        // frames that create objects may allocate.
        Assert.True(quietFrames > 0 && quietFilmFrames > 0, "Every single frame allocates memory.");
        Assert.NotNull(heldBall);
        // A ball may stay paused only as long as a cutscene plays. If it were still held
        // afterwards, its flight would never be shown.
        Assert.False(heldBall.IsPaused && !scene.CutScenePlayer.IsPlaying);
        Assert.True(heldBall.BallObj.IsActiveSelf);
    }

    [Fact]
    public void CameraShake_CanBeTurnedOffInSettings()
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, "Pippa", "Harbor");
        scene.Controller.Mine.Hitter.Init(myHitter: true, index: 0);
        scene.Controller.Stage.CameraSet(CameraAngletype.Hitter);
        game.App.Run(seconds: 2);
        foreach (var isWanted in new[] { true, false })
        {
            SaveData.Instance.Vibration = isWanted;
            var (eye, hasJumped) = (game.App.Cameras.Main!.Owner, false);
            // Read again in each pass. In the second pass, any movement counts as a shake, so the
            // shake of the first pass must be over by then.
            var rest = eye.Position;
            scene.Controller.Stage.ShowEffect(BallparkEffect.HitGreat, new(0, 0.8f, 0.45f), layer: 0);
            for (var frame = 0; frame < 20; frame++)
            {
                game.Run(TestGame.Frame);
                // Collects the result over all 20 frames, because a shaking camera can pass
                // through its resting position in a single frame.
                hasJumped |= eye.Position != rest;
            }
            Assert.Equal(isWanted, hasJumped);
        }
    }

    [Fact]
    public void MatchEndDuringPitchOrCutScene_SwitchesCameraToBatter()
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, "Pippa", "Harbor");
        var play = scene.Controller;
        play.ControlStart();
        var eye = ((MatchPresentation)play.Stage).InGameCamera;
        var batter = play.Mine.Hitter;
        // The moments at which the match is ended: during a pitch, during a swing, in the cutscene
        // of a predicted home run and in the cutscene of a hit. All of them are tested in the same
        // game, which restarts after each one.
        foreach (var isNow in new[]
            {
                () => play.Mine.PitchingBall.IsFlying,
                () => play.IsSwinging,
                () => batter.PredictedHomerun is not null && scene.CutScenePlayer.IsPlaying,
                () => play.BallState == BallState.HittingBall && scene.CutScenePlayer.IsPlaying,
            })
        {
            game.Play(() => play.Playing, atMost: 30);
            batter.BoosterPoint = BoosterPointCalculator.FullGauge;
            game.Play(isNow, atMost: 120, new TouchBattingBot(play).Act);
            // The opponent is named as the winner, which is why the batter must show a defeat clip
            // below.
            play.OnGameEndAll(winner: Match.OpponentInfo.PlayerId);
            // Checks each frame for 3 s, so that a cutscene or pitch that was interrupted can't
            // take the camera back later.
            for (var time = 0f; time < 3; time += TestGame.Frame)
            {
                game.Run(TestGame.Frame);
                Assert.Equal((CameraAngletype.Face, false), (eye.Angle, eye.IsUsedByCutScene));
                Assert.Equal(Vector3.Zero, batter.Owner.Position);
                Assert.StartsWith("Lobby_Defeat", batter.Anim.Current!.Name);
                Assert.False(play.Mine.PitchingBall.IsFlying);
            }
            // The restart waits until the result is shown, so that the next round doesn't begin in
            // the middle of the ending.
            game.Play(() => play.State == IngameState.GameResult);
            play.GameReStart();
        }
    }

    [Theory]
    [InlineData("Pippa")]
    [InlineData("June")]
    public void BatAndBall_TouchDuringBriefPauseOnImpact(string batterName)
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, batterName, "Harbor");
        var (batter, balls) = (scene.Controller.Mine.Hitter, scene.Controller.HittingBallMgr);
        batter.Init(myHitter: true, index: 0);
        balls.Init();
        foreach (var swing in new[] { "Swing_In_Hi", "Swing_Center_Mid", "Swing_Out_Low" })
        {
            batter.PlayReportedSwing(AnimationStateHash.GetHash(swing));
            // Brings the swing to the moment of impact. The ball is created only then, and both
            // the ball and the animation are stopped to imitate the pause.
            game.App.Run(seconds: 0.083f);
            var ball = balls.SetBall(new() { BMy = true, AngX = 90, AngY = 30, V = 45, StPos = new(0, 0.8f, 0.45f) });
            (ball.IsPaused, batter.Anim.Speed) = (true, 0);
            var start = ball.BallObj.Position;
            for (var frame = 0; frame < 4; frame++)
            {
                game.App.Step(TestGame.Frame);
                // The barrel is a point 0.58 m along the Y axis of the bat's first child,
                // converted to world coordinates because the bat moves with the hands.
                var barrel = batter.Bat!.Children[0].ToWorld(new(0, 0.58f, 0));
                // In the first frame, the ball may still be at its starting point. From the second
                // frame on, it must be within 12 cm of the barrel.
                Assert.InRange(Vector3.Distance(ball.BallObj.Position, frame == 0 ? start : barrel), 0, 0.12f);
            }
            (ball.IsPaused, batter.Anim.Speed) = (false, 1);
            // At 45 m/s and 30 degrees, the ball covers about 45 * 0.87 * 0.2 = 7.8 m in this time
            // without drag. The range confirms that it left the bat without staying behind or
            // jumping ahead.
            game.App.Run(seconds: 0.2f);
            Assert.InRange(ball.BallObj.Position.Z, 4, 20);
        }
    }

    /// <summary>Checks that the pitcher stands on the visible mound, not on the higher surface that balls bounce on.</summary>
    static void CheckPitcherStandsOnMound(MatchSceneBuilder scene)
    {
        const float lowestAnkle = 0.06f, highestAnkle = 0.16f;
        var moundHeight = ((MatchPresentation)scene.Controller.Stage).Park.Description.GetPosition("Pitcher").Y;
        var pitcher = scene.Controller.Mine.Pitcher.Owner;
        // Takes the lower ankle, because the other foot may be raised in the pitcher's current
        // pose.
        Assert.InRange(MathF.Min(Ankle("foot.L"), Ankle("foot.R")) - moundHeight, lowestAnkle, highestAnkle);

        float Ankle(string foot) => pitcher.ToWorld(pitcher.Get<ModelRenderer>()!.GetBoneMatrix(foot).Translation).Y;
    }

    static void CheckPredictedAreaIsMarked(MatchSceneBuilder scene)
    {
        var display = scene.Controller.UiInGame;
        // Two areas are shown in succession without hiding the first, so the second call must
        // replace the mark of the first.
        display.ShowPredictedHomerun(PredictedHomerunArea.Left);
        display.ShowPredictedHomerun(PredictedHomerunArea.Right);
        Assert.Equal((0, 1), (Marks("AreaLeft"), Marks("AreaRight")));
        display.HidePredictedHomerun();
        Assert.Equal((0, 0), (Marks("AreaLeft"), Marks("AreaRight")));
        // Effects are drawn in the order of their creation, and the marked zone must not cover the skill badges.
        Assert.IsType<HomeRunZoneMarker>(
            scene.Effects.Owner.GetAllInChildren<Visual>().First(static each => each is HomeRunZoneMarker or SkillBadge));

        int Marks(string place)
        {
            var position = ((MatchPresentation)scene.Controller.Stage).Park.Description.GetPosition(place);
            // Effects are found by their exact position, so the mark has to be placed directly at
            // the anchor of the area. Inactive ones don't count, since a hidden mark may stay in
            // the scene.
            return scene.Effects.Owner.GetAllInChildren<SceneObject>().Count(
                child => child.Get<VFXObject>() is not null && child.IsActiveInTree && child.Position == position);
        }
    }

    static void CheckPitchEffectsAreRemoved(MatchSceneBuilder scene)
    {
        var ball = scene.Controller.Mine.PitchingBall;
        // Attaches an effect as a pitch does. Preparing the ball for the next pitch must then
        // empty the effect root, or effects would pile up from pitch to pitch.
        scene.Controller.Stage.ShowPitchEffect("Eff_Ball_Glow", ball.EffectRoot, ball.Owner);
        Assert.Single(ball.EffectRoot.Children);
        ball.InitBall(true);
        Assert.Empty(ball.EffectRoot.Children);
    }

    /// <summary>Checks that the game ignores unknown types of rewards, which a friend's newer servers can send.</summary>
    static void CheckUnknownRewardIsIgnored(MatchSceneBuilder scene)
    {
        var run = scene.Controller.Challenge;
        scene.Controller.ChangeIngameState(IngameState.HitterView);
        run.PlaceObject(new() { ObjectType = ChallengeObjectType.Scoreboard, RewardType = RewardType.End });
        // The reward type is one that the game can't grant. The score that comes with the hit must
        // still be applied, so handling the reward may neither throw nor end the method early.
        run.OnObjectHit(ChallengeObjectType.Scoreboard, RewardType.End, amount: 1, score: 500);
        Assert.Equal(500, Match.MyInfo.Score);
    }

    static void CheckOpponentSkillBadges(MatchSceneBuilder scene)
    {
        var (stage, victim) = (scene.Controller.Stage, scene.Controller.Mine.Hitter);
        foreach (var (effect, badge) in ((SkillGraphicEffect, string)[])
            [
                (SkillGraphicEffect.Eff_Glue, "Sk_Glue_S"), (SkillGraphicEffect.Eff_Chaos, "Sk_Chaos_S"),
                (SkillGraphicEffect.Eff_SteelBall, "Sk_SteelBall_S"), (SkillGraphicEffect.Eff_Stun, "Sk_Stun_S"),
            ])
        {
            stage.ShowSkillEffect((int)effect, victim);
            Assert.True(IsSeen(badge), badge);
            Assert.NotNull(App.Current.Assets.FindSprite(badge));
            // Clears the effect before the next one is shown, so that each badge is tested alone.
            stage.ClearSkillEffects(victim, wholeMatch: true);
            Assert.False(IsSeen(badge), badge);
        }

        // A badge can be an object with the name of the sprite or a SkillBadge component that
        // refers to it, so both forms are searched.
        bool IsSeen(string name) => scene.Effects.Owner.GetAllInChildren<SceneObject>().Any(
            child => child.IsActiveInTree && (child.Name == name || child.Get<SkillBadge>()?.Badge == name));
    }

    static void CheckSkillBadgePositions(MatchSceneBuilder scene)
    {
        var (stage, batter) = (scene.Controller.Stage, scene.Controller.Mine.Hitter);
        stage.ShowSkillEffect((int)SkillGraphicEffect.Eff_FriendlyPitcher, batter);
        stage.ShowSkillEffect((int)SkillGraphicEffect.Eff_HotZone, batter);
        Assert.All(SkillBadges(scene), static badge => Assert.NotNull(App.Current.Assets.FindSprite(badge.Badge)));
        Assert.Equal(2, SkillBadges(scene).Length);
        // With wholeMatch set to false, only one of the two badges is removed. The one that
        // remains must be near the pitcher, not at the batter.
        stage.ClearSkillEffects(batter, wholeMatch: false);
        var badge = Assert.Single(SkillBadges(scene));
        Assert.InRange(Vector3.Distance(badge.Owner.Position, scene.Controller.Mine.Pitcher.Owner.Position), 0.5f, 2.5f);
        stage.ClearSkillEffects(batter, wholeMatch: true);
        // An effect of None must be accepted without showing a badge.
        stage.ShowSkillEffect((int)SkillGraphicEffect.None, batter);
        Assert.Empty(SkillBadges(scene));
        // Starts with the opposite hand and ends with the original one, so the batter is unchanged
        // for the checks that follow.
        foreach (var isRightHanded in new[] { !batter.RightHand, batter.RightHand })
        {
            batter.InitHand(isRightHanded);
            stage.ShowSkillEffect((int)SkillGraphicEffect.Eff_HotZone, batter);
            // The badge of this effect has a positive X for a right-handed batter and must change
            // sides with the hand.
            Assert.Equal(isRightHanded, Assert.Single(SkillBadges(scene)).Owner.Position.X > 0);
            stage.ClearSkillEffects(batter, wholeMatch: true);
        }
    }

    /// <summary>Checks that skill effects are mirrored for a left-handed batter, but keep their distance and height.</summary>
    static void CheckSkillEffectsAreMirrored(MatchSceneBuilder scene)
    {
        var (stage, batter) = (scene.Controller.Stage, scene.Controller.Mine.Hitter);
        var isRightHanded = batter.RightHand;
        foreach (var skill in SkillEffects())
        {
            // The opposite hand comes first, so that the batter has the original hand again after
            // both calls.
            var (one, other) = (PartsFor(!isRightHanded), PartsFor(isRightHanded));
            // Zip ignores surplus elements, so a part that is missing for one hand would go
            // unnoticed without this comparison.
            Assert.Equal(other.Length, one.Length);
            Assert.All(one.Zip(other), pair => Assert.True(
                Vector3.Distance(pair.First.Place, pair.Second.Place) < 0.01f,
                $"{(SkillGraphicEffect)skill} isn't mirrored: {pair.First.Name} is at {pair.First.Place}, {pair.Second.Place}"));

            (string Name, Vector3 Place)[] PartsFor(bool isRightHanded)
            {
                batter.InitHand(isRightHanded);
                batter.SetInGamePosition();
                // ToArray is necessary because Shown is evaluated lazily. Otherwise, the list
                // would be read after the new effect appears, and Except would remove that effect
                // too.
                var others = Shown().ToArray();
                stage.ShowSkillEffect(skill, batter);
                // Keeps only the effects that this call added. The sign of X is dropped, so parts
                // at 0.7 and -0.7 count as mirrored, while a difference in height or depth remains
                // visible.
                var parts = Shown().Except(others).SelectMany(static effect => effect.Owner.GetAllInChildren<SceneObject>())
                    .Select(static part => (part.Name, part.Position with { X = MathF.Abs(part.Position.X) })).ToArray();
                stage.ClearSkillEffects(batter, wholeMatch: true);
                return parts;
            }
        }

        static IEnumerable<VFXObject> Shown() =>
            App.Current.Scenes.Roots.SelectMany(static root => root.GetAllInChildren<VFXObject>())
            .Where(static effect => effect.Owner.IsActiveInTree);
    }

    static void CheckSkillBadgesDoNotOverlap(MatchSceneBuilder scene)
    {
        var (stage, batter) = (scene.Controller.Stage, scene.Controller.Mine.Hitter);
        var skills = SkillEffects();
        foreach (var first in skills)
        {
            // Tests each pair in both orders, because the place of a badge may depend on which one
            // was there first. Three effects would give six runs.
            foreach (var second in skills.Where(other => other != first))
            {
                stage.ShowSkillEffect(first, batter);
                stage.ShowSkillEffect(second, batter);
                // Applies only if both effects show a badge. Other pairs have nothing that could
                // overlap.
                if (SkillBadges(scene) is [var one, var other])
                {
                    Assert.NotEqual(one.Start, other.Start);
                    Assert.NotEqual(one.Owner.Position, other.Owner.Position);
                    // Badges in different rows don't get in each other's way, so each must stand
                    // exactly at the place of its row.
                    if (one.Row != other.Row)
                        Assert.Equal((one.Row.Place, other.Row.Place), (one.Owner.Position, other.Owner.Position));
                }
                stage.ClearSkillEffects(batter, wholeMatch: true);
                Assert.Empty(SkillBadges(scene));
            }
        }
    }

    /// <summary>Checks that skill effects and the balls of opponents are hidden during a cutscene.</summary>
    static void CheckCutSceneShowsOnlyBatter(MatchSceneBuilder scene)
    {
        var (stage, zone, camera) =
            ((MatchPresentation)scene.Controller.Stage, scene.Controller.StrikeZone, App.Current.Cameras.Main!);
        // Each of these states adds one visual to the strike zone, which gives the two marks
        // expected below.
        zone.Glue = zone.Ice = true;
        var marks = zone.Owner.GetAllInChildren<Visual>().ToArray();
        Assert.Equal(2, marks.Length);
        var (isOver, choice) = (false, App.Current.Scenes.Get<UIBallItem>()!.ItemBtn);
        // Confirms that the item button receives touches before the film. Without this, the check
        // during the film would prove nothing.
        Assert.Equal(choice, App.Current.PointerEvents.FindUnder(choice.ScreenPosition));
        stage.PlayCutScene(CutSceneType.SlowL, scene.Controller.Mine.Hitter, () => isOver = true);
        var ball = scene.Controller.HittingBallMgr.SetBall(new() { BMy = true, AngX = 90, AngY = 35, V = 50 });
        // Following a ball normally changes what the camera shows. During the film, this request
        // must not bring back the marks or the opponents' balls.
        stage.CameraSet(CameraAngletype.HittingBall, ball, isLiner: false);
        Assert.DoesNotContain(marks, static mark => mark.IsVisible);
        Assert.False(camera.CanSee(LayerNumber.OpponentBall(0)));
        App.Current.Run(seconds: 0.3f);
        // During the film, a touch at the same place must reach the batting area instead of the
        // button.
        Assert.Equal(scene.Controller.Operation.TouchDrag, App.Current.PointerEvents.FindUnder(choice.ScreenPosition));
        Assert.True(App.Current.RunUntil(() => isOver, atMost: 5));
        var eye = camera.Owner.Position;
        // A tiny step shows whether the camera jumps when it is handed back after the film. In 1
        // ms, it may move at most 0.5 m.
        App.Current.Step(0.001f);
        Assert.InRange(Vector3.Distance(eye, camera.Owner.Position), 0, 0.5f);
        Assert.All(marks, static mark => Assert.True(mark.IsVisible));
        Assert.Equal(stage.IsFollowingBall, camera.CanSee(LayerNumber.OpponentBall(0)));
        // Removes the marks again, so that later checks find a plain strike zone.
        zone.Glue = zone.Ice = false;
    }

    /// <summary>Checks that spectators behind the pitcher only appear or disappear when the camera view changes.</summary>
    static void CheckSpectatorsChangeDuringCut(MatchSceneBuilder scene)
    {
        // A movement of more than 2 m within one frame counts as a cut to another view.
        const float cut = 2;
        var (stage, eye) = ((MatchPresentation)scene.Controller.Stage, App.Current.Cameras.Main!.Owner);
        foreach (var type in (ReadOnlySpan<CutSceneType>)[CutSceneType.Return, CutSceneType.PredictedLeft, CutSceneType.SlowC])
        {
            var (changes, isOver) = (0, false);
            var (place, areThere) = (eye.Position, stage.Park.WallSpectators.AreVisible);
            // The spectators must be hidden at the start, because the two expected changes are
            // appearing and vanishing again.
            Assert.False(areThere);
            stage.PlayCutScene(type, scene.Controller.Mine.Hitter, () => isOver = true);
            for (var time = 0f; time < 5 && !(isOver && changes == 2); time += TestGame.Frame)
            {
                App.Current.Step(TestGame.Frame);
                if (stage.Park.WallSpectators.AreVisible != areThere)
                {
                    changes++;
                    // The positions before and after the step are compared, so the change has to
                    // happen in the same frame as the cut, not one frame earlier or later.
                    Assert.True(Vector3.Distance(place, eye.Position) > cut, $"{type}: the spectators appear or vanish in view.");
                }
                (place, areThere) = (eye.Position, stage.Park.WallSpectators.AreVisible);
            }
            Assert.True(isOver && changes == 2);
        }
    }

    /// <summary>
    /// Several skills can share an effect, and some have none. Only positive, distinct numbers are
    /// kept, so each effect is tested once.
    /// </summary>
    static List<int> SkillEffects() => [.. Tables.SkillBasicTable.Container.Values
        .Select(static skill => skill.SkillGraphicEffectEnumId).Where(static effect => effect > 0).Distinct()];

    static SkillBadge[] SkillBadges(MatchSceneBuilder scene) =>
        [.. scene.Effects.Owner.GetAllInChildren<SkillBadge>().Where(static badge => badge.Owner.IsActiveInTree)];

    static void CheckLandmarkBreaksAndReturns(SceneObject park)
    {
        var wheel = park.Find("Wheel")!;
        var wheels = park.Get<Park>()!.Description.Moving.First(static part => part.Mesh == "Wheel");
        var centre = ParkData.ToVector(wheels.Centre!);
        // Calls the handler of the landmark's target directly, so that no ball has to be aimed at
        // it.
        park.Find("LandmarkTarget")!.Get<HittingCollider>()!.HitCallback!(true);
        App.Current.Run(seconds: 1);
        Assert.True(Away() > 5);
        // Together with the first second, this makes 10 s after the hit. By then, the wheel must
        // be visible and back in its place.
        App.Current.Run(seconds: 9);
        Assert.True(wheel.IsActiveInTree && Away() < 5);

        // Measures how far the centre of the wheel has moved. Turning around this centre doesn't
        // change the result, so only the break does.
        float Away() => Vector3.Distance(wheel.ToWorld(centre), centre);
    }

    static void CheckEachHomeRunIsCheeredOnce(MatchSceneBuilder scene)
    {
        var balls = new HittingBall[2];
        for (var i = 0; i < balls.Length; i++)
        {
            balls[i] = scene.Controller.HittingBallMgr.SetBall(
                new() { BMy = true, AngX = 118, AngY = 35, V = 50, StPos = new(0, 0.8f, 0.5f) });
            // Separates the two identical home runs by 0.3 s, so the second is batted while the
            // first is still in the air.
            App.Current.Run(seconds: 0.3f);
        }
        const float nearby = 5;
        // Finds the spectators near the point where the first ball crosses the fence. Both balls
        // take the same path, so their effects appear at the same place.
        var people = SpectatorSeating.GetCheeringSpectators(
            balls[0].Data.Position[balls[0].Data.FenceOverFrame], scene.Controller.BallPark);
        Assert.True(App.Current.RunUntil(() => Cheers() == 2, atMost: 10));
        // Waits a little longer after the second effect, so that a repeated cheer for either ball
        // would be counted as a third.
        App.Current.Run(seconds: 0.5f);
        Assert.Equal(2, Cheers());

        int Cheers() => scene.Effects.Owner.GetAllInChildren<VFXObject>().Count(
            effect => effect.Owner.IsActiveInTree && Common.DistanceXZ(effect.Owner.Position, people) < nearby);
    }

    /// <summary>Checks that the camera shows sunlit stands in the randomly chosen views of a home run.</summary>
    static void CheckHomeRunViewsShowSunlitStands(MatchSceneBuilder scene)
    {
        const int draws = 12;
        var stage = (MatchPresentation)scene.Controller.Stage;
        var ball = scene.Controller.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = 118, AngY = 35, V = 50, StPos = new(0, 0.8f, 0.5f) });
        for (var i = 0; i < draws; i++)
        {
            // Each call can choose another view for the same home run, so repeating it covers
            // several of them. The time between the calls lets the camera and its light settle.
            stage.CameraSet(CameraAngletype.HittingBall, ball, isLiner: false);
            App.Current.Run(seconds: 0.6f);
            Assert.True(stage.InGameCamera.Camera.Light.Direction.Z < 0, $"{stage.InGameCamera.Angle}");
        }
    }

    static void CheckCameraShakeEndsWithNextView(MatchSceneBuilder scene)
    {
        var camera = ((MatchPresentation)scene.Controller.Stage).InGameCamera;
        camera.CutTo(CameraAngletype.Hitter);
        var place = camera.Owner.Position;
        camera.StartShake();
        App.Current.Run(seconds: 0.5f);
        // After half a second, the camera must still shake, but by no more than 10 cm.
        Assert.InRange(Vector3.Distance(place, camera.Owner.Position), 0.001f, 0.1f);
        // Switches to another view and back while the shake is running. The camera must then rest
        // at exactly the same place, so neither the shake nor its last offset may survive the
        // change.
        camera.CameraSet(CameraAngletype.Team, ball: null, isLiner: false);
        camera.CutTo(CameraAngletype.Hitter);
        App.Current.Run(seconds: 0.5f);
        Assert.Equal(place, camera.Owner.Position);
    }

    /// <summary>Checks that a ball stays visible after it has hit the scoreboard, unless it is a home run.</summary>
    static void CheckBallVisibilityAfterBounce(MatchSceneBuilder scene, float speed, bool isSeen)
    {
        var ball = scene.Controller.HittingBallMgr.SetBall(
            new() { BMy = true, AngX = 118, AngY = 35, V = speed, StPos = new(0, 0.8f, 0.5f) });
        // A home run is stopped when it crosses the fence, and the weaker hit after 40 frames. The
        // next line confirms that the two speeds really give these two kinds of hit.
        Assert.True(App.Current.RunUntil(() => ball.Data.Frame >= (isSeen ? 40 : ball.Data.FenceOverFrame), atMost: 10));
        Assert.Equal(!isSeen, ball.Data.IsHomeRun);
        // The ball is drawn enlarged in flight, so its scale shows below whether it was shrunk
        // after the collision.
        Assert.True(ball.BallObj.LocalScale.X > 1);
        ball.HittingCollision();
        for (var time = 0f; time < 0.3f; time += TestGame.Frame)
        {
            // Requests the view again in each frame, because choosing a camera view must not
            // restore the size of a ball that has disappeared.
            scene.Controller.Stage.CameraSet(CameraAngletype.HittingBall, ball, isLiner: false);
            App.Current.Step(TestGame.Frame);
        }
        Assert.Equal(isSeen, ball.BallObj.LocalScale.X > 0.5f);
    }
}
