using System.Reflection;
using Engine;
using Tamrik;

/// <summary>All scenes and screens of the game.</summary>
public static class GameScenes
{
    /// <summary>The assemblies that build them, from the top down.</summary>
    internal static Assembly[] Homes =>
        [typeof(GameScenes).Assembly, typeof(InGameManager).Assembly, typeof(Global).Assembly, typeof(UIManager).Assembly];

    /// <summary>Finds them on another thread, while the game's own has other things to do.</summary>
    public static void FindAhead() => Task.Run(() => Array.ForEach(Homes, SceneRunner.FindBuilders));

    public static void AddTo(App app)
    {
        Array.ForEach(Homes, app.Scenes.AddBuilders);
        LanguageSettings.Initialize();
        ControllerManager.Instance.Beginning = Begin;
    }

    /// <summary>Each scene does this first.</summary>
    static void Begin()
    {
        AppStarter.AppStart();
        App.Current.ServiceOrNull<CrashReports>()?.TrackEvent($"{ControllerManager.Instance.ReserveState} {Match.GameMode}");
    }
}
