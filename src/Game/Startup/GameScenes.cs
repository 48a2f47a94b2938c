using Engine;

/// <summary>All scenes and screens of the game.</summary>
public static class GameScenes
{
    public static void AddTo(App app)
    {
        app.Scenes.AddBuilders(typeof(UIManager).Assembly);
        app.Scenes.AddBuilders(typeof(GameScenes).Assembly);
        LanguageSettings.SetCulture();
        ControllerManager.Instance.Beginning = AppStarter.AppStart;
    }
}
