using Engine;

/// <summary>Sets up what lives as long as the game. The first scene does it.</summary>
public static class AppStarter
{
    sealed class Started;

    public static void AppStart()
    {
        var app = App.Current;
        if (app.ServiceOrNull<Started>() is not null)
            return;
        app.SetService(new Started());

        Make(nameof(SaveData), () => _ = SaveData.Instance);
        Make(nameof(UIManager), () => _ = UIManager.Instance);
        Make(nameof(AudioManager), () => _ = AudioManager.Instance);
        Make(nameof(Global), () => _ = Global.Instance);
        Make(nameof(UINotice), UINotice.Listen);
        var chosen = SaveData.Instance.Graphic;
        Common.SettingQuality(chosen == GraphicsOption.None ? GraphicsOption.Medium : chosen);
    }

    /// <summary>Without one of these nothing works: the game ends and says which it was.</summary>
    static void Make(string name, Action make)
    {
        try
        {
            make();
        }
        catch (Exception error)
        {
            Log.Error(error);
            Error.Log(ErrorCode.InitializeFail, name, bQuit: true);
        }
    }
}
