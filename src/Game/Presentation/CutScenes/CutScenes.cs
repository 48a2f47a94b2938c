using System.Numerics;
using Engine;

/// <summary>
/// Writes the films: one script a kind, with the batter's side and the park's places as parameters.
/// Places are given for a right-handed batter and mirrored for a left-handed one.
/// </summary>
static class CutScenes
{
    const float Contact = 0.083f;

    /// <summary>Where bat and ball meet.</summary>
    static readonly Vector3 meeting = new(0, 0.85f, 0.45f);

    static readonly Vector3 stance = new(-1.1f, 0, 0);

    public static TimelineScript Write(CutSceneType type, bool rightHanded, ParkDescription park)
    {
        var script = type switch
        {
            CutSceneType.Enter => Enter(park),
            CutSceneType.PredictedLeft => Predicted(park.Place("AreaLeft")),
            CutSceneType.PredictedCenter => Predicted(park.Place("AreaCenter")),
            CutSceneType.PredictedRight => Predicted(park.Place("AreaRight")),
            CutSceneType.SlowL => Slow(new(-42, 38, 90), fromFront: true),
            CutSceneType.SlowC => Slow(new(0, 40, 100), fromFront: true),
            CutSceneType.SlowR => Slow(new(42, 38, 90), fromFront: true),
            CutSceneType.ThreeL => Three(new(-42, 38, 90)),
            CutSceneType.ThreeC => Three(new(0, 40, 100)),
            CutSceneType.ThreeR => Three(new(42, 38, 90)),
            CutSceneType.Press1 => Press(new(1.6f, 1.1f, 2.6f)),
            CutSceneType.Press2 => Press(new(-0.2f, 0.45f, 3.2f)),
            _ => Slow(new(0, 40, 100), fromFront: false),
        };
        return rightHanded ? script : Mirror(script);
    }

    /// <summary>The park wakes up, the batter walks in and shows off, and the view comes down behind the plate.</summary>
    static TimelineScript Enter(ParkDescription park)
    {
        var landmark = park.Place("Landmark");
        return new(5.2f)
        {
            Acting =
            [
                new(0, CutScenePlayer.Batter, "Lobby_Idle"),
                new(1.7f, CutScenePlayer.Batter, "Lobby_Provoke"),
                new(3.9f, CutScenePlayer.Batter, "Stand_01", Fade: 0.2f),
            ],
            Moving = [new(0, 0, CutScenePlayer.Batter, stance, stance, new Vector3(0, 0.01f, 0)), HiddenBall],
            Camera =
            [
                new(0, new(-14, 5, 30), landmark, 40) { To = new(-9, 8, 36), LookAtEnd = landmark with { Y = landmark.Y + 4 }, Ease = Ease.SineInOut },
                new(1.7f, new(0.5f, 0.7f, 3.4f), new(-1.1f, 1.15f, 0), 34) { To = new(-0.2f, 0.9f, 2.7f), Ease = Ease.QuadOut },
                new(3.6f, new(5, 6, -13), new(0, 1, 12), 46)
                {
                    To = BattingView.Eye, LookAtEnd = BattingView.Target, FieldOfViewEnd = BattingView.FieldOfView, Ease = Ease.CubicInOut,
                },
            ],
            Events =
            [
                Play(0.05f, SoundType.Voice_InGame_AudienceStartScene),
                Play(1.7f, SoundType.Effect_InGame_CutSceneCamera),
                End(5.1f),
            ],
        };
    }

    /// <summary>The batter points the bat at the wall where the next ball shall go.</summary>
    static TimelineScript Predicted(Vector3 area) => new(2.9f)
    {
        Acting = [new(0, CutScenePlayer.Batter, "Lobby_Provoke"), new(2.5f, CutScenePlayer.Batter, "Stand_01", Fade: 0.2f)],
        Moving = [new(0, 0, CutScenePlayer.Batter, stance, stance, Towards(area)), HiddenBall],
        Camera =
        [
            new(0, new(0.4f, 1, 2.5f), new(-1.1f, 1.25f, 0), 36) { To = new(0.1f, 1.1f, 2), Ease = Ease.QuadOut },
            new(1.3f, new(-0.4f, 2.4f, -3.5f), area * 0.4f, 38) { To = area * 0.45f + new Vector3(0, 7, 0), LookAtEnd = area, Ease = Ease.CubicInOut },
        ],
        Events = [Play(0.05f, SoundType.UI_InGame_PredictedHR), Play(1.3f, SoundType.Voice_InGame_AudiencePerfect), End(2.8f)],
    };

    /// <summary>Bat meets ball in slow motion, then the ball is off.</summary>
    static TimelineScript Slow(Vector3 away, bool fromFront)
    {
        const float hit = 0.7f;
        const float speed = 0.14f;
        var eye = fromFront ? new Vector3(1.9f, 0.7f, 2) : new Vector3(0.9f, 1.5f, -2.6f);
        return new(2.3f)
        {
            Acting = [new(0, CutScenePlayer.Batter, "Swing_Center_Mid", Speed: speed), new(hit + 0.35f, CutScenePlayer.Batter, "Swing_Center_Mid", Speed: 0.8f)],
            Moving =
            [
                Stance,
                new(0, hit, CutScenePlayer.Ball, meeting + new Vector3(0.02f, 0.03f, 1.5f), meeting),
                new(hit, hit + 0.35f, CutScenePlayer.Ball, meeting, meeting + Vector3.Normalize(away) * 0.5f),
                new(hit + 0.35f, 2.3f, CutScenePlayer.Ball, meeting + Vector3.Normalize(away) * 0.5f, away),
            ],
            Camera =
            [
                new(0, eye, meeting, 34) { To = eye * 0.85f, FieldOfViewEnd = 26, Ease = Ease.QuadOut },
                new(hit + 0.35f, new(-0.6f, 0.5f, -2.4f), Vector3.Zero, 50) { To = new(-0.6f, 1.6f, -4.5f), Follow = CutScenePlayer.Ball, FieldOfViewEnd = 22 },
            ],
            Events =
            [
                Play(0.02f, SoundType.Effect_InGame_CutSceneCamera),
                Play(hit, SoundType.Effect_SwingCRITICAL),
                new(hit, CutScenePlayer.Flash, "Eff_HitGreat"),
                Play(hit + 0.4f, SoundType.Voice_InGame_AudienceCritical),
                End(2.25f),
            ],
        };
    }

