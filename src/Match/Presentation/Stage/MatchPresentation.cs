using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The cameras, cutscenes, effects and sounds of a match.</summary>
public sealed class MatchPresentation : Component, IMatchPresentation
{
    const float PitchEffectPause = 0.4f;

    SkillEffectPlayer? skills;
    readonly List<(SceneObject Carrier, VFXObject Effect)> pitchEffects = [];
    VFXObject? predictedHomerun;

    public required InGameCamera InGameCamera { get; init; }
    public required InGameEffects Effects { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required CutScenePlayer CutScenePlayer { get; init; }
    public required Park Park { get; init; }
    public required BallPark Fence { get; init; }

    public bool IsFollowingBall => InGameCamera.IsAwayFromPlate;

    public bool IsViewChanging => InGameCamera.IsChanging;

    public void CameraSet(CameraAngletype angle, HittingBall? target, bool isLiner) =>
        InGameCamera.CameraSet(angle, target, isLiner);

    public void SetTargetNull() => InGameCamera.SetTargetNull();

    public void PlayCutScene(CutSceneType type, Hitter batter, Action end)
    {
        if (type == CutSceneType.Enter)
            AudioManager.Instance.PlayBGM("Sound/BGM/BGM_IngameCutScene", loop: false);
        else if (type == CutSceneType.Return)
            PlayBgm();
        CutScenePlayer.Play(type, batter, () =>
        {
            ShowSkills(true);
            end();
            if (type == CutSceneType.Enter)
                PlayBgm();
        });
        ShowSkills(false); // comes after Play, because Play may end another cutscene and thereby show the effects
    }

    public void EndCutScene() => CutScenePlayer.End();

    /// <summary>
    /// Shows or hides the effects of skills and the strike zone's marks, which could cover the bat in cutscenes.
    /// </summary>
    void ShowSkills(bool show)
    {
        Skills.SetVisible(show);
        CutScenePlayer.Controller.StrikeZone.ShowMarks(show);
    }

    public void CharacterLight(bool on) => CharacterManager.Instance.CharacterLight(on);

    public void ShowEffect(BallparkEffect effect, Vector3 position, int layer)
    {
        if (effect == BallparkEffect.None)
            return;
        if (layer == LayerNumber.Default && ShakeOf(effect) > 0 && CharacterManager.Instance.MyHitter?.Bat is { } bat)
            StartCoroutine(ShowHit(effect, bat));
        else if (effect == BallparkEffect.LandSmoke)
            ShowDust(position, layer);
        else
            Effects.Show(MatchEffectFactory.GetName(effect), position, layer);
    }

    /// <summary>Shows dust around a landing ball. The dust is smaller if the camera is close or zooms in.</summary>
    void ShowDust(Vector3 position, int layer)
    {
        const float wholeHeight = 32; // if the camera shows less than this height, in metres, the dust is smaller
        var offset = position - InGameCamera.Owner.Position;
        var turn = MathF.Atan2(offset.X, offset.Z) * AngleMath.ToDegrees;
        var size = MathF.Min(1, InGameCamera.Camera.GetMiddleHeightAt(offset.Length()) / wholeHeight);
        if (Effects.Show(MatchEffectFactory.GetName(BallparkEffect.LandSmoke), position, layer, turn, size) is { } dust)
            dust.Tint = Park.Description.Light.DustTint;
    }

    /// <summary>Shows a burst at the bat after a hit. It appears one frame later, when the bat reaches the ball.</summary>
    IEnumerator<Wait> ShowHit(BallparkEffect effect, SceneObject bat)
    {
        yield return Wait.Frame;
        Effects.Show(MatchEffectFactory.GetName(effect), BatterModelFactory.GetSweetSpot(bat));
        InGameCamera.Shake(ShakeOf(effect));
    }

    public void ShowPitchEffect(string template, SceneObject? carrier, SceneObject ball)
    {
        if (Effects.Show(template, ball.Position) is not { } effect)
            return;
        if (carrier is null)
        {
            effect.After(PitchEffectPause, effect.ReturnToPool);
            return;
        }
        Common.SetChildSetObject(effect.Owner, carrier);
        pitchEffects.Add((carrier, effect));
    }

    public void ClearPitchEffects(SceneObject carrier)
    {
        for (var i = pitchEffects.Count - 1; i >= 0; i--)
        {
            if (pitchEffects[i].Carrier != carrier)
                continue;
            pitchEffects[i].Effect.StopAndReturn();
            pitchEffects.RemoveAt(i);
        }
    }

    SkillEffectPlayer Skills => skills ??= new(Effects, Sounds);

    public void ShowSkillEffect(int effectId, Hitter batter) => Skills.Show((SkillGraphicEffect)effectId, batter);

    public void ClearSkillEffects(Hitter batter, bool wholeMatch) => Skills.Clear(batter, wholeMatch);

    public void ShowReward(RewardType reward, int amount, Vector3 position)
    {
        Effects.Show(MatchEffectFactory.GetName(BallparkEffect.SingleBoxHit), position);
        if (amount <= 0 || MatchEffectFactory.Of(reward) is not var (effect, sound))
            return;
        Effects.Show(effect, position);
        if (sound is { } rewardSound)
            Sounds.PlayFXSound(rewardSound);
    }

    public void ShowPredictedHomerun(PredictedHomerunArea area)
    {
        HidePredictedHomerun();
        predictedHomerun = Effects.Show("Eff_PredictedHomerun", Park.Description.GetPosition($"Area{area}"));
        predictedHomerun?.Owner.Get<HomeRunZoneMarker>()!.PlaceOnFence(Fence, area, PrizeInPoints);
        predictedHomerun?.Owner.Get<PredictedHomeRunSign>()!.PlaceBeforeFence(Fence, area, isNeeded: PrizeInPoints is not null);
    }

    public void HidePredictedHomerun()
    {
        predictedHomerun?.ReturnToPool();
        predictedHomerun = null;
    }

    public void PlayFirecracker(PredictedHomerunArea area) =>
        Effects.Show("Eff_Firecracker", Park.Description.GetPosition($"Firecracker{(int)area + 1}"));

    public void PlayFXSound(SoundType sound, float delay) => Sounds.PlayFXSound(sound, delay);

    public void PlaySound(BallparkSound sound) => Sounds.Play(sound);

    public void PlaySFXTime(SoundType sound, float seconds) => Sounds.PlaySFXTime(sound, seconds);

    public void PlayBgm()
    {
        AudioManager.Instance.PlayBGM("Sound/BGM/" + Match.SelectBaseballStadium?.StadiumBgmResource);
        Sounds.PlayAudience();
    }

    public void StopAudience() => Sounds.StopAudience();

    public void Vibrate() => ScreenShake.Begin();

    /// <summary>
    /// The points for a home run to the part of the wall that the batter has pointed at. In missions, which award no points, this
    /// is 0. In the challenge mode, which awards gold instead, this is null.
    /// </summary>
    static int? PrizeInPoints => Match.Rules.ScoringMode switch
    {
        ScoringMethod.Challenge => null,
        ScoringMethod.Mission => 0,
        _ => Tables.GameModifier.GetInt(GMType.PointPredictedHomerun),
    };

    /// <summary>Returns how far the camera shakes when the player's bat hits the ball, in metres.</summary>
    static float ShakeOf(BallparkEffect effect) => effect switch
    {
        BallparkEffect.HitGreat => 0.05f,
        BallparkEffect.HitGood => 0.022f,
        BallparkEffect.HitBad => 0.01f,
        _ => 0,
    };
}
