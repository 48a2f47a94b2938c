using Engine;

/// <summary>A whole match without a picture: played by hand, step by step, against a server that answers everything.</summary>
public sealed class Rehearsal : IDisposable
{
    static readonly IAssetSource assets = new FolderAssets(ContentFolder.Find());
    static readonly IFonts fonts = new MeasuredFonts(assets);
    static readonly TableManager tables = LoadTables();

    public Rehearsal(GameMode mode, int seed = 1)
    {
        App = new App(new Surroundings { Platform = new HeadlessPlatform { Fonts = fonts }, Random = new Random(seed), Assets = assets });
        App.SetService(tables);
        ControllerManager.Instance.Cover = new OpenStage();
        var match = InGameManager.Instance;
        match.GameMode = mode;
        match.SelectBaseballStadiumId = tables.BaseballStadiumTable.GetStadiumType(TypeOf(mode))[0].StadiumId;
        match.SetSelectPitcherId();
        match.MyInfo.PlayerId = 1;
        match.MyInfo.Batter = Batter("H_Pippa");
        match.OpponentInfo.PlayerId = 2;
        match.OpponentInfo.Batter = Batter("H_Rocco");

        Controller = App.Scenes.Enter(InGamePlayLayout.Build()).Get<InGameController>()!;
        Controller.Mine = BareFigures.Create(App);
        if (match.Rules.IsOnline)
        {
            Controller.Others[0] = BareFigures.Create(App);
            match.TcpClient = Server = new ScriptedServer(Controller);
        }
        Log.Written += Remember;
    }

    /// <summary>The rows of the game, read once for all.</summary>
    public static TableManager Tables => tables;

    public App App { get; }

    public InGameController Controller { get; }

    public ScriptedServer? Server { get; }

    public InGameManager Match => InGameManager.Instance;

    /// <summary>Everything that went wrong.</summary>
    public List<string> Errors { get; } = [];

    public static MatchBatter Batter(string resource)
    {
        var card = tables.BatterBasicTable.Container.Values.First(card => card.BatterResource == resource);
        return MatchBatter.Of(tables, card.BatterBasicId, level: 1, gear: [], skillCards: []);
    }

    /// <summary>Plays frame by frame, with a batter at the screen, until the condition holds.</summary>
    public void Play(ScriptedBatter batter, Func<bool> until, float atMost = 300, Action? eachFrame = null)
    {
        for (var time = 0f; !until(); time += ScriptedBatter.Frame)
        {
            if (time > atMost)
                throw new TimeoutException($"Still in {Controller.State} after {atMost} s, ball {Controller.BallState}.");
            batter.Act();
            App.Step(ScriptedBatter.Frame);
            eachFrame?.Invoke();
            if (Errors.Count > 0)
                throw new InvalidOperationException(Errors[0]);
        }
    }

    public void Dispose()
    {
        Log.Written -= Remember;
        App.Dispose();
    }

    void Remember(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            Errors.Add(text);
    }

    static StadiumType TypeOf(GameMode mode) => mode switch
    {
        GameMode.Single => StadiumType.MegaJackpot,
        GameMode.BattleRoyale => StadiumType.BattleRoyale,
        GameMode.Opening => StadiumType.OpeningMission,
        _ => StadiumType.Pvp,
    };

    static TableManager LoadTables()
    {
        var folder = ContentFolder.Find();
        var settings = BuildSettings.Read(Path.Combine(folder, BuildSettings.FileName));
        var loaded = new TableManager();
        loaded.Load(TableSource.FromFolder(folder, settings.Keys.Tables));
        return loaded;
    }
}
