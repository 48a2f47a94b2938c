using Engine;

/// <summary>A game that measures its letters as the real one does, in a language of choice: for looking at screens.</summary>
public sealed class ScreenGame : TestGame
{
    public ScreenGame(string language = "EN", GameMode mode = GameMode.PVP) : base(
        new Surroundings
        {
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts },
            Assets = GameFiles.Assets,
        },
        GameFiles.TablesIn(language))
    {
        LanguageSettings.Current = LanguageSettings.LanguageList.First(each => LanguageSettings.GetShortName(each) == language);
        Match.Begin(mode);
    }

    public TableManager Tables => App.Service<TableManager>();

    /// <summary>Paths of all templates that stand on the screen, not in the ballpark.</summary>
    public IReadOnlyList<string> Screens =>
        [
            .. App.Scenes.Templates.Paths.Keys.Where(
                path => !path.Contains('{') && App.Scenes.GetTemplate(path).Builder() is Widget),
        ];

    /// <summary>Builds a template among the screens and lets it come to rest.</summary>
    public SceneObject Show(string template)
    {
        var made = App.Scenes.GetTemplate(template).Create(App.Scenes.ScreenRoot);
        App.Run(seconds: 0.1f);
        return made;
    }

    public T Show<T>(string template) where T : class => Show(template).GetBelow<T>()!;
}
