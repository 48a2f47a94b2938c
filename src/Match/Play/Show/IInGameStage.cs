using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// Cameras, films, effects and sounds, as play asks for them. Without a stage of its own a match plays on unseen:
/// films end at once.
/// </summary>
public interface IInGameStage
{
    /// <summary>The view has left the plate with a ball that was hit.</summary>
    bool IsAfield => false;

    /// <summary>The view that was asked for last is still on its way.</summary>
    bool IsViewChanging => false;

    /// <param name="target">The batted ball that the view follows.</param>
    void CameraSet(CameraAngletype angle, HittingBall? target = null, bool isLiner = false) { }

    /// <summary>The ball that the view follows was stopped: the view closes in on what it struck.</summary>
    void SetTargetNull() { }

    /// <param name="end">Runs when the film is over, or was skipped.</param>
    void PlayCutScene(CutSceneType type, Hitter batter, Action end) => end();

    /// <summary>Whatever film is playing is over now.</summary>
    void EndCutScene() { }

    /// <summary>Lights of the figures, for films and results.</summary>
    void CharacterLight(bool on) { }

    void ShowEffect(StageEffect effect, Vector3 position, int layer) { }

    /// <param name="carrier">Flies with the ball when given; otherwise it stays where the ball is.</param>
    void ShowPitchEffect(string template, SceneObject? carrier, SceneObject ball) { }

    void ClearPitchEffects(SceneObject carrier) { }

    /// <summary>Shows a skill on the batter, the bat, the pitcher or the screen, until <see cref="ClearSkillEffects"/>.</summary>
    void ShowSkillEffect(int effectId, Hitter batter) { }

    /// <param name="wholeMatch">Also ends the effects that last all match long.</param>
    void ClearSkillEffects(Hitter batter, bool wholeMatch) { }

    /// <summary>Gold or gems burst out of a struck object.</summary>
    void ShowReward(RewardType reward, int amount, Vector3 position) { }

    /// <summary>Marks the part of the field into which a home run is announced.</summary>
    void ShowPredictedHomerun(PredictedHomerunArea area) { }

    void HidePredictedHomerun() { }

    /// <summary>The cheer for an announced home run that came true.</summary>
    void PlayFirecracker(PredictedHomerunArea area) { }

    void PlayFXSound(SoundType sound, float delay = 0) { }

    void PlaySound(ParkSound sound) { }

    /// <summary>Repeats a sound for some seconds.</summary>
    void PlaySFXTime(SoundType sound, float seconds) { }

    /// <summary>The park's music and its crowd.</summary>
    void PlayBgm() { }

    void StopAudience() { }

    void Vibrate() { }
}

public sealed class EmptyStage : IInGameStage;
