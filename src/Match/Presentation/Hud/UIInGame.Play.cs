using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The parts of the HUD that change during play.</summary>
public partial class UIInGame
{
    const float FlyTime = 0.55f, FlyHeight = 140, FlashTime = 0.25f;

    /// <summary>The depth of stars and skill icons that fly in front of the HUD.</summary>
    const int FlierDepth = 100;

    /// <summary>Objects above this height belong to the players' panels at the top, in the UI's world units.</summary>
    const float PlatesHeight = 0.45f;

    bool isHiddenByCutScene, hasLateScore;

    public void SetScore() => TopGauge.SetScore();

    /// <summary>Called when a cutscene starts or ends.</summary>
    /// <param name="isFilm">True when the cutscene starts, which hides the HUD, and false when it ends.</param>
    public void OnCutScene(bool isFilm)
    {
        isHiddenByCutScene = isFilm;
        if (hasLateScore)
            ResetGauge();
    }

    public void ResetGauge()
    {
        hasLateScore = isHiddenByCutScene;
        if (isHiddenByCutScene)
            return;
        TopGauge.ResetGauge();
        if (TopGauge is TopGaugeBattleRoyal royale)
            OpponentView.Follow(royale.LeadingSeat);
    }

    public void SetPitchingCount(int left) => (TopGauge as TopGaugeSingle)?.SetCount(left);

    public void SetCombo(int count, bool wasSaved) => TopGauge.Combo?.SetCombo(count, wasSaved, Stage);

    public void SetScuffleCombo(int count)
    {
        if (count > 1 || TopGauge.Combo is not { IsCounting: true } combo)
            TopGauge.Combo?.SetCombo(count, wasSaved: false, Stage);
        else
            combo.Break();
    }

    public void SetScuffleTime(int seconds, bool isWarning) =>
        (TopGauge as TopGaugeChallenge)?.Clock.Show(seconds, isWarning);

    public void ShowScuffleAddedTime(int seconds, Vector3? hitPosition) => (TopGauge as TopGaugeChallenge)?.ShowAddedTime(
        seconds, hitPosition is { } place ? UIManager.WorldToUIPos(place) : TopGauge.CyclingDirectionUI!.Owner.Position);

    public void ShowGoldZone(PredictedHomerunArea? area) => (TopGauge as TopGaugeChallenge)?.ShowGoldZone(area);

    public void ShowGoldZoneReward() => (TopGauge as TopGaugeChallenge)?.BurstGoldZone(ChallengeMoney!.GoldLb);

    public void ShowMoney() =>
        ChallengeMoney?.ResetMoney(Match.PlayCash, Match.PlayGold - UIChallengeResult.GetBonus(Match.PlayGold, Match.BonusGold));

    public void ChallengeCheckRank() => ChallengeRankUp?.CheckRank(Stage);

    public void ShowScuffle(bool isOn)
    {
        if (isOn)
            (TopGauge as TopGaugeChallenge)?.Clock.Announce(arrived: () => Banners.ShowText(SysMessageType.Challenge_Go));
        else
            Banners.ShowText(SysMessageType.Challenge_TimeUp);
    }

    public void CyclingDirectionUISet(PredictedHomerunArea area)
    {
        TopGauge.CyclingDirectionUI?.Set(area);
        Stage.PlayFXSound(SoundType.UI_InGame_CyclingHR);
    }

    public void CyclingDirectionUIReset() => TopGauge.CyclingDirectionUI?.ResetMarks();

    public void CheckBallItem() => UIBallItem?.CheckBallItem();

    /// <summary>Shows where the pitch will arrive, and removes the texts about the last ball.</summary>
    public void ShowIndicator(PitchingBallControl ball)
    {
        UiScoreTexts.Clear();
        BallFitUI.Clear();
        TimingGauge.Clear();
        ImpactPoint.ShowImpactPoint(ball);
        if (InGame.HitCursor.IsLocked)
            HitterIndicator.ShowIndicator(ball);
    }

    public void HideIndicator()
    {
        ImpactPoint.HideImpactPoint();
        HitterIndicator.HideIndicator();
    }

    public void ShowBallPoint() => ImpactPoint.ShowBallPoint();

    public void HideBallPoint() => ImpactPoint.HideBallPoint();

    public void ShowTutorialBallPoint() => ImpactPoint.ShowTutorialBallPoint();

