using System.Numerics;

/// <summary>
/// The in-game display, as play drives it. It shows what it is told and calls back when a display time is over;
/// every wait and every decision of the match is play's own. Without a display a match plays on: everything ends at once.
/// </summary>
public interface IInGameDisplay
{
    /// <param name="isRematch">The display stands already and starts over.</param>
    void Init(bool isRematch) { }

    /// <summary>The pitcher's card and the countdown.</summary>
    void StartPlayBall(Action end) => end();

    void GameStart() { }

    void GameEnd() { }

    /// <summary>Slow motion and "match over"; <paramref name="end"/> then asks for the result.</summary>
    void SetResult(Action end) => end();

    /// <param name="number">0 or 1: a mission is announced by two banners.</param>
    void PlayOpeningMission(int number, Action end) => end();

    /// <summary>The other players are still awaited.</summary>
    void ShowWaitPlay(bool show) { }

    /// <summary>The player's own connection is lost.</summary>
    void DisConnect(bool show) { }

    // Scores

    /// <summary>Shows the scores as they stand, at once.</summary>
    void SetScore() { }

    /// <summary>Moves the gauge to the new scores.</summary>
    void ResetGauge() { }

    void SetPitchingCount(int left) { }

    void SetCombo(int count, bool wasSaved) { }

    void SetScuffleCombo(int count) { }

    /// <summary>Whole seconds of the challenge's last minute that are left.</summary>
    void SetScuffleTime(int seconds, bool isWarning) { }

    /// <param name="struckAt">The thing in the park that gave them; null when the player's home runs did.</param>
    void ShowScuffleAddedTime(int seconds, Vector3? struckAt) { }

    void CyclingDirectionUISet(PredictedHomerunArea area) { }

    void CyclingDirectionUIReset() { }

    void ChallengeCheckRank() { }

    /// <summary>Gold and gems of the run have changed.</summary>
    void ShowMoney() { }

    /// <summary>Home runs into this third of the field pay gold; null when none does.</summary>
    void ShowGoldZone(PredictedHomerunArea? area) { }

    /// <summary>A home run has taken its gold.</summary>
    void BurstGoldZone() { }

    /// <summary>The challenge's clock starts to run, or has run out.</summary>
    void ShowScuffle(bool isOn) { }

    void ShowChallengeResult() { }

    /// <summary>Counts of the ball items may have changed.</summary>
    void CheckBallItem() { }

    // The pitch

    /// <summary>The mark where the ball will come; from now on it is drawn at <see cref="ImpactMark"/>.</summary>
    void ShowIndicator(PitchingBallControl ball) { }

    void HideIndicator() { }

    void ShowBallPoint() { }

    void HideBallPoint() { }

    /// <summary>A lesson points at the first cell of the strike zone.</summary>
    void ShowTutorialBallPoint() { }

    void ShowPhantomCursor() { }

    /// <summary>A special pitch is on its way.</summary>
    void BallAnimationPlay(BallMaterialType material, string icon) { }

    /// <summary>Name and speed of a pitch that went by.</summary>
    void ShowBallInfo(PitchingBallControl ball) { }

    // The swing

    /// <param name="swing">None when the batter let the ball pass.</param>
    void TimingGaugeShow(Swing? swing) { }

    /// <param name="reason">Why the ball stays in the park although it was met well.</param>
    void PlayHitJudge(HitSpot word, Shortfall reason) { }

    // The ball

    /// <summary>A mark with the player's name follows the ball, and under the player's own ball its distance.</summary>
    void StartBallCursor(HittingBall ball) { }

    void EndBallCursor(HittingBall ball) { }

    /// <summary>A line of the ball's points floats up.</summary>
    void SetScoreText(SysMessageType message, params ReadOnlySpan<int> values) { }

    /// <summary>The banner of the ball's result, with its points counting up.</summary>
    void ShowBallScore(BallScoreBanner banner, int points, in BallPoints parts) { }

    /// <summary>The others' skills have kept some of the points that the banner tells.</summary>
    /// <param name="counted">What the ball has brought in the end.</param>
    void ShowDefense(int counted) { }

    void HideBallScore() { }

    /// <summary>A star carries the points to the opponent.</summary>
    void FlyScore(int points, Action arrived) => arrived();

    // Announced home runs

    /// <summary>Counts the booster gauge from one share to another, in percent.</summary>
    /// <param name="withBonus">A skill added to it.</param>
    void MoveBooster(float from, float to, bool withBonus) { }

    /// <summary>Empties the gauge after the announcement and fills it to what is left over.</summary>
    void EmptyBooster(float left) { }

    void ShowPredictedHomerun(PredictedHomerunArea area) { }

    /// <summary>Says where the batter wants to hit to, once the film about it is over: films hide the display.</summary>
    void CallPredictedHomerun(PredictedHomerunArea area) { }

    void HidePredictedHomerun() { }
}

sealed class NoDisplay : IInGameDisplay;

public enum BallScoreBanner { Foul, Hit, Homerun }
