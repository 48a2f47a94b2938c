using Engine;

/// <summary>Panels that only some modes show.</summary>
static class ModeLayouts
{
    [Template("UI/Prefabs/InGame/UIOpeningMission")]
    static SceneObject BuildMission()
    {
        var panel = new Panel("UIOpeningMission", depth: 30);
        var card = panel.Group("Card", 0, 0, 640, 300);
        var back = card.Frame("Back", 0, 0, 640, 300);
        card.Hide();
        panel.Attach(new UIOpeningMission
        {
            Card = card,
            Back = back,
            NumSprite = card.Sprite("Number", "mission_num1", 0, 150),
            MissionTextLabel = card.Label("Text", 0, 30, 540, Style.Message, lines: 3),
            OkBtn = card.Button("Ok", 0, -88, ButtonLook.Main, SysMessageType.Common_Confirm),
        });
        return panel;
    }

    [Template("UI/Prefabs/InGame/PracticeResult")]
    static SceneObject BuildPracticeResult()
    {
        var panel = new Panel("PracticeResult", depth: 20);
        var record = panel.Tag("New", 300, 46, 110, SysMessageType.Common_New);
        panel.Attach(new UIPracticeResult
        {
            Score = panel.Label("Score", 0, -24, 620, Style.Lined(96) with { LowerColor = Palette.Sun, Drop = 0.12f }),
            ScoreNew = (Widget)record.Parent!,
            Best = panel.Framed("Best", 0, -112, 200, 46, "chip_night", 420, 50, Style.Heavy(24, Palette.Sun)),
            BtnAgain = panel.Button("Again", 0, -198, ButtonLook.Main, SysMessageType.Practice_Again),
        });
        panel.Framed(
            "Hint", 0, -286, 240, 44, "chip_night", 640, 50, Style.Heavy(22, Color.White), SysMessageType.CardManage_ClickToGoOn);
        return panel;
    }

    /// <summary>Hangs from the upper right corner.</summary>
    [Template("UI/Prefabs/InGame/ChallengeMoney")]
    static SceneObject BuildMoney()
    {
        var panel = new Panel("ChallengeMoney", depth: 6);
        panel.Attach(new UIChallengeMoney
        {
            GoldLb = panel.Chip("Gold", -216, -50, 190, "ico_gold"),
            DiaLb = panel.Chip("Gems", -216, -112, 190, "ico_dia"),
        });
        return panel;
    }

    [Template("UI/Prefabs/InGame/ChallengeRankUp")]
    static SceneObject BuildRankUp()
    {
        var panel = new Panel("ChallengeRankUp", depth: 8);
        panel.Attach(new UIChallengeRankUp
        {
            DownRankBar = RankBar(panel, "Other", 30, -340, "night", "sign_down"),
            UpRankBar = RankBar(panel, "Own", 0, -262, "tangerine", "sign_up"),
        });
        return panel;
    }

    static ChallengeRankBar RankBar(Panel panel, string name, float x, float y, string color, string sign)
    {
        var bar = panel.Tile(name, x, y, 400, 64, color);
        bar.Sprite("Sign", sign, 166, 1, 38, 38);
        return bar.Attach(new ChallengeRankBar
        {
            RankLb = bar.Label("Rank", -160, 1, 64, Style.Lined(28)),
            Photo = bar.Photo("Photo", -94, 1, 58, "stone"),
            Flag = bar.Sprite("Flag", "", -34, 1, 44, 30),
            NameLb = bar.Label("Name", -2, 1, 142, Style.Lined(24).ForNames(0.45f), "", TextAlign.Left),
        });
    }

    [Template("UI/Prefabs/InGame/ScuffleSeam")]
    static SceneObject BuildSeam()
    {
        var panel = new Panel("ScuffleSeam", depth: 4);
        var edge = panel.Group("Edge");
        edge.AddChild(new Seam(Palette.Sun, inset: 14, radius: 26));
        edge.Attach(new UIScuffleSeam());
        return panel;
    }

    [Template("UI/Prefabs/InGame/ChallengeResult")]
    static SceneObject BuildResult()
    {
        var panel = new Panel("ChallengeResult", depth: 40);
        var box = panel.Group("Box", 0, -44, 620, 560); // the clock stays free
        box.Hide();
        box.Frame("Back", 0, 0, 620, 560);
        box.Ribbon("Title", 0, 280, 460, SysMessageType.Mode_ChallengeMode);
        var score = box.Label("Score", 0, 170, 460, Style.Lined(64) with { LowerColor = Palette.Sun, Drop = 0.12f });
        var record = box.Tag("New", 240, 226, 110, SysMessageType.Common_New);
        box.Sprite("Sum", "white", 0, -53, 500, 4).Color = Palette.Ink;
        panel.Attach(new UIChallengeResult
        {
            Box = box,
            ScoreLb = score,
            ScoreNew = (Widget)record.Parent!,
            GoldLb = Row(box, "Gold", 88, SysMessageType.Common_Gold),
            BonusLb = Row(box, "Bonus", 34, SysMessageType.Challenge_GoldBuff),
            EarlierLb = Row(box, "Earlier", -20, SysMessageType.Challenge_Earlier),
            DailyGoldLb = Row(box, "Total", -88, SysMessageType.Challenge_TotalScore),
            LeaveBtn = box.Button("Leave", 0, -186, ButtonLook.Main, SysMessageType.Match_Exit, ButtonSize.L),
        });
        return panel;
    }

    static Label Row(SceneObject box, string name, float y, SysMessageType word)
    {
        box.Label(name + "Word", -250, y, 250, Style.Label, word, TextAlign.Left);
        box.Sprite(name + "Coin", "ico_gold", 70, y, 40, 40);
        return box.Label(name, 250, y, 150, Style.Label, "", TextAlign.Right);
    }
}
