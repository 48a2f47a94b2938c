using System.Numerics;
using Engine;

/// <summary>
/// The HUD of a match. It shows what the match logic and the match servers report. The panel at the top and some other parts
/// depend on the game mode.
/// </summary>
public sealed partial class UIInGame : InGameMember, IMatchHud, IOpponentDisplay
{
    public const string Path = "UI/Prefabs/InGame/UIInGame";

    /// <summary>Distance from the centre of the screen to the centre of the panels beside the batter.</summary>
    const float OpenSideX = 410;

    /// <summary>Vertical position of the list of points while the opponent's window is shown below the list.</summary>
    const float ScoresOverOpponent = 352;

    /// <summary>Vertical position of the list of points while the opponent's window is hidden.</summary>
    const float ScoresOverSkills = 146;

    /// <summary>Distance from the centre of the screen to the result of a match.</summary>
    const float ResultX = 290;

    readonly List<BallCursor> ballCursors = [];

    readonly List<SceneObject> hiddenForResult = [];

    TopGaugeBase? topGauge;

    public required Widget Center { get; init; }
    public required Widget Top { get; init; }
    public required Widget Left { get; init; }
    public required Widget Right { get; init; }
    public required Widget BottomLeft { get; init; }
    public required Widget BottomRight { get; init; }

    public required ImpactPoint ImpactPoint { get; init; }
    public required HitterIndicator HitterIndicator { get; init; }
    public required TimingGauge TimingGauge { get; init; }
    public required InGameBall InGameBall { get; init; }
    public required Widget OpenSide { get; init; }
    public required HitJudge HitJudge { get; init; }
    public required BallScorePanel BallScore { get; init; }
    public required BallFitUI BallFitUI { get; init; }
    public required UIScoreTexts UiScoreTexts { get; init; }
    public required BoosterGaugeUI Booster { get; init; }
    public required SkillIcons SkillIcons { get; init; }
    public required OpponentView OpponentView { get; init; }
    public required DefenseSkill DefenseSkill { get; init; }
    public required UIPitcherData PitcherData { get; init; }
    public required MatchBanners Banners { get; init; }
    public required UIMyNetWork UiMyNetWork { get; init; }
    public required Widget WaitPlayer { get; init; }

    public TopGaugeBase TopGauge => topGauge
        ?? throw new InvalidOperationException("The top gauge doesn't exist until the display is shown for the first time.");

    EmoticonBtn? EmoticonBtn { get; set; }
    UIBallItem? UIBallItem { get; set; }
    UIOpeningMission? OpeningMission { get; set; }
    UIPracticeResult? PracticeResult { get; set; }

    public UIChallengeMoney? ChallengeMoney { get; private set; }

    public UIChallengeResult? ChallengeResult { get; private set; }

    UIChallengeRankUp? ChallengeRankUp { get; set; }

    static GameModeRules Rules => Match.Rules;

    /// <summary>Creates the parts that the game mode needs.</summary>
    protected override void OnCreated()
    {
        topGauge = Make<TopGaugeBase>(Rules.TopGauge, Top);
        for (var i = 0; i < Rules.Players; i++)
            ballCursors.Add(Make<BallCursor>("BallCursor", Center));
        if (Rules.IsOnline)
        {
            EmoticonBtn = Make<EmoticonBtn>("EmoticonBtn", BottomLeft, 70, 72);
            if (Rules.HasBallItems)
                UIBallItem = Make<UIBallItem>("BallItem", BottomLeft, 176, 72);
        }
        if (Rules.ScoringMode == ScoringMethod.Mission)
            OpeningMission = Make<UIOpeningMission>("UIOpeningMission", Right, UIOpeningMission.FromEdge);
        if (Rules.ScoringMode == ScoringMethod.Objects)
            PracticeResult = Make<UIPracticeResult>("PracticeResult", Center);
        if (Rules.ScoringMode == ScoringMethod.Challenge)
        {
            ChallengeMoney = Make<UIChallengeMoney>("ChallengeMoney", Top);
            ChallengeResult = Make<UIChallengeResult>("ChallengeResult", Center);
            ChallengeRankUp = Make<UIChallengeRankUp>("ChallengeRankUp", OpenSide);
        }
        if (App.Scenes.Get<InGameController>() is { } controller)
            controller.UiInGame = this;
    }

