using System.Numerics;
using Engine;

/// <summary>Creates the scripts of the cutscenes. For left-handed batters, the scripts are mirrored.</summary>
public static class CutSceneScripts
{
    /// <summary>Time in the swing clips at which the bat meets the ball, in seconds.</summary>
    const float Contact = 0.083f;

    public const string Swing = "Swing_Center_Mid";

    /// <summary>Duration of a frame, in seconds.</summary>
    const float Frame = 1 / 60f;

    /// <summary>The position where the bat meets the ball.</summary>
    static readonly Vector3 meeting = new(0, 0.8f, 0.18f);

    static readonly Vector3 stance = new(-1.1f, 0, 0);

    const string FocusEffect = "Eff_Focus", HitEffect = "Eff_HitNear", PhotosEffect = "Eff_Photos", PoseEffect = "Eff_Pose";

    /// <summary>The names of all effects in cutscenes, which are created before the match.</summary>
    public static readonly string[] Effects = [FocusEffect, HitEffect, PhotosEffect, PoseEffect];

    /// <summary>The position of the press photographers, among the spectators behind the plate.</summary>
    public static readonly Vector3 Photographers = new(0, 5, -17);

    // Directions in which the ball leaves the bat, for hits to left, centre and right field.
    static readonly Vector3 left = Vector3.Normalize(new(-0.42f, 0.42f, 1));
    static readonly Vector3 centre = Vector3.Normalize(new(0, 0.42f, 1));
    static readonly Vector3 right = Vector3.Normalize(new(0.42f, 0.42f, 1));

    public static TimelineScript Write(CutSceneType type, bool rightHanded, ParkData park)
    {
        var script = type switch
        {
            CutSceneType.Enter => Enter(Place("Landmark")),
            CutSceneType.Return => Return(),
            CutSceneType.PredictedLeft => Predicted(Place("AreaLeft")),
            CutSceneType.PredictedCenter => Predicted(Place("AreaCenter")),
            CutSceneType.PredictedRight => Predicted(Place("AreaRight")),
            CutSceneType.SlowL => Slow(rightHanded ? left : right),
            CutSceneType.SlowC => Slow(centre),
            CutSceneType.SlowR => Slow(rightHanded ? right : left),
            CutSceneType.ThreeL => Three(rightHanded ? left : right),
            CutSceneType.ThreeC => Three(centre),
            CutSceneType.ThreeR => Three(rightHanded ? right : left),
            CutSceneType.Press1 => Press(new(1.5f, 1, 2.7f)),
            CutSceneType.Press2 => Press(new(-2.6f, 0.6f, 2.9f)),
            _ => SlowFromBehind(),
        };
        return Light(FaceCamera(rightHanded ? script : Mirror(script)), park.Light);

        // Returns a position in the ballpark for a script. For left-handed batters, the script is mirrored later. That would move
        // the position to the wrong side, so the position is mirrored here, too.
        Vector3 Place(string name) => rightHanded ? park.GetPosition(name) : Mirror(park.GetPosition(name));
    }

    /// <summary>Shows the ballpark's landmark, the field and the batter. Then the camera returns to the plate.</summary>
    static TimelineScript Enter(Vector3 landmark)
    {
        const float batter = 0.9f;
        const float plate = 1.9f;
        return new(2.9f)
        {
            Acting =
            [
                new(0, CutScenePlayer.Batter, "Lobby_Provoke"), new(batter, CutScenePlayer.Batter, "Lobby_Provoke"),
                new(plate, CutScenePlayer.Batter, "Stand_01"),
            ],
            Moving = [Stance, HiddenBall],
            Camera =
            [
                new(0, new(-18, 11, 34), landmark + new Vector3(0, 4, 0), 11)
                {
                    To = new(-8, 15, 44),
                    LookAtEnd = landmark,
                    FieldOfViewEnd = 44,
                    Ease = Ease.CubicInOut,
                },
                new(batter, new(-2.7f, 0.7f, 3.9f), new(-1.1f, 0.86f, 0), 34)
                {
                    To = new(-1.95f, 0.8f, 3.3f),
                    Ease = Ease.QuadOut,
                },
                BackToPlate(plate),
            ],
            Events =
            [
                Play(0.05f, SoundType.Voice_InGame_AudienceStartScene),
                Play(batter, SoundType.Effect_InGame_CutSceneCamera),
                End(2.85f),
            ],
        };
    }

