using Engine;
using Native;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests the popups that the title screen can show to a new player, and saves pictures of them.</summary>
public sealed class TitleScreenPopupTests : IDisposable
{
    const float Frame = 0.1f;

    readonly WindowedTestGame game = new(new WindowOptions("Swingvale"), book: new LocalProfileList());
    string pictureFolder = "";

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Language.English)]
    [InlineData(Language.Spanish)]
    public void TitleScreen_ShowsMatchingWindowForEachServerResponse(Language language)
    {
        pictureFolder = Path.Combine(ScreenshotSeries.Folder, "title", language.ToString());
        Directory.CreateDirectory(pictureFolder);
        LanguageSettings.Current = language;
        TextManager.SetLanguageSetting(language.ToString());
        var start = new DateTime(2026, 12, 25, 14, 0, 0, DateTimeKind.Utc);
        var servers = game.Servers;
        servers.Maintenance = new(start, start.AddHours(2), "");
        ushort[] next = [(ushort)(GameConfig.ClientVersion[0] + 1), 0, 0, 0];
        servers.Release = new(next, GameConfig.ClientVersion, "Snowcap|Three batters");

        game.App.Scenes.Load("Title");
        var closed = Await<MaintenancePopupUI>("closed");
        servers.Maintenance = null;
        Press(closed.BtnOK);
        Press(Await<UpdatePopupUI>("update wished").BtnNext);
        Press(Await<EULAPopupUI>("rules").ConfirmButton);
        Press(Await<LoginPopupUI>("login").BtnGuestLogin);
        var naming = Await<NicknamePopupUI>("name");
        naming.InputField.Text = "Pippa";
        Press(naming.BtnNext);
        Play(() => ControllerManager.Instance.CurrentState == GameState.Lobby && ScreenFadeManager.Instance.IsFadeEnd);

        servers.Release = new(next, next, "Snowcap|Three batters");
        Return<UpdatePopupUI>("update needed");
        servers.Release = new(GameConfig.ClientVersion, GameConfig.ClientVersion, "");
        servers.FaultToInject = static request => request is AchievementsGetReq ? new InjectedFault.RequestLost() : null;
        Return<DefaultPopupUI>("lost while loading");
        servers.FaultToInject = null;
        servers.Block(User.Suid, BlockType.Abusing, new TimeSpan(3, 5, 0));
        Return<AbusingPopupUI>("blocked for hours");
        servers.Block(User.Suid, BlockType.UnauthorizedProgram);
        Return<AbusingPopupUI>("blocked for good");
        servers.Dispose();
        Return<DefaultPopupUI>("no network");
        game.App.SetService(
            new PlayerHostedServers
            {
                Start = static () => throw new InvalidDataException("Data/Table/Reward.bytes is damaged."),
            });
        Return<DefaultPopupUI>("damaged file");
    }

    void Return<T>(string picture) where T : Component
    {
        game.App.Scenes.Load("Title");
        game.Step(Frame);
        Await<T>(picture);
    }

    /// <summary>Waits until a popup is open and its animation has ended. Saves a picture of the popup and returns it.</summary>
    T Await<T>(string picture) where T : Component
    {
        T? window = null;
        Play(() => (window = game.App.Scenes.Get<T>()) is { IsDestroyed: false } && game.App.Scenes.Get<TamrikSplash>() is null);
        for (var i = 0; i < 5; i++)
            game.Step(Frame);
        game.Window.SavePicture(Path.Combine(pictureFolder, picture + ".png"));
        return window!;
    }

    void Press(Button button)
    {
        game.App.Input.Report(1, TouchPhase.Began, button.ScreenPosition);
        game.Step(Frame);
        game.App.Input.Report(1, TouchPhase.Ended, button.ScreenPosition);
        game.Step(Frame);
    }

    void Play(Func<bool> until)
    {
        for (var left = 60f; !until(); left -= game.Step(Frame))
            Assert.True(left > 0, $"Timeout, top popup: {UIManager.Instance.GetCurrentPopup()?.Name ?? "nothing"}.");
    }
}