    public void ShowPhantomCursor() => ImpactPoint.ShowPhantomCursor();

    public void BallAnimationPlay(BallMaterialType material, string icon) => InGameBall.BallAnimationPlay(icon);

    public void ShowBallInfo(PitchingBallControl ball)
    {
        HitterIndicator.HideIndicator();
        ImpactPoint.ShowBallInfo(ball);
    }

    public void TimingGaugeShow(Swing? swing)
    {
        if (Match.Rules.ScoringMode != ScoringMethod.Challenge)
            TimingGauge.Show(swing);
    }

    public void PlayHitJudge(HitSpot rating, MissedHomeRunReason reason)
    {
        HitJudge.PlayHitJudge(rating, Stage);
        // Even with perfect timing, a hit can be weak. The timing gauge then explains what was wrong.
        var isWeak = rating == HitSpot.BAD && reason != MissedHomeRunReason.None;
        if (isWeak)
            TimingGauge.Explain(BallScorePanel.GetAdvice(reason));
        BallScore.MissReason = isWeak ? MissedHomeRunReason.None : reason;
    }

    public void StartBallCursor(HittingBall ball)
    {
        CursorOf(ball)?.StartMove(ball);
        if (!ball.IsMine)
            return;
        Banners.EndAnnouncement();
        BallFitUI.SetLinkBall(ball);
    }

    public void EndBallCursor(HittingBall ball) => CursorOf(ball)?.EndMove();

    public void SetScoreText(SysMessageType message, params ReadOnlySpan<int> values) =>
        UiScoreTexts.SetScoreText(message, values);

    public void ShowBallScore(HitResultBannerType banner, int points, in BallPoints parts)
    {
        HitJudge.Clear();
        PlaceScoreTexts();
        // After a home run, the list of points stays hidden until the camera is back. In practice matches, it is shown at once,
        // because the next pitch would remove it too early.
        UiScoreTexts.IsHiddenDuringFlight = banner == HitResultBannerType.Homerun
            && Rules.ScoringMode != ScoringMethod.Objects;
        if (banner == HitResultBannerType.Foul)
        {
            BallFitUI.Clear(); // fouls have no distance
            ballCursors[0].EndMove();
        }
        BallScore.Show(banner, points, parts);
    }

    public void HideBallScore()
    {
        UiScoreTexts.ShowSum(BallScore.Total);
        BallScore.Hide();
    }

    public void ShowReducedPoints(int counted)
    {
        if (counted >= BallScore.Total)
            return;
        UiScoreTexts.ShowNow(SysMessageType.Ingame_RivalDefense, BallScore.Total - counted);
        BallScore.Total = counted;
    }

    public void FlyScore(int points, Action arrived)
    {
        if (Rules.Players > 2)
            TakeFromOthers(Match.MyInfo.PlayerId, static () => { });
        var middle = new Vector3(BallScore.Points.PrintedSize.X / 2, 0, 0);
        FlyToGauge("star_sun", BallScore.Points.ToWorld(middle), arrived, depth: -1);
    }

    public void MoveBooster(float from, float to, bool withBonus) => Booster.Move(from, to, withBonus);

    public void EmptyBooster(float left) => Booster.Empty(left);

    public void ShowPredictedHomerun(PredictedHomerunArea area)
    {
        TopGauge.CyclingDirectionUI?.HighlightArea(area);
        Stage.PlayFXSound(SoundType.UI_InGame_PredictedHR);
        Stage.ShowPredictedHomerun(area);
    }

    public void AnnouncePredictedHomerun(PredictedHomerunArea area) => Banners.Announce(area);

    public void HidePredictedHomerun()
    {
        Banners.EndAnnouncement();
        TopGauge.CyclingDirectionUI?.EndHighlight();
        Stage.HidePredictedHomerun();
    }

    public void SetNetwork()
    {
        if (OpponentView.Owner.IsActiveSelf)
            OpponentView.SetNetwork();
    }

    public void PlayEnemyScreen(long playerId, EnemyScreenType result)
    {
        if (OpponentView.Shows(playerId))
            OpponentView.PlayAnimation(result);
        TopGauge.PlayEnemyScreen(playerId, result);
    }

    public void PlayEnemyScreen(long playerId, HitSpot spot)
    {
        if (OpponentView.Shows(playerId))
            OpponentView.PlayAnimation(spot);
        TopGauge.PlayEnemyScreen(playerId, spot);
    }