    public void Init(bool isRematch)
    {
        Init();
        TopGauge.Owner.Show();
        TopGauge.Init();
        ImpactPoint.Init();
        HitterIndicator.Init();
        PitcherData.Init();
        SkillIcons.Init();
        UiScoreTexts.Init();
        UIBallItem?.Init();
        OpeningMission?.Init();
        ChallengeMoney?.Set(0, 0);
        ChallengeRankUp?.Init();
        PracticeResult?.Owner.Hide();
        MoveBesideBatter(Match.MyInfo.IsRightSideFree);
        HitJudge.Clear();
        TopGauge.Combo?.Hide();
        BallScore.Owner.Hide();
        BallFitUI.Owner.Hide();
        TimingGauge.Owner.Hide();
        InGameBall.Owner.Hide();
        PitcherData.Owner.Hide();
        WaitPlayer.Hide();
        UiScoreTexts.Clear();
        Banners.Clear();
        Booster.Clear();
        Booster.Owner.SetActive(Rules.HasBoostGauge);
        SkillIcons.Owner.Show();
        SkillIcons.SetSkills(Match.MyInfo.Batter);
        OpponentView.Owner.Hide();
        // At the lowest graphics quality, the window for opponents is only shown if there is a single opponent.
        if (Rules.HasOpponent && (Rules.Players == 2 || SaveData.Instance.Graphic != GraphicsOption.Low))
            OpponentView.Init();
        if (EmoticonBtn is not null && Match.MyInfo.Batter is { } batter)
        {
            EmoticonBtn.InitBtn(batter.Card.Style);
            EmoticonBtn.Send = emoticon => Match.TcpClient?.SendEmoticon(emoticon);
        }
        InitCursors();
        if (Match.TcpClient is IMultiplayerClient client)
            client.OpponentDisplay = this;
        PlaceScoreTexts();
        if (!isRematch)
            hiddenForResult.AddRange([OpponentView.Owner, HitJudge.Owner, Booster.Owner, SkillIcons.Owner]);
    }

    protected override void OnDestroyed()
    {
        if (Match.TcpClient is IMultiplayerClient client && client.OpponentDisplay == this)
            client.OpponentDisplay = new NullOpponentDisplay();
    }

    public void StartPlayBall(Action end)
    {
        EmoticonBtn?.Owner.Hide();
        if (Rules.ScoringMode != ScoringMethod.Challenge)
        {
            end = HideForCard(end);
            PitcherData.PlayPitcherCard(MatchBanners.CountdownTime);
        }
        Banners.StartCountdown(Stage, () =>
        {
            EmoticonBtn?.Owner.Show();
            end();
        });
    }

    public void GameStart() => TopGauge.GameStart();

    public void GameEnd()
    {
        HitJudge.Clear();
        TopGauge.Combo?.Hide();
        TimingGauge.Owner.Hide();
        TopGauge.GameEnd();
        ImpactPoint.HideImpactPoint();
        UIBallItem?.Owner.Hide();
    }

    /// <summary>Shows the last moment in slow motion, and then the final text.</summary>
    public void SetResult(Action end) => StartCoroutine(ShowMatchOver(end));

    public void PlayOpeningMission(int number, Action end)
    {
        if (OpeningMission is null)
        {
            end();
            return;
        }
        OpeningMission.UIStart(number, HideForCard(end));
    }

    public void ShowChallengeResult()
    {
        HideForResult();
        TopGauge.Owner.Hide();
        ChallengeMoney?.Owner.Hide();
        ChallengeResult?.Show();
    }

    /// <summary>Shows the result of a practice match. The panel at the top is hidden, because the result has the score.</summary>
    public void ShowPracticeResult()
    {
        if (PracticeResult is null)
            return;
        TopGauge.Owner.Hide();
        PracticeResult.Show();
    }

    public void ShowWaitPlay(bool show) => WaitPlayer.SetActive(show);

    public void DisConnect(bool show) => UiMyNetWork.DisConnect(show);

    static SysMessageType FinalText => Rules switch
    {
        { ScoringMode: ScoringMethod.Mission } => SysMessageType.OpeningMission_Clear,
        { IsOnline: false } => SysMessageType.Ingame_MatchOver,
        _ when Match.IsSharingLead => SysMessageType.Ingame_MatchOver,
        _ when Match.Win => SysMessageType.Match_YouWin,
        _ when Match.Draw => SysMessageType.Match_Draw,
        _ => SysMessageType.Match_GoodTry,
    };

