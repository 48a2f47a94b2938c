using Engine;

/// <summary>Builds the objects that the match logic needs. The ballpark, the figures and the HUD are built separately.</summary>
public static class MatchLogicFactory
{
    const int HittingBalls = 12;
    const int PanelDepth = -10;

    /// <summary>Total width of the touch areas in screen units. This is enough for any window.</summary>
    const float ScreenWidth = 4000;

    [Template("InGame/Play")]
    public static SceneObject Build()
    {
        var root = new SceneObject("Play");
        var screen = new Panel("PlayScreen", depth: PanelDepth);
        var marks = screen.Group("Marks");
        root.Attach(new InGameController
        {
            Screen = screen,
            Marks = marks,
            StrikeZone = StrikeZone(root),
            HitCursor = HitCursor(marks),
            Operation = Operation(screen, marks),
            HittingBallMgr = root.AddChild(new SceneObject("HittingBalls")).Attach(new HittingBallManager
            {
                HittingBalls = [.. Enumerable.Range(0, HittingBalls).Select(_ => HittingBall(root))],
            }),
            ZoneMgr = root.Attach(new ZoneManager()),
            BallScore = root.Attach(new NewBallScore()),
            Booster = root.Attach(new Booster()),
            HitFeedback = root.Attach(new HitRatingDisplay()),
            Challenge = root.Attach(new ChallengeMatch { Clock = root.Attach(new ChallengeTimer()) }),
            Ending = root.Attach(new MatchEndSequence()),
        });
        root.AddChild(SkillObjectFactory.Build());
        return root;
    }

    /// <summary>Builds the ball that is pitched to one player.</summary>
    [Template("3DUI/Prefabs/PitchingBall")]
    public static SceneObject PitchingBall()
    {
        var root = new SceneObject("PitchingBall");
        var shown = root.AddChild(new SceneObject("Shown"));
        var ball = shown.AddChild(new SceneObject("Ball"));
        root.Attach(new PitchingBallControl
        {
            BallParent = ball,
            Material = ball.AddChild(new SceneObject("Material")).Attach(new BallMaterial()),
            BallShadow = root.AddChild(new SceneObject("Shadow")),
            TailObject = shown.AddChild(new SceneObject("Tail")),
            EffectRoot = shown.AddChild(new SceneObject("Effects")),
            Smoothing = root.Attach(new PhysicsInterpolation { Shown = shown }),
        });
        return root;
    }

    static StrikeZone StrikeZone(SceneObject root)
    {
        var zone = root.AddChild(new SceneObject("StrikeZone"));
        return zone.Attach(new StrikeZone
        {
            GlueMark = zone.AddChild(new SceneObject("Glue")).Attach(SkillEffectLayout.CreateZonePicture("honey_frame")).Owner,
            IceMark = zone.AddChild(new SceneObject("Ice")).Attach(SkillEffectLayout.CreateZonePicture("frost_frame")).Owner,
        });
    }

    static HittingBall HittingBall(SceneObject root)
    {
        var ball = root.AddChild(new SceneObject("HittingBall"));
        var shown = ball.AddChild(new SceneObject("Shown"));
        return ball.Attach(new HittingBall
        {
            Material = shown.AddChild(new SceneObject("BallObj")).Attach(new BallMaterial()),
            // The shadow is created before the effects, so that dust is drawn over it.
            Shadow = ball.AddChild(new SceneObject("Shadow")).Attach(new BallGroundShadow()).Owner,
            Trail = shown.Attach(new MotionTrail { Seconds = 0.5f, Width = 0.12f, IgnoresPerspective = true }),
            Smoothing = ball.Attach(new PhysicsInterpolation { Shown = shown }),
            TriggerTarget = ball.Attach(new TriggerActivator()),
        });
    }

    static HitCursor HitCursor(Widget marks)
    {
        var cursor = marks.Group("HitCursor");
        var picture = cursor.Group("Picture");
        return cursor.Attach(new HitCursor
        {
            Circle = picture.Sprite("Circle", "hit_circle"),
            BigCircle = picture.Sprite("BigCircle", "hit_circle_big"),
            // Orange, because the bat's usual cream colour would be hard to see on the clay.
            Bat = picture.AddChild(new Image("Bat", "hit_bat") { Color = Palette.Tangerine }),
            CriticalBat = picture.Sprite("CriticalBat", "hit_bat_critical"),
            MissMark = marks.Sprite("Miss", "hit_miss"),
        });
    }

    static InGameOperation Operation(Panel screen, Widget marks)
    {
        var areas = screen.Group("Operation");
        return areas.Attach(new InGameOperation
        {
            TouchDrag = Area("TouchDrag", 0, ScreenWidth),
            VirtualStickLeft = Area("VirtualStick_Left", -ScreenWidth / 4, ScreenWidth / 2),
            VirtualStickRight = Area("VirtualStick_Right", ScreenWidth / 4, ScreenWidth / 2),
            GyroArea = Area("InGameGyro", 0, ScreenWidth, reach: InputState.OffScreen.Length()),
            Press = marks.Sprite("Press", "press_ring"),
        });

        Widget Area(string name, float x, float width, float reach = 0)
        {
            var area = areas.Group(name, x, 0, width, ScreenSpace.Height);
            area.Attach(new Touchable { Margin = reach });
            return area;
        }
    }
}
