/// <summary>Tests that the texts shown during a match fit their labels, even with the largest possible numbers.</summary>
public sealed class HudTextTests
{
    const string WidestName = "WWWWWWWWWWWW";

    [Theory]
    [MemberData(nameof(ScreenLayoutTests.Languages), MemberType = typeof(ScreenLayoutTests))]
    public void MatchTexts_FitTheirLabels(string language)
    {
        using var game = new LocalizedTestGame(language);
        var display = game.Show<UIInGame>(UIInGame.Path);
        var duel = (TopGaugePVP)display.TopGauge;
        var mission = game.Show<TopGaugeOpening>("UI/Prefabs/InGame/TopGaugeOpening");
        var stage = new NullMatchPresentation();
        var tables = game.Tables;
        var faults = new List<string>();

        for (var spot = HitSpot.CRITICAL; spot <= HitSpot.Miss; spot++)
        {
            display.HitJudge.PlayHitJudge(spot, stage);
            Check(display.HitJudge.RatingLabel);
            display.PlayEnemyScreen(Match.OpponentInfo.PlayerId, spot);
            Check(display.OpponentView.Result);
        }
        for (var result = EnemyScreenType.Foul; result < EnemyScreenType.Max; result++)
        {
            display.PlayEnemyScreen(Match.OpponentInfo.PlayerId, result);
            Check(display.OpponentView.Result);
        }
        foreach (var banner in Enum.GetValues<HitResultBannerType>())
        {
            display.ShowBallScore(banner, 123_456, new BallPoints { PredictedHR = 9999, CyclingHR = 9999 });
            Check(display.BallScore.Banner, display.BallScore.Points, display.BallScore.PredictedLabel,
                display.BallScore.CyclingLabel);
        }
        foreach (var shortfall in Enum.GetValues<MissedHomeRunReason>())
        {
            display.BallScore.MissReason = shortfall;
            display.ShowBallScore(HitResultBannerType.Hit, 123, default);
            Check(display.BallScore.Reason);
        }
        ShowLine(SysMessageType.Ingame_BySkills);
        ShowLine(SysMessageType.Ingame_RivalDefense);
        for (var text = SysMessageType.Ingame_Good; text <= SysMessageType.Ingame_SymbolHit; text++)
        {
            if (text != SysMessageType.Ingame_PlayBall)
                ShowLine(text);
        }
        display.TopGauge.Combo!.SetCombo(99, wasSaved: true, stage);
        Check(display.TopGauge.Combo!.ComboNum);
        SysMessageType[] calls =
        [
            SysMessageType.Ingame_PlayBall, SysMessageType.Ingame_MatchOver, SysMessageType.Match_YouWin,
            SysMessageType.Match_Draw,
            SysMessageType.Match_GoodTry, SysMessageType.Match_NoPoints, SysMessageType.Match_AllPoints,
        ];
        foreach (var text in calls)
            Show(display.Banners.TextLabel, (int)text);
        for (var area = PredictedHomerunArea.Left; area <= PredictedHomerunArea.Right; area++)
        {
            display.Banners.Announce(area);
            Show(display.Banners.TextLabel, (int)SysMessageType.Ingame_CallLeft + (int)area, 9999);
            Show(display.Banners.TextLabel, (int)SysMessageType.Ingame_HitToLeft + (int)area);
            Check(display.Banners.DirectionHintLabel);
        }
        for (var text = SysMessageType.Ingame_Early; text <= SysMessageType.Ingame_OnTime; text++)
            Show(display.TimingGauge.TimingLabel, (int)text);
        Show(display.OpponentView.NetworkLabel, (int)SysMessageType.Network_InGameBeenTerminated);

        foreach (var ball in tables.PitchingBallTable.Container.Values)
            Show(display.ImpactPoint.BallType, ball.BallTypeSNameId);
        foreach (var skill in tables.SkillBasicTable.Container.Values)
            Show(display.DefenseSkill.Label, skill.SkillNameId);
        foreach (var pitcher in tables.PitcherBasicTable.Container.Values)
        {
            Show(display.PitcherData.PoseLabel, pitcher.PoseNameId);
            Show(display.PitcherData.TalkLabel, pitcher.PitcherSpeakId);
        }
        foreach (var row in tables.OpeningmissionTable.Container)
        {
            Show(mission.IngameNo, row.MessagesIngameNo);
            Show(mission.IngameTitle, row.MessagesIngameTitle);
        }
        foreach (var user in duel.UiUserInfos)
        {
            user.NameLabel!.Text = WidestName;
            Check(user.NameLabel);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void ShowLine(SysMessageType text)
        {
            var line = display.UiScoreTexts.PoolTexts[0];
            line.Write(text, 9999, 99);
            Check(line.TextLabel, line.Points);
        }

        void Show(Engine.Label label, int text, params object[] values)
        {
            label.Show((SysMessageType)text, values);
            Check(label);
        }

        void Check(params Engine.Label[] labels)
        {
            foreach (var label in labels)
            {
                if (ScreenFaultFinder.Fault(label) is { } fault)
                    faults.Add($"\"{label.Text}\" {fault} {label.Parent!.Name}/{label.Name}");
            }
        }
    }
}
