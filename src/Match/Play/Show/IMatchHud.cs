using System.Numerics;

/// <summary>
/// The HUD, as the match logic uses it. It only shows things and reports when an animation has ended. All timing and decisions
/// belong to the match logic. The default methods finish at once, so that a match can run without a HUD.
/// </summary>
public interface IMatchHud
{
    /// <param name="isRematch">Whether the HUD already exists and is only reset.</param>
    void Init(bool isRematch) { }

    /// <summary>Shows the countdown and, except in the challenge, the pitcher's card.</summary>
    void StartPlayBall(Action end) => end();

    void GameStart() { }

    void GameEnd() { }

    /// <summary>Shows the end of the match in slow motion, with a banner, and then calls <paramref name="end"/>.</summary>
    void SetResult(Action end) => end();

    /// <param name="number">The number of the banner, 0 or 1. Each mission is announced with two banners.</param>
    void PlayOpeningMission(int number, Action end) => end();

    /// <summary>Shows or hides the message that the player is waiting for others.</summary>
    void ShowWaitPlay(bool show) { }

    /// <summary>Shows or hides the warning that this player's connection is lost or slow.</summary>
    void DisConnect(bool show) { }

    void SetScore() { }

    /// <summary>Updates the displayed scores like <see cref="SetScore"/>, but with an animation in modes that have one.</summary>
    void ResetGauge() { }

    void SetPitchingCount(int left) { }

    void SetCombo(int count, bool wasSaved) { }

    void SetScuffleCombo(int count) { }

    /// <summary>Shows the remaining time of the challenge in whole seconds.</summary>
    void SetScuffleTime(int seconds, bool isWarning) { }

    /// <summary>Shows that the player has won additional time in the challenge.</summary>
    /// <param name="hitPosition">The position of the target that gave the time, or null.</param>
    void ShowScuffleAddedTime(int seconds, Vector3? hitPosition) { }

    void CyclingDirectionUISet(PredictedHomerunArea area) { }

    void CyclingDirectionUIReset() { }

    void ChallengeCheckRank() { }

    /// <summary>Updates the gold and gems earned in the match.</summary>
    void ShowMoney() { }

    /// <summary>Marks the part of the field where home runs pay gold. If the argument is null, hides the mark.</summary>
    void ShowGoldZone(PredictedHomerunArea? area) { }

    /// <summary>Shows that a home run has earned the gold for the marked part of the field.</summary>
    void ShowGoldZoneReward() { }

    /// <summary>Announces that the challenge's countdown starts or has ended.</summary>
    void ShowScuffle(bool isOn) { }

    void ShowChallengeResult() { }

    /// <summary>Updates the number of special balls that the player has left.</summary>
    void CheckBallItem() { }

    /// <summary>Shows the mark where the pitch will arrive. <see cref="PitchMarkerPosition"/> calculates its position.</summary>
    void ShowIndicator(PitchingBallControl ball) { }

    void HideIndicator() { }

    void ShowBallPoint() { }

    void HideBallPoint() { }

    /// <summary>Marks the top left cell of the strike zone, which is the target of the first exercise in the tutorial.</summary>
    void ShowTutorialBallPoint() { }

    void ShowPhantomCursor() { }

    /// <summary>Announces a special pitch.</summary>
    void BallAnimationPlay(BallMaterialType material, string icon) { }

    /// <summary>Shows where a pitch has crossed the plate and, except in the challenge, its name and speed.</summary>
    void ShowBallInfo(PitchingBallControl ball) { }

    /// <param name="swing">The swing, or null if the batter let the ball pass.</param>
    void TimingGaugeShow(Swing? swing) { }

    /// <param name="reason">Why the ball isn't a home run, if there is a reason to show.</param>
    void PlayHitJudge(HitSpot rating, MissedHomeRunReason reason) { }

    /// <summary>Marks a batted ball. The local player's ball also shows its distance.</summary>
    void StartBallCursor(HittingBall ball) { }

    void EndBallCursor(HittingBall ball) { }

    /// <summary>Adds a line to the list that shows how the points for a ball are made up.</summary>
    void SetScoreText(SysMessageType message, params ReadOnlySpan<int> values) { }

    /// <summary>Shows the banner with a ball's result and counts up its points.</summary>
    void ShowBallScore(HitResultBannerType banner, int points, in BallPoints parts) { }

    /// <summary>Shows that opponents' skills have reduced the points on the banner.</summary>
    /// <param name="counted">The points that the player really gets.</param>
    void ShowReducedPoints(int counted) { }

    void HideBallScore() { }

    /// <summary>Animates a star that carries the points to the scores at the top.</summary>
    void FlyScore(int points, Action arrived) => arrived();

    /// <summary>Animates the booster gauge from one percentage to another.</summary>
    /// <param name="withBonus">Whether a skill has increased the points.</param>
    void MoveBooster(float from, float to, bool withBonus) { }

    /// <summary>Shows how the full booster gauge is emptied and then filled with the points that are left over.</summary>
    /// <param name="left">The points that are left over, in percent of a full gauge.</param>
    void EmptyBooster(float left) { }

    void ShowPredictedHomerun(PredictedHomerunArea area) { }

    /// <summary>Announces the part of the field to which the player should hit a home run.</summary>
    void AnnouncePredictedHomerun(PredictedHomerunArea area) { }

    void HidePredictedHomerun() { }
}

sealed class NullMatchHud : IMatchHud;

public enum HitResultBannerType { Foul, Hit, Homerun }
