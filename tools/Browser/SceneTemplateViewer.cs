using System.Numerics;
using System.Reflection;
using Engine;
using Swingvale;

/// <summary>Shows templates and scenes by name and prints their object trees.</summary>
static class SceneTemplateViewer
{
    public static IReadOnlyDictionary<string, Language> Languages { get; } =
        SupportedLanguage.All.ToDictionary(static spoken => spoken.IsoCode, static spoken => spoken.Language);

    public static void AddBuilders(App app)
    {
        GameSceneRegistration.AddTo(app);
        app.Scenes.AddBuilders(typeof(SceneTemplateViewer).Assembly);
        app.Scenes.AddBuilders(typeof(GameServiceTestScreen).Assembly);
    }

    /// <summary>Loads the tables and texts in a language, or in English if none is given.</summary>
    public static void LoadTables(App app, string? language)
    {
        LanguageSettings.Current = Languages[language ?? "en"];
        app.SetService(GameFiles.GetTables(LanguageSettings.GetShortName()));
    }

    public static void Show(App app, ScreenBrowserOptions options)
    {
        if (options.Sample is not null)
        {
            // Show the version number as players see it. Other kinds of builds add their name to it.
            app.SetService(GameConfig.Settings.WithKind(nameof(BuildType.Real)));
            SampleScreens.Show(options.Sample, overHome: true);
            if (app.Scenes.Get<UIInGame>() is not null)
                BattingPreviewScene.AddParkBehindHud(Match.SelectBaseballStadium!.StadiumResource);
        }
        if (options.Scene is not null)
            app.Scenes.Load(options.Scene);
        foreach (var path in options.Templates)
            Show(app, app.Scenes.GetTemplate(path));
        if (options.Scene is null && app.Cameras.Main is null && app.Scenes.Roots.Any(root => root != app.Scenes.ScreenRoot))
            AddCamera(app);
        if (options.IsBare)
            UIManager.Instance.ShowUICamera(false);
    }

    /// <summary>Adds an object to the screen if it is a widget, otherwise to the world.</summary>
    static void Show(App app, Template template)
    {
        var created = template.Builder();
        if (created is Widget)
            created.SetParent(app.Scenes.ScreenRoot, keepWorldPlace: false);
        else
            app.Scenes.Enter(created);
    }

    static void AddCamera(App app)
    {
        var eye = new SceneObject("Browser camera") { LocalPosition = new Vector3(0, 1, -5), };
        eye.Attach(new Camera { SkyGradient = new SkyGradient(Color.Hex("99DBF5"), Color.Hex("FFF6E2")) });
        app.Scenes.Enter(eye);
    }

    public static void List(App app, string word)
    {
        foreach (var path in app.Scenes.SceneBuilders.Paths.Keys)
            Print("scene", path);
        foreach (var path in app.Scenes.Templates.Paths.Keys)
            Print("template", path);

        foreach (var name in SampleScreens.Names)
            Print("sample", name);

        void Print(string kind, string path)
        {
            if (path.Contains(word, StringComparison.OrdinalIgnoreCase))
                Console.WriteLine($"{kind}\t{path}");
        }
    }

    public static void PrintTree(App app)
    {
        foreach (var root in app.Scenes.Roots)
            Print(root, 0);
    }

    static void Print(SceneObject thing, int depth)
    {
        var components = string.Join(", ", thing.Components.Select(component => component.GetType().Name));
        var place = thing.LocalPosition;
        Console.WriteLine($"{new string(' ', depth * 2)}{(thing.IsActiveSelf ? "" : "(hidden) ")}{thing.Name}"
            + $"  {thing.GetType().Name}  {place.X:0.##} {place.Y:0.##} {place.Z:0.##}  {components}");
        foreach (var child in thing.Children)
            Print(child, depth + 1);
    }
}
