using System.Numerics;
using Engine;

public sealed class CutScenePlayer : Component, IAnimationEventHandler
{
    public const string Batter = "Hitter";
    public const string Ball = "Ball";
    public const string Pitcher = "Pitcher";
    public const string Finish = "CutSceneFinish";
    public const string Sound = "SoundPlay";
    public const string Flash = "Flash";
    public const string BallContact = "Met";
    public const string Photos = "Photos";
    public const string BehindBatter = "BehindBatter";

    const float DisplayFadeTime = 0.15f;

    /// <summary>The flash of a hit appears this far behind the ball, in metres, on the side away from the camera.</summary>
    const float BehindBat = 0.4f;

    /// <summary>Offset from the batter to effects that appear behind the batter, as seen from the field.</summary>
    static readonly Vector3 behindBatter = new(0, 0.8f, -1.6f);

    static readonly int swing = AnimationStateHash.GetHash(CutSceneScripts.Swing);

    readonly Dictionary<CutSceneType, TimelineScript> scripts = [];
    CutSceneType playing;
    Hitter? hitter;
    Action? ended;

    public required InGameController Controller { get; init; }
    public required Timeline Timeline { get; init; }
    public required InGameCamera InGameCamera { get; init; }
    public required InGameEffects Effects { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required Park Park { get; init; }

    public required BallMaterial CutSceneBall { get; init; }

    public bool IsPlaying => Timeline.IsPlaying;

    /// <summary>Whether a cutscene is playing that shows a hit, or whose camera hasn't returned to the plate yet.</summary>
    public bool IsAwayFromPlate => IsPlaying && (ShowsHit || Timeline.Time < Timeline.Script!.Camera[^1].Start);

    bool ShowsHit => playing > CutSceneType.PredictedRight;

    /// <summary>Whether the cutscene is one of those at the start of a match.</summary>
    bool OpensMatch => playing <= CutSceneType.Return;

    /// <summary>Creates the script of a cutscene for the batter of this match.</summary>
    public void Prepare(CutSceneType type, bool rightHanded) =>
        scripts[type] = CutSceneScripts.Write(type, rightHanded, Park.Description);

    public void Play(CutSceneType type, Hitter batter, Action end)
    {
        End();
        (playing, hitter, ended) = (type, batter, end);
        if (!scripts.ContainsKey(type))
            Prepare(type, batter.RightHand);
        InGameCamera.IsUsedByCutScene = true;
        ShowDisplay(false);
        CharacterManager.Instance.CharacterLight(true);
        if (ShowsHit)
        {
            var pitch = Controller.Mine.PitchingBall.Pitch;
            CutSceneBall.SetBallType(pitch.Material, pitch.BallItemId);
            ShowOwnBalls(false);
        }
        CutSceneBall.Owner.Show();
        Timeline.Script = scripts[type];
        Timeline.Camera = InGameCamera.Camera;
        Timeline.Bind(Batter, batter.Owner);
        Timeline.Bind(Ball, CutSceneBall.Owner);
        Timeline.Bind(Pitcher, Controller.Mine.Pitcher.Owner);
        Timeline.Play();
    }

    public void End()
    {
        if (IsPlaying)
            CutSceneFinish();
    }

    void IAnimationEventHandler.OnClipEvent(AnimationEvent clipEvent)
    {
        switch (clipEvent.Call)
        {
            case Finish:
                CutSceneFinish();
                break;
            case Sound:
                Sounds.PlayFXSound(Enum.Parse<SoundType>(clipEvent.Text));
                break;
            case Flash:
                var hitAt = CutSceneBall.Owner.Position;
                Effects.Show(clipEvent.Text, hitAt + (Vector3.Normalize(hitAt - InGameCamera.Camera.Owner.Position) * BehindBat));
                break;
            case BallContact:
                CutSceneBall.Owner.Get<MotionTrail>()?.Clear(); // the trail of the pitched ball would cover the bat
                break;
            case BehindBatter:
                Effects.Show(clipEvent.Text, hitter!.Owner.Position + behindBatter);
                break;
            case Photos:
                Effects.Show(clipEvent.Text, CutSceneScripts.Photographers);
                break;
        }
    }

    /// <summary>Ends a cutscene when the player taps the screen, unless the cutscene shows a hit.</summary>
    protected override void OnFrame()
    {
        if (!ShowsHit && App.Input.HasTouchEnded)
            End();
    }

    void CutSceneFinish()
    {
        Timeline.Stop();
        CutSceneBall.Owner.Hide();
        ShowOwnBalls(true);
        CharacterManager.Instance.CharacterLight(false);
        hitter!.Anim.Speed = 1;
        hitter.SetInGamePosition();
        Controller.Mine.Pitcher.Owner.Position = global::Pitcher.MoundPosition;
        if (ShowsHit)
        {
            hitter.PlayReportedSwing(swing);
        }
        else
        {
            hitter.ChangeState(HitterState.Stand_01);
            InGameCamera.CutTo(CameraAngletype.Hitter);
        }
        InGameCamera.IsUsedByCutScene = false;
        ShowDisplay(true);
        var end = ended;
        ended = null;
        end?.Invoke();
    }

    /// <summary>Shows or hides the player's batted balls. Cutscenes show a separate ball.</summary>
    void ShowOwnBalls(bool show)
    {
        foreach (var ball in Controller.HittingBallMgr.HittingBalls)
        {
            ball.BallObj.SetActive(show || !ball.IsMine);
            ball.Shadow.SetActive(show || !ball.IsMine);
        }
    }

    void ShowDisplay(bool show)
    {
        if (Controller.UiInGame is not UIInGame { Owner: Widget display } hud)
            return;
        hud.OnCutScene(!show);
        var from = !show && OpensMatch ? 0 : display.Alpha;
        display.Animate(
            DisplayFadeTime, share => display.Alpha = Controller.Marks.Alpha = float.Lerp(from, show ? 1 : 0, share));
    }
}
