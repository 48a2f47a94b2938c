using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// The match display without a match. It shows the rating of a swing, the ball's points (after 3 s), the countdown (after 6 s),
/// the end (after 11 s) and rare notices (after 13 s).
/// </summary>
static class HudScene
{
    [Scene("Browser/Display/{mode}")]
    static SceneObject Build(string mode)
    {
        Match.Begin(Enum.Parse<GameMode>(mode, ignoreCase: true));
        Match.SelectBaseballStadiumId = Tables.BaseballStadiumTable.GetStadiumType(Match.GameMode switch
        {
            GameMode.BattleRoyale => StadiumType.BattleRoyale,
            GameMode.Opening => StadiumType.OpeningMission,
            _ => StadiumType.Pvp,
        })[0].StadiumId;
        Match.SetSelectPitcherId();
        Match.SelectOpeningmission = Tables.OpeningmissionTable.Container[0];
        Match.BestScore = 12500;
        Match.SetStadiumData();
        SetPlayer(Match.MyInfo, 1, "Pippa", "Pippa");
        foreach (var (i, name) in new[] { "Rocco", "Wren", "Malia" }.Index())
            SetPlayer(Match.UserInfos[i], 2 + i, name, name);
        Match.PvpTime = Match.RemainTime = TimeSpan.FromSeconds(84.08);

        var root = App.Current.Scenes.SceneBuilders.Find("Browser/Park/Windmill")!.Builder();
        var opponent = BattingPreviewScene.AddFigure(root, "Model/Batter/H_Rocco", "Stand_01", new Vector3(-1.1f, 0, 0));
        opponent.SetLayerInChildren(LayerNumber.Opponent(0));
        root.GetAllInChildren<Camera>().First().ShowLayer(LayerNumber.Opponent(0), false);
        root.Attach(new HudPreviewMatch());
        return root;
    }

    static void SetPlayer(PVPUserInfo player, long id, string name, string batter)
    {
        var card = Tables.BatterBasicTable.FindByName(batter)!;
        (player.PlayerId, player.NickName) = (id, name);
        (player.IsAlive, player.IsOpponentExist) = (true, true);
        player.Batter = MatchBatter.Of(Tables, card.BatterBasicId, 5, gear: [], skillCards: []);
    }
}

sealed class HudPreviewMatch : Component
{
    protected override void OnStarted() => StartCoroutine(Show());

    IEnumerator<Wait> Show()
    {
        var controller = App.Scenes.Get<InGameController>()!;
        var display = UIManager.Instance.Create<UIInGame>(UIPanelName.Default, UIInGame.Path)!;
        display.Init(isRematch: false);
        display.SetScore();
        controller.ChangeIngameState(IngameState.HitterView);
        var cursor = controller.HitCursor;
        cursor.Owner.Show();
        foreach (var other in new[] { cursor.BigCircle, cursor.CriticalBat, cursor.MissMark })
            other.Hide();
        display.GameStart();
        display.SetPitchingCount(7);
        display.SetScuffleTime(42, isWarning: false);
        display.ShowScuffleAddedTime(5, hitPosition: null);

        var goal = Match.MyInfo.Score;
        Match.MyInfo.Score = goal + 550;
        Match.OpponentInfo.Score = Math.Max(0, goal - 550);
        Match.OpeningCount = 1;
        Match.SetUserRank(reset: false);
        if (Match.GameMode == GameMode.Opening)
            display.SetScore();
        else
            display.ResetGauge();
        display.MoveBooster(0, 68, false);
        display.SetCombo(3, wasSaved: false);
        display.PlayHitJudge(HitSpot.BAD, MissedHomeRunReason.TooLow);
        display.TimingGaugeShow(new() { TimingGauge = 12 });
        display.ShowBallInfo(ThrownBall());
        display.CyclingDirectionUISet(PredictedHomerunArea.Left);
        display.PlayEnemyScreen(Match.OpponentInfo.PlayerId, EnemyScreenType.Homerun);
        display.FlyScore(Match.OpponentInfo.PlayerId, static () => { });
        display.PlayEmoticon(Match.MyInfo.PlayerId, 0);
        var specialBall = Tables.PitchingBallTable.Container.Values.First(static ball => ball.IsSpecial != 0);
        display.BallAnimationPlay(default, specialBall.BalliconName);
        display.ShowGoldZone(PredictedHomerunArea.Left);
        yield return Wait.Seconds(3);

        var parts = new BallPoints { Distance = 128, Spot = 100, Homerun = 600, PredictedHR = 300, CyclingHR = 200 };
        display.ShowBallScore(HitResultBannerType.Homerun, 1328, parts);
        foreach (
            var text in (
                SysMessageType[])[SysMessageType.Ingame_Distance, SysMessageType.Ingame_Perfect, SysMessageType.Ingame_Homerun])
        {
            display.SetScoreText(text, 128);
        }

        display.SetCombo(4, wasSaved: true);
        yield return Wait.Seconds(3);

        display.HideBallScore();
        display.StartPlayBall(static () => { });
        yield return Wait.Seconds(5);
        display.SetResult(static () => { });
        yield return Wait.Seconds(2);

        display.DisConnect(true);
        display.ShowWaitPlay(true);
        display.DefenseSkill.AddSkillId(Tables.SkillTable.Container.Keys.First());
        display.ShowPredictedHomerun(PredictedHomerunArea.Right);
    }

    PitchingBallControl ThrownBall()
    {
        var ball = App.Scenes.GetTemplate("3DUI/Prefabs/PitchingBall").Create<PitchingBallControl>();
        var pitch = Tables.PitchingBallTable.Item(Match.PitchingBallIds[1])!;
        ball.PutInHand(new Pitch(pitch, 86, StrikeZoneArea.Standard.Middle), Owner);
        return ball;
    }
}
