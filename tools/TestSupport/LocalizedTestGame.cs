using Engine;

/// <summary>A game to check screens in a chosen language. It measures text like the real game.</summary>
public sealed class LocalizedTestGame : TestGame
{
    public LocalizedTestGame(string language = "EN", GameMode mode = GameMode.PVP) : base(
        new AppOptions
        {
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts },
            Assets = GameFiles.Assets,
        },
        GameFiles.GetTables(language))
    {
        LanguageSettings.Current = LanguageSettings.LanguageList.First(each => LanguageSettings.GetShortName(each) == language);
        Match.Begin(mode);
    }

    public TableManager Tables => App.Service<TableManager>();

    /// <summary>The paths of the templates for screens and other widgets, without those for objects in the ballpark.</summary>
    public IReadOnlyList<string> Screens =>
        [
            .. App.Scenes.Templates.Paths.Keys.Where(
                path => !path.Contains('{') && App.Scenes.GetTemplate(path).Builder() is Widget),
        ];

    /// <summary>Opens a template on the screen and waits for its layout.</summary>
    public SceneObject Show(string template)
    {
        var made = App.Scenes.GetTemplate(template).Create(App.Scenes.ScreenRoot);
        App.Run(seconds: 0.1f);
        return made;
    }

    public T Show<T>(string template) where T : class => Show(template).GetInChildren<T>()!;
}
