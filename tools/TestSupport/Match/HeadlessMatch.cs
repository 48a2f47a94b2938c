using Engine;

/// <summary>A match without graphics, which tests play step by step. In online modes, it has a scripted server.</summary>
public sealed class HeadlessMatch : TestGame
{
    public HeadlessMatch(GameMode mode, int seed = 1) : base(
        new AppOptions
        {
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts },
            Assets = GameFiles.Assets,
            Random = new Random(seed),
        },
        GameFiles.MatchTables)
    {
        ControllerManager.Instance.Transition = new FakeSceneTransition();
        Web.RequestAble = false; // there is no lobby server that could answer requests
        var match = InGameManager.Instance;
        match.Begin(mode);
        match.SelectBaseballStadiumId = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(TypeOf(mode))[0].StadiumId;
        match.SetSelectPitcherId();
        match.MyInfo.PlayerId = 1;
        match.MyInfo.Batter = Batter("Pippa");
        match.OpponentInfo.PlayerId = 2;
        match.OpponentInfo.Batter = Batter("Rocco");

        Controller = App.Scenes.Enter(MatchLogicFactory.Build()).Get<InGameController>()!;
        Controller.Mine = HeadlessCharacterFactory.Create(App);
        if (match.Rules.IsOnline)
        {
            Controller.Opponents[0] = HeadlessCharacterFactory.Create(App);
            match.TcpClient = Server = new ScriptedServer(Controller);
        }
    }

    public InGameController Controller { get; }

    public ScriptedServer? Server { get; }

    public InGameManager Match => InGameManager.Instance;

    public static MatchBatter Batter(string name)
    {
        var card = GameFiles.Tables.BatterBasicTable.FindByName(name)!;
        return MatchBatter.Of(GameFiles.MatchTables, card.BatterBasicId, level: 1, gear: [], skillCards: []);
    }

    public UIInGame ShowDisplay() => UIManager.Instance.Create<UIInGame>(UIPanelName.Default, UIInGame.Path)!;

    public void Play(TouchBattingBot batter, Func<bool> until, float atMost = 300, Action? eachFrame = null) =>
        Play(until, atMost, eachFrame is null ? batter.Act : batter.Act + eachFrame);

    protected override string DescribeState() => $" The match is in {Controller.State}, the ball {Controller.BallState}.";

    static StadiumType TypeOf(GameMode mode) => mode switch
    {
        GameMode.Single => StadiumType.MegaJackpot,
        GameMode.BattleRoyale => StadiumType.BattleRoyale,
        GameMode.Opening => StadiumType.OpeningMission,
        _ => StadiumType.Pvp,
    };
}
