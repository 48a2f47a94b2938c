using Engine;

/// <summary>Creates the singletons that exist as long as the game runs. Only the first call has an effect.</summary>
public static class AppStarter
{
    sealed class StartupCompleted;

    public static void AppStart()
    {
        var app = App.Current;
        if (app.ServiceOrNull<StartupCompleted>() is not null)
            return;
        app.SetService(new StartupCompleted());

        Make(static () => SaveData.Instance);
        Make(static () => UIManager.Instance);
        Make(static () => LoadingManager.Instance);
        Make(static () => ScreenFadeManager.Instance);
        Make(static () => AudioManager.Instance);
        Make(static () => CharacterManager.Instance);
        Make(static () => UserData.Instance);
        Make(static () => InGameManager.Instance);
        Make(static () => Global.Instance);
        UINotice.Listen();
        Common.SettingQuality(SaveData.Instance.Graphic);
    }

    /// <summary>Creates an object that the game needs. If this fails, the error is logged and the game quits.</summary>
    static void Make<T>(Func<T> make)
    {
        try
        {
            make();
        }
        catch (Exception error)
        {
            Log.Error(error);
            Error.Log(ErrorCode.InitializeFail, typeof(T).Name, bQuit: true);
        }
    }
}
