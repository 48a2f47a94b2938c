using System.Reflection;
using Engine;
using Tamrik;

/// <summary>Finds the methods that build the game's scenes and screens, and registers them when the game starts.</summary>
public static class GameSceneRegistration
{
    /// <summary>The assemblies that contain scenes and screens, from the highest to the lowest layer.</summary>
    internal static Assembly[] SceneAssemblies =>
        [typeof(GameSceneRegistration).Assembly, typeof(InGameManager).Assembly, typeof(Global).Assembly,
            typeof(UIManager).Assembly];

    /// <summary>Finds the scenes on a background thread, so that startup doesn't take longer.</summary>
    public static void FindBuildersInBackground() =>
        Task.Run(() => Array.ForEach(SceneAssemblies, SceneRunner.FindBuilderMethods));

    public static void AddTo(App app)
    {
        Array.ForEach(SceneAssemblies, app.Scenes.AddBuilders);
        LanguageSettings.Initialize();
        ControllerManager.Instance.SceneStarting = Begin;
    }

    /// <summary>Creates the game's singletons before the first scene, and records each new scene for crash reports.</summary>
    static void Begin()
    {
        AppStarter.AppStart();
        App.Current.ServiceOrNull<CrashReportWriter>()?.TrackEvent($"{ControllerManager.Instance.ReserveState} {Match.GameMode}");
    }
}