    /// <summary>Shows the cheering batter. Then the camera returns to the plate.</summary>
    static TimelineScript Return()
    {
        const float plate = 0.6f;
        return new(1.7f)
        {
            Acting = [new(0, CutScenePlayer.Batter, "Lobby_Victory_On"), new(plate, CutScenePlayer.Batter, "Stand_01")],
            Moving = [Stance, HiddenBall],
            Camera =
            [
                new(0, new(0.7f, 1.5f, 3.8f), new(-1.15f, 1, 0), 38) { To = new(0.1f, 1.3f, 3.3f), Ease = Ease.QuadOut },
                BackToPlate(plate),
            ],
            Events = [Play(0.05f, SoundType.Effect_InGame_CutSceneCamera), End(1.65f)],
        };
    }

    /// <summary>Shows the batter pointing at the part of the wall for the next home run. Then the camera flies there.</summary>
    static TimelineScript Predicted(Vector3 area)
    {
        const float flight = 1.25f;
        const float plate = 2.35f;
        const float armAside = 84; // angle in degrees between the batter's direction and the bat
        const float beside = 14, away = 0.42f;
        var side = MathF.Sign(area.X);
        // In left and right field, the camera aims at the wall beside the sign, where the points for the home run are displayed.
        // In centre field, the camera aims at the middle of the wall, because spectators sit above it.
        var (from, middle, width) = MathF.Abs(area.X) > beside
            ? ((area.X * away) + (side * 8), area.X + (side * 8), 17.6f)
            : (side * 6, 0, 15.2f);
        var unseen = Pitcher.MoundPosition - new Vector3(0, 10, 0); // under the lawn, so that the pitcher doesn't hide the wall
        return new(2.9f)
        {
            Acting = [new(0, CutScenePlayer.Batter, "Lobby_Announce"), new(plate, CutScenePlayer.Batter, "Stand_01")],
            Moving =
            [
                new(0, 0, CutScenePlayer.Batter, stance, stance, Towards(area) - new Vector3(0, armAside, 0)),
                new(plate, plate, CutScenePlayer.Batter, stance, stance, Still), HiddenBall,
                new(0, 0, CutScenePlayer.Pitcher, unseen, unseen),
                new(plate, plate, CutScenePlayer.Pitcher, Pitcher.MoundPosition, Pitcher.MoundPosition),
            ],
            Camera =
            [
                new(0, AroundBatter(-2.1f, 0.7f, -2.1f), AroundBatter(-0.69f, 0.92f, 0.83f), 42)
                {
                    To = AroundBatter(-1.95f, 0.7f, -1.95f),
                    Ease = Ease.QuadOut,
                },
                new(flight, AroundBatter(-1.95f, 0.7f, -1.95f), AroundBatter(-0.69f, 0.92f, 0.83f), 42)
                {
                    To = new(from, 8, area.Z * away),
                    LookAtEnd = new(middle, 8.4f, area.Z),
                    FieldOfViewEnd = width,
                    Ease = Ease.CubicInOut,
                },
                BackToPlate(plate),
            ],
            Events =
            [
                Play(0.05f, SoundType.Effect_InGame_CutSceneCamera), Play(flight, SoundType.Voice_InGame_AudiencePerfect),
                End(2.85f),
            ],
        };

        // Converts an offset from the batter into a position in the ballpark. The offset's z axis points from the batter to the
        // part of the wall where the home run should go.
        Vector3 AroundBatter(float x, float y, float z) => stance
            + Vector3.Transform(new(x, y, z), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(area.X, area.Z)));
    }

    /// <summary>Shows the batter's eyes, the contact in slow motion, and the ball flying towards the camera.</summary>
    static TimelineScript Slow(Vector3 course)
    {
        const float side = 0.5f;
        const float hit = 1;
        var cameraPlace = meeting + course * 5.4f + new Vector3(0.12f, -0.1f, 0);
        return Hit(hit, length: 1.75f, course, speed: 7.2f,
        [
            new(0, new(0.35f, 1, 2.1f), new(-0.95f, 1.34f, 0.1f), 30) { FieldOfViewEnd = 25, Ease = Ease.QuadOut },
            new(side, new(0.1f, 0.5f, 2.9f), meeting + new Vector3(-0.32f, 0.2f, 0), 35) { To = new(0.1f, 0.5f, 2.65f) },
            new(hit + 0.14f, cameraPlace, meeting + new Vector3(-0.25f, 0.1f, 0), 30),
        ], side);
    }

    /// <summary>Shows the batter's face, and then the hit in slow motion from behind the plate.</summary>
    static TimelineScript SlowFromBehind()
    {
        const float side = 0.5f;
        const float hit = 1;
        return Hit(hit, length: 1.75f, centre, speed: 10,
        [
            new(0, new(0.6f, 0.5f, 2.3f), new(-0.9f, 1.2f, 0.1f), 36) { To = new(0.4f, 0.6f, 2), Ease = Ease.QuadOut },
            new(side, new(0.75f, 1.5f, -1.9f), meeting + new Vector3(-0.15f, 0, 0.6f), 44) { FieldOfViewEnd = 38 },
            new(hit + 0.1f, new(0.75f, 1.5f, -1.9f), new(0, -0.1f, 0), 44)
            {
                To = new(0.5f, 1.3f, -2.6f),
                LookAtEnd = new(0, -1.2f, 0),
                Follow = CutScenePlayer.Ball,
            },
        ], side);
    }

    /// <summary>Shows the batter's feet, eyes and hands in turn, the hit, and then the flying ball.</summary>
    static TimelineScript Three(Vector3 course)
    {
        const float cut = 0.32f;
        const float hit = 3 * cut + 0.14f;
        return Hit(hit, length: 1.9f, course, speed: 11,
        [
            new(0, new(0.2f, 1.5f, 1.9f), new(-1.05f, 0.05f, 0.1f), 17) { To = new(0, 1.4f, 1.7f) },
            new(cut, new(-0.1f, 1.05f, 1.7f), new(-1, 1.36f, 0.05f), 28) { FieldOfViewEnd = 24 },
            new(2 * cut, new(0.9f, 1.9f, 1.6f), meeting + new Vector3(-0.4f, 0.1f, 0), 36) { FieldOfViewEnd = 30 },
            new(hit + 0.14f, new(1.5f, 2.3f, -3.4f), new(-0.3f, -0.5f, 0), 46)
            {
                To = new(1.3f, 2.1f, -2.9f),
                Follow = CutScenePlayer.Ball,
            },
        ], cut, 2 * cut);
    }

    /// <summary>Shows the hit, and then the batter's victory pose while press photographers take pictures.</summary>
    static TimelineScript Press(Vector3 eye)
    {
        const float hit = 0.45f;
        const float pose = 0.95f;
        const float close = 1.5f;
        var script = Hit(hit, length: 2.15f, centre, speed: 12,
        [
            new(0, new(0.45f, 0.6f, 3), meeting + new Vector3(-0.4f, 0.24f, 0), 40) { FieldOfViewEnd = 35 },
            new(pose, eye, new(-1.1f, 1.15f, 0), 38) { FieldOfViewEnd = 35, Ease = Ease.QuadOut },
            new(close, new(eye.X * 0.55f - 0.4f, 1.2f, eye.Z * 0.7f), new(-1.1f, 1.4f, 0), 38)
            {
                FieldOfViewEnd = 36,
                Ease = Ease.QuadOut,
            },
        ], pose, close);
        return script with
        {
            Acting = [.. script.Acting, new(pose, CutScenePlayer.Batter, "Lobby_Victory", Speed: 1.1f)],
            Moving = [.. script.Moving, new(pose, pose, CutScenePlayer.Batter, stance, stance, Towards(eye - stance) * 0.7f)],
            Events =
            [
                .. script.Events,
                new(pose, CutScenePlayer.Photos, PhotosEffect),
                new(close, CutScenePlayer.Photos, PhotosEffect),
                new(pose + 0.1f, CutScenePlayer.BehindBatter, PoseEffect),
            ],
        };
    }

    /// <summary>Creates a swing in slow motion that hits the ball.</summary>
    /// <param name="hit">The time of the contact, in seconds.</param>
    /// <param name="speed">The ball's speed after the hit, in metres per second.</param>
    /// <param name="cuts">The times at which the sound for a change of the camera is played.</param>
    static TimelineScript Hit(
        float hit, float length, Vector3 course, float speed, CutSceneCameraCue[] camera, params ReadOnlySpan<float> cuts)
    {
        const float pitch = 0.5f, focus = 0.75f;
        const float hold = 0.07f; // seconds for which the bat and the ball freeze, so that the hit looks more powerful
        var off = hit + hold;
        // After the contact, the ball starts in front of the bat, because the bat would otherwise hide half of the ball.
        var leaving = meeting + new Vector3(0, 0.04f, 0.06f);
        // Before the pitch, the ball waits behind the cameras. From there, it would need this many seconds to reach the bat.
        const float unseen = 4;
        // The offset from the bat to a ball that would reach the bat in one second. The ball comes from the side opposite the
        // batter, so that it doesn't hide the batter.
        var offset = new Vector3(2.4f, 0.3f, 7.5f);
        var pitched = MathF.Max(0, hit - pitch); // if the pitch started earlier, the ball would hide the batter's eyes
        return new(length)
        {
            Acting =
            [
                new(0, CutScenePlayer.Batter, Swing, Speed: Contact / hit), new(hit, CutScenePlayer.Batter, "", Speed: 0.02f),
                new(off, CutScenePlayer.Batter, "", Speed: 0.45f),
            ],
            Moving =
            [
                Stance,
                new(0, 0, CutScenePlayer.Ball, meeting + (offset * unseen), meeting + (offset * unseen)),
                new(pitched, hit, CutScenePlayer.Ball, meeting + offset * (hit - pitched), meeting),
                new(hit, off, CutScenePlayer.Ball, leaving, leaving),
                new(off, length, CutScenePlayer.Ball, leaving, leaving + course * speed * (length - off)),
            ],
            Camera = camera,
            Events =
            [
                .. cuts.ToArray().Select(cut => Play(cut, SoundType.Effect_InGame_CutSceneCamera)),
                Play(hit, SoundType.Effect_SwingCRITICAL),
                new(MathF.Max(0, hit - focus), CutScenePlayer.BehindBatter, FocusEffect),
                new(hit - Frame, CutScenePlayer.Flash, HitEffect),
                new(hit, CutScenePlayer.BallContact),
                End(length - 0.03f),
            ],
        };
    }

    /// <summary>Moves the camera to its position for batting, so that the picture doesn't jump at the end.</summary>
    static CutSceneCameraCue BackToPlate(float start) => new(start, new(2.2f, 3.2f, -8.5f), new(0, 1, 6), 44)
    {
        To = BattingCamera.CameraPosition,
        LookAtEnd = BattingCamera.Target,
        FieldOfViewEnd = BattingCamera.FieldOfView,
        Ease = Ease.CubicOut,
    };

    /// <summary>A rotation of almost 0. Exactly 0 would mean that the batter keeps the last rotation.</summary>
    static Vector3 Still => new(0, 0.01f, 0);

    static CutSceneMovementCue Stance => new(0, 0, CutScenePlayer.Batter, stance, stance, Still);

    static CutSceneMovementCue HiddenBall => new(0, 0, CutScenePlayer.Ball, new(0, -10, 0), new(0, -10, 0));

    static AnimationEvent Play(float time, SoundType sound) => new(time, CutScenePlayer.Sound, sound.ToString());

    static AnimationEvent End(float time) => new(time, CutScenePlayer.Finish);

    static Vector3 Towards(Vector3 area) => new(0, MathF.Atan2(area.X, area.Z) * AngleMath.ToDegrees + 0.01f, 0);

    /// <summary>Makes a posing batter look at the camera. A swinging batter watches the ball.</summary>
    static TimelineScript FaceCamera(TimelineScript script) => script with
    {
        Acting =
        [
            .. script.Acting.Select(static cue => cue with
            {
                FacingBone = cue.State.StartsWith("Lobby_", StringComparison.Ordinal) ? "head" : null,
            }),
        ],
    };

    /// <summary>Adds the ballpark's light to each shot. In most shots, the light depends on the camera's direction.</summary>
    static TimelineScript Light(TimelineScript script, ParkLighting park) => script with
    {
        Camera =
        [
            .. script.Camera.Select(cue => cue with
            {
                Light = cue.Follow is null ? park.GetLightFor(cue.LookAt - cue.From) : park.Light,
            }),
        ],
    };

    static TimelineScript Mirror(TimelineScript script) => script with
    {
        Moving =
        [
            .. script.Moving.Select(
                cue => cue with { From = Mirror(cue.From), To = Mirror(cue.To), Turn = new(0, -cue.Turn.Y, 0) }),
        ],
        Camera =
        [
            .. script.Camera.Select(cue => cue with
            {
                From = Mirror(cue.From),
                LookAt = Mirror(cue.LookAt),
                To = cue.To is { } to ? Mirror(to) : null,
                LookAtEnd = cue.LookAtEnd is { } end ? Mirror(end) : null,
            }),
        ],
    };

    static Vector3 Mirror(Vector3 place) => place with { X = -place.X };
}