    /// <summary>The same moment from three sides, each cut closer.</summary>
    static TimelineScript Three(Vector3 away)
    {
        const float cut = 0.38f;
        var hit = 3 * cut;
        return new(2.5f)
        {
            Acting =
            [
                new(0, CutScenePlayer.Batter, "Swing_Center_Hi", Speed: 0.06f),
                new(cut, CutScenePlayer.Batter, "Swing_Center_Hi", Speed: 0.1f),
                new(2 * cut, CutScenePlayer.Batter, "Swing_Center_Hi", Speed: Contact / cut),
                new(hit, CutScenePlayer.Batter, "Swing_Center_Hi", Speed: 0.9f),
            ],
            Moving =
            [
                Stance,
                new(0, hit, CutScenePlayer.Ball, meeting + new Vector3(0, 0.25f, 2.6f), meeting with { Y = 1.05f }),
                new(hit, 2.5f, CutScenePlayer.Ball, meeting with { Y = 1.05f }, away),
            ],
            Camera =
            [
                new(0, new(2.6f, 1.6f, 3.2f), new(-0.9f, 1.3f, 0), 30) { FieldOfViewEnd = 26 },
                new(cut, new(-2.9f, 0.5f, 1.5f), new(-1, 1.2f, 0), 32) { FieldOfViewEnd = 28 },
                new(2 * cut, new(0.3f, 2.6f, -1.9f), meeting, 36) { FieldOfViewEnd = 28 },
                new(hit, new(0.8f, 0.4f, -3), Vector3.Zero, 46) { To = new(0.8f, 1.4f, -5), Follow = CutScenePlayer.Ball, FieldOfViewEnd = 20 },
            ],
            Events =
            [
                Play(0.02f, SoundType.Effect_InGame_CutSceneCamera),
                Play(cut, SoundType.Effect_InGame_CutSceneCamera),
                Play(2 * cut, SoundType.Effect_InGame_CutSceneCamera),
                Play(hit, SoundType.Effect_SwingCRITICAL),
                new(hit, CutScenePlayer.Flash, "Eff_HitGreat"),
                Play(hit + 0.1f, SoundType.Voice_InGame_AudienceCritical),
                End(2.45f),
            ],
        };
    }

    /// <summary>Tomorrow's front page: the swing's finish, held for the cameras.</summary>
    static TimelineScript Press(Vector3 eye) => new(2.2f)
    {
        Acting = [new(0, CutScenePlayer.Batter, "Swing_Center_Mid", Speed: 0.55f), new(0.9f, CutScenePlayer.Batter, "Lobby_Victory", Fade: 0.1f, Speed: 0.6f)],
        Moving = [Stance, new(0, 0.15f, CutScenePlayer.Ball, meeting, meeting), new(0.15f, 1, CutScenePlayer.Ball, meeting, new(6, 16, 40))],
        Camera =
        [
            new(0, eye, new(-0.9f, 1.1f, 0), 34) { FieldOfViewEnd = 30 },
            new(0.9f, eye * 0.8f, new(-1.1f, 1.3f, 0), 30),
            new(1.3f, new(eye.X - 1.2f, eye.Y + 0.5f, eye.Z * 0.7f), new(-1.1f, 1.45f, 0), 28),
            new(1.7f, new(eye.X, eye.Y, eye.Z * 0.6f), new(-1.1f, 1.55f, 0), 24),
        ],
        Events =
        [
            Play(0.12f, SoundType.Effect_SwingCRITICAL),
            new(0.12f, CutScenePlayer.Flash, "Eff_HitGreat"),
            Play(0.9f, SoundType.Effect_InGame_CutSceneCamera),
            Play(1.3f, SoundType.Effect_InGame_CutSceneCamera),
            Play(1.7f, SoundType.Effect_InGame_CutSceneCamera),
            Play(1, SoundType.Voice_InGame_AudienceCritical),
            End(2.15f),
        ],
    };

    static MovingCue Stance => new(0, 0, CutScenePlayer.Batter, stance, stance, new Vector3(0, 0.01f, 0));

    static MovingCue HiddenBall => new(0, 0, CutScenePlayer.Ball, new(0, -10, 0), new(0, -10, 0));

    static ClipEvent Play(float time, SoundType sound) => new(time, CutScenePlayer.Sound, sound.ToString());

    static ClipEvent End(float time) => new(time, CutScenePlayer.Finish);

    static Vector3 Towards(Vector3 area) => new(0, MathF.Atan2(area.X, area.Z) * Angles.ToDegrees + 0.01f, 0);

    static TimelineScript Mirror(TimelineScript script) => script with
    {
        Moving = [.. script.Moving.Select(cue => cue with { From = Mirror(cue.From), To = Mirror(cue.To), Turn = new(0, -cue.Turn.Y, 0) })],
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