    IEnumerator<Wait> ShowMatchOver(Action end)
    {
        const float slow = 0.3f, slowTime = 0.3f, callTime = 0.2f, readTime = 1.2f, lastPoints = 0.6f, reasonTime = 1.2f;
        if (TopGauge.IsMoving)
            yield return Wait.Until(() => !TopGauge.IsMoving);
        if (Match.IsDecidedEarly)
        {
            yield return Wait.Seconds(FlyTime + lastPoints);
            HideForResult();
            Banners.ShowText(Match.MyInfo.Score > 0 ? SysMessageType.Match_AllPoints : SysMessageType.Match_NoPoints);
            yield return Wait.Seconds(reasonTime);
        }
        Stage.CharacterLight(true);
        App.Time.Scale = slow;
        yield return Wait.Seconds(slowTime);
        HideForResult();
        var message = FinalText;
        Banners.ShowText(message);
        Stage.PlayFXSound(
            Rules.ScoringMode == ScoringMethod.Mission ? SoundType.Effect_MissionClear : SoundType.Effect_MatchOver);
        if (message == SysMessageType.Match_YouWin)
            Stage.PlaySound(BallparkSound.Roar);
        yield return Wait.Seconds(callTime);
        App.Time.Scale = 1;
        if (!Rules.IsOnline)
            yield return Wait.Seconds(readTime);
        ShowPracticeResult();
        end();
    }

    /// <summary>Hides the skill icons, the opponent's window and other parts, to make room for the result of the match.</summary>
    void HideForResult()
    {
        foreach (var part in hiddenForResult)
            part.Hide();
        UiScoreTexts.Clear();
    }

    /// <summary>
    /// Hides the skill icons while a card is shown. Returns a callback that shows them again and calls <paramref name="end"/>.
    /// </summary>
    Action HideForCard(Action end)
    {
        SkillIcons.Owner.Hide();
        return () =>
        {
            SkillIcons.Owner.Show();
            end();
        };
    }

    /// <summary>Places panels and texts on the side that the batter leaves free, and buttons on the batter's side.</summary>
    void MoveBesideBatter(bool isRightOpen)
    {
        var side = isRightOpen ? 1 : -1;
        OpenSide.LocalPosition = new(side * OpenSideX, 0, 0);
        var corner = isRightOpen ? BottomRight : BottomLeft;
        foreach (var part in (SceneObject[])[OpponentView.Owner, Booster.Owner, UiScoreTexts.Owner])
            PutAt(corner, part, -side);
        // Without a booster gauge, the bottom corner is free for the skill icons. At the middle of the screen's edge, they would
        // cover targets on the field.
        PutAt(!Rules.HasBoostGauge ? corner : isRightOpen ? Right : Left, SkillIcons.Owner, -side);
        foreach (var icon in SkillIcons.Icons)
            icon.LocalPosition = icon.LocalPosition with { X = -side * MathF.Abs(icon.LocalPosition.X) };
        foreach (var button in (DropdownToggle?[])[EmoticonBtn?.Opening, UIBallItem?.Opening])
        {
            if (button is null)
                continue;
            PutAt(isRightOpen ? BottomLeft : BottomRight, button.Owner, side);
            button.OpenTowards(side);
        }
        if (OpeningMission is not null)
            PutAt(isRightOpen ? Right : Left, OpeningMission.Owner, -side);
        ChallengeResult?.Owner.LocalPosition = new(side * ResultX, 0, 0);
        PracticeResult?.Owner.LocalPosition = new(side * ResultX, 0, 0);
    }

    void PlaceScoreTexts() => UiScoreTexts.Owner.LocalPosition = UiScoreTexts.Owner.LocalPosition with
    {
        Y = OpponentView.Owner.IsActiveSelf ? ScoresOverOpponent : ScoresOverSkills,
    };

    /// <summary>Attaches a part of the HUD to an edge or corner of the screen. It keeps its distance from the edge.</summary>
    /// <param name="inwards">1 if the part is to the right of the edge, and -1 if it is to the left.</param>
    static void PutAt(Widget edge, SceneObject part, int inwards)
    {
        part.SetParent(edge, keepWorldPlace: false);
        part.LocalPosition = part.LocalPosition with { X = inwards * MathF.Abs(part.LocalPosition.X) };
    }

    void InitCursors()
    {
        foreach (var cursor in ballCursors)
            cursor.Owner.Hide();
        ballCursors[0].Init(Match.MyInfo, isMine: true);
        for (var i = 1; i < ballCursors.Count; i++)
            ballCursors[i].Init(Match.UserInfos[i - 1], isMine: false);
    }

    static T Make<T>(string template, SceneObject place, float x = 0, float y = 0) where T : class
    {
        var made = App.Current.Scenes.GetTemplate("UI/Prefabs/InGame/" + template).Create(place);
        made.LocalPosition = new Vector3(x, y, 0);
        return made.GetInChildren<T>()!;
    }
}