    public void CyclingDirectionUISet(long playerId, IReadOnlyList<bool> directions)
    {
        if (OpponentView.Shows(playerId))
            OpponentView.CyclingDirectionUI.Set(directions);
    }

    public void PlayEnemyAttack(int skillId)
    {
        if (OpponentView.Owner.IsActiveSelf)
            OpponentView.PlayAttack(skillId);
    }

    public void PlayEmoticon(long playerId, int emoticonId) => TopGauge.PlayEmoticon(playerId, emoticonId);

    public void FlyScore(long playerId, Action arrived)
    {
        if (Rules.Players > 2)
            TakeFromOthers(playerId, arrived);
        else
            FlyToGauge("star_sky", OpponentView.Owner.Position, arrived);
    }

    public void FlySkill(int skillId, long fromId, long toId)
    {
        if (SkillIcons.GetSpriteName(skillId) is not { } sprite)
            return;
        Fly(sprite, TopGauge.GetPlayerPicture(fromId).Position, TopGauge.GetPlayerPicture(toId), () =>
        {
            if (toId != Match.MyInfo.PlayerId)
            {
                if (OpponentView.Shows(toId))
                    PlayEnemyAttack(skillId);
                return;
            }
            DefenseSkill.AddSkillId(skillId);
            Stage.PlayFXSound(SoundType.Effect_InGame_DefensiveSkill);
        });
    }

    public void ShowPointArmorUI(long playerId, int skillId) => ShowGuard(playerId, skillId);

    public void ShowPointShieldUI(long playerId, int skillId) => ShowGuard(playerId, skillId);

    void ShowGuard(long playerId, int skillId)
    {
        if (SkillIcons.GetSpriteName(skillId) is { } sprite)
            Banners.ShowProtection(TopGauge.GetPlayerPicture(playerId), sprite);
    }

    BallCursor? CursorOf(HittingBall ball)
    {
        var index = ball.IsMine ? 0 : ball.Index + 1;
        return index < ballCursors.Count ? ballCursors[index] : null;
    }

    /// <summary>Animates a star from each other player who still has points to the winner of the points.</summary>
    void TakeFromOthers(long winnerId, Action arrived)
    {
        var goal = TopGauge.GetPlayerPicture(winnerId);
        foreach (var player in Match.UserInfos.Prepend(Match.MyInfo))
        {
            if (player.PlayerId != winnerId && !TopGauge.IsEliminated(player.PlayerId))
                Fly(UserGauge.GetStarSprite(player), TopGauge.GetPlayerPicture(player.PlayerId).Position, goal, static () => { });
        }
        After(FlyTime, arrived);
    }

    void FlyToGauge(string sprite, Vector3 from, Action arrived, int depth = FlierDepth) =>
        Fly(sprite, from, TopGauge.PointsTarget, () =>
        {
            TopGauge.ShakePointsTarget();
            arrived();
        }, depth);

    /// <summary>Animates a sprite that flies to an object in an arc.</summary>
    /// <param name="from">The start position in the UI's world coordinates.</param>
    void Fly(string sprite, Vector3 from, SceneObject to, Action arrived, int depth = FlierDepth)
    {
        var flier = Center.Sprite("Flier", sprite, 0, 0, 64, 64);
        flier.Depth = depth;
        // Between two panels at the top, the sprite flies in a downward arc, because an upward arc would leave the screen.
        var isDownward = MathF.Min(from.Y, to.Position.Y) > PlatesHeight;
        var rise = new Vector3(0, (isDownward ? -0.6f : 1) * FlyHeight * ScreenSpace.WorldScale, 0);
        flier.Animate(FlyTime, share =>
        {
            flier.Position = Vector3.Lerp(from, to.Position, share) + rise * (4 * share * (1 - share));
            flier.LocalEuler = new Vector3(0, 0, -360 * share);
        }).With(Ease.QuadIn).OnDone(() =>
        {
            flier.LocalEuler = Vector3.Zero;
            flier.SpriteName = "flare";
            flier.Animate(FlashTime, share =>
            {
                flier.LocalScale = new Vector3(1 + 2 * share);
                flier.Alpha = 1 - share;
            }).OnDone(flier.Destroy);
            arrived();
        });
    }
}
