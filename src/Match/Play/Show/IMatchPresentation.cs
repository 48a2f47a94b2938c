using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The cameras, cutscenes, effects and sounds of a match. The default methods do nothing and finish at once.</summary>
public interface IMatchPresentation
{
    /// <summary>Whether the camera has left the plate to follow a batted ball.</summary>
    bool IsFollowingBall => false;

    /// <summary>Whether the camera is still moving to the last angle that was set.</summary>
    bool IsViewChanging => false;

    /// <param name="target">The batted ball that the camera follows, or null.</param>
    /// <param name="isLiner">Whether the batted ball is a line drive, which flies low and fast.</param>
    void CameraSet(CameraAngletype angle, HittingBall? target = null, bool isLiner = false) { }

    /// <summary>Makes the camera stop following the ball and zoom in on the object that the ball has hit.</summary>
    void SetTargetNull() { }

    /// <param name="end">Called when the cutscene has ended or was skipped.</param>
    void PlayCutScene(CutSceneType type, Hitter batter, Action end) => end();

    void EndCutScene() { }

    /// <summary>Gives the batters thicker outlines, for cutscenes and results, or normal ones.</summary>
    void CharacterLight(bool on) { }

    void ShowEffect(BallparkEffect effect, Vector3 position, int layer) { }

    /// <param name="carrier">The moving object to which the effect is attached, or null if the effect stays in place.</param>
    void ShowPitchEffect(string template, SceneObject? carrier, SceneObject ball) { }

    void ClearPitchEffects(SceneObject carrier) { }

    /// <summary>Shows the effect of a skill, for example on the bat. <see cref="ClearSkillEffects"/> ends most effects.</summary>
    void ShowSkillEffect(int effectId, Hitter batter) { }

    /// <param name="wholeMatch">Whether to end the effects that last for the whole match, too.</param>
    void ClearSkillEffects(Hitter batter, bool wholeMatch) { }

    /// <summary>Shows the reward that bursts out of an object, such as gold.</summary>
    void ShowReward(RewardType reward, int amount, Vector3 position) { }

    /// <summary>Marks the part of the field to which the player should hit a home run.</summary>
    void ShowPredictedHomerun(PredictedHomerunArea area) { }

    void HidePredictedHomerun() { }

    /// <summary>Plays fireworks after a home run to the marked part of the field.</summary>
    void PlayFirecracker(PredictedHomerunArea area) { }

    void PlayFXSound(SoundType sound, float delay = 0) { }

    void PlaySound(BallparkSound sound) { }

    /// <summary>Repeats a sound for a number of seconds.</summary>
    void PlaySFXTime(SoundType sound, float seconds) { }

    /// <summary>Starts the ballpark's music and the noise of its crowd.</summary>
    void PlayBgm() { }

    void StopAudience() { }

    void Vibrate() { }
}

public sealed class NullMatchPresentation : IMatchPresentation;
