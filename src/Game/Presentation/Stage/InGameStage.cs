using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Shows and sounds what play asks for: views, films, effects, the crowd.</summary>
public sealed class InGameStage : Component, IInGameStage
{
    const float PitchEffectPause = 0.4f;

    readonly List<VFXObject> turnEffects = [];
    readonly List<VFXObject> matchEffects = [];
    readonly List<(SceneObject Carrier, VFXObject Effect)> pitchEffects = [];
    VFXObject? predictedHomerun;
    bool matchStarts = true;

    public required InGameCamera InGameCamera { get; init; }
    public required InGameEffects Effects { get; init; }
    public required InGameSoundPool Sounds { get; init; }
    public required CutScenePlayer Films { get; init; }
    public required Park Park { get; init; }

    public void CameraSet(CameraAngletype angle, HittingBall? target, bool isLiner) => InGameCamera.CameraSet(angle, target, isLiner);

    public void SetTargetNull() => InGameCamera.SetTargetNull();

    public void PlayCutScene(CutSceneType type, Hitter batter, Action end)
    {
        if (type != CutSceneType.Enter)
        {
            Films.Play(type, batter, end);
            return;
        }
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_IngameCutScene", loop: false);
        Films.Play(type, batter, () =>
        {
            end();
            PlayBgm();
        });
    }

    public void CharacterLight(bool on) => CharacterManager.Instance.CharacterLight(on);

    public void ShowEffect(StageEffect effect, Vector3 position, int layer)
    {
        if (effect != StageEffect.None)
            Effects.Show(EffectLayouts.NameOf(effect), position, layer);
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
        effect.Owner.SetParent(carrier, keepWorldPlace: false);
        effect.Owner.LocalPosition = Vector3.Zero;
        pitchEffects.Add((carrier, effect));
    }

    public void ClearPitchEffects(SceneObject carrier)
    {
        for (var i = pitchEffects.Count - 1; i >= 0; i--)
        {
            if (pitchEffects[i].Carrier != carrier)
                continue;
            pitchEffects[i].Effect.ReturnToPool();
            pitchEffects.RemoveAt(i);
        }
    }

    public void ShowSkillEffect(int effectId, Hitter batter)
    {
        if (Effects.Show(EffectLayouts.NameOfSkill(effectId), batter.Owner.Position, batter.Owner.Layer) is { } effect)
            (matchStarts ? matchEffects : turnEffects).Add(effect);
    }

    public void ClearSkillEffects(Hitter batter, bool wholeMatch)
    {
        Return(turnEffects);
        if (wholeMatch)
            Return(matchEffects);
        matchStarts = wholeMatch;
    }

    public void ShowReward(RewardType reward, int amount, Vector3 position)
    {
        Effects.Show(EffectLayouts.NameOf(StageEffect.SingleBoxHit), position);
        if (amount > 0)
            Effects.Show(EffectLayouts.NameOf(reward), position);
        if (reward == RewardType.Time)
            return;
        Sounds.PlayFXSound(reward == RewardType.Jewel ? SoundType.Effect_ChallengeInGame_Jewel : SoundType.Effect_ChallengeInGame_Gold);
    }

    public void ShowPredictedHomerun(PredictedHomerunArea area)
    {
        HidePredictedHomerun();
        if (InGameManager.Instance.Rules.Counting == BallCounting.Run)
            return; // its turns would leave the mark standing
        predictedHomerun = Effects.Show("Eff_PredictedHomerun", Park.Description.Place($"Area{area}"));
    }

    public void HidePredictedHomerun()
    {
        predictedHomerun?.ReturnToPool();
        predictedHomerun = null;
    }

    public void PlayFirecracker(PredictedHomerunArea area)
    {
        Effects.Show("Eff_Firecracker", Park.Description.Place($"Firecracker{(int)area + 1}"));
        Sounds.PlayFXSound(SoundType.Voice_InGame_AudienceCritical);
    }

    public void PlayFXSound(SoundType sound, float delay) => Sounds.PlayFXSound(sound, delay);

    public void PlaySFXTime(SoundType sound, float seconds) => Sounds.PlaySFXTime(sound, seconds);

    public void PlayBgm()
    {
        AudioManager.Instance.PlayBGM("Sound/BGM/" + InGameManager.Instance.SelectBaseballStadium?.StadiumBgmResource);
        Sounds.PlayAudience();
    }

    public void StopAudience() => Sounds.StopAudience();

    public void Vibrate() => App.Platform.Vibrate();

    static void Return(List<VFXObject> effects)
    {
        foreach (var effect in effects)
            effect.ReturnToPool();
        effects.Clear();
    }
}
