using Engine;

/// <summary>A game that measures its letters as the real one does, in a language of choice.</summary>
sealed class ScreenGame : IDisposable
{
    static readonly IAssetSource assets = new FolderAssets(ContentFolder.Find());
    static readonly MeasuredFonts fonts = new(assets);
    static readonly BuildSettings settings = BuildSettings.Read(Path.Combine(ContentFolder.Find(), BuildSettings.FileName));

    public ScreenGame(string language = "EN", GameMode mode = GameMode.PVP)
    {
        App = new App(new Surroundings { Platform = new HeadlessPlatform { Fonts = fonts }, Assets = assets, Random = new Random(1) });
        App.SetService(settings);
        App.Scenes.AddBuilders(typeof(UIManager).Assembly);
        LanguageSettings.Current = LanguageSettings.LanguageList.First(each => LanguageSettings.GetShortName(each) == language);
        Tables.SysMessageTable.Language = language;
        Tables.Load(TableSource.FromFolder(ContentFolder.Find(), settings.Keys.Tables));
        InGameManager.Instance.GameMode = mode;
        Log.Written += Remember;
    }

    public App App { get; }

    public TableManager Tables => App.Service<TableManager>();

    public List<string> Errors { get; } = [];

    /// <summary>Paths of all templates that stand on the screen, not in the ballpark.</summary>
    public IReadOnlyList<string> Screens =>
        [.. App.Scenes.Templates.Paths.Keys.Where(path => !path.Contains('{') && App.Scenes.GetTemplate(path).Builder() is Widget)];

    /// <summary>Builds a template among the screens and lets it come to rest.</summary>
    public SceneObject Show(string template)
    {
        var made = App.Scenes.GetTemplate(template).Create(App.Scenes.ScreenRoot);
        App.Run(seconds: 0.1f);
        return made;
    }

    public T Show<T>(string template) where T : class => Show(template).GetBelow<T>()!;

    public void Click(Button button)
    {
        var place = button.ScreenPosition;
        App.Input.Report(1, TouchPhase.Began, place);
        App.Step(1 / 60f);
        App.Input.Report(1, TouchPhase.Ended, place);
        App.Step(1 / 60f);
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
}
