using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>A player in the lobby, with a log of requests and opened windows.</summary>
sealed class LobbyTestPlayer : IDisposable
{
    SceneObject? window;

    /// <param name="prepare">Prepares the account before the game starts.</param>
    public LobbyTestPlayer(Action<OnlinePlayer>? prepare = null)
    {
        Game.LogIn();
        Game.Ask(new NicknameChangeReq { Nickname = "Pippa" });
        // Collects today's gift, because the attendance board would otherwise open in the lobby.
        Game.Ask(new AttendanceRewardGetReq());
        prepare?.Invoke(Game);
        WebClient.GetInstance().Processing += exchange =>
        {
            if (exchange.Req.Protocol is not AliveReq)
                Events.Add(exchange.Req.Protocol!.ProtocolId.ToString());
        };
        Game.App.Scenes.Load("Title");
        Game.Play(() => Lobby is not null, eachFrame: () => NewPlayerSetup.PressExpectedButton(Game.App));
        Events.Clear();
    }

    public OnlinePlayer Game { get; } = new();

    public List<string> Events { get; } = [];

    public static LobbyController Lobby => LobbyController.Current!;

    public static T Get<T>() where T : Component => App.Current.Scenes.Get<T>()!;

    public static GameModeItemUI CardOf(SysMessageType mode) =>
        Get<LobbyModeSelectUI>().Items.Single(item => item.Kind.Name == mode);

    public void Dispose() => Game.Dispose();

    /// <summary>Waits until the lobby has finished its initial checks.</summary>
    public void WaitForEntry() =>
        Play(() => Lobby is { Entry.IsDataCheck: true } && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);

    public void Run(float seconds)
    {
        var end = Game.App.Time.Now + seconds;
        Play(() => Game.App.Time.Now >= end, seconds + 1);
    }

    public void GoTo(LobbyPage page)
    {
        Lobby.ChangePage(page);
        Play(() => Lobby.CurrentPage == page);
        Run(0.5f);
    }

    public void Play(Func<bool> until, float atMost = 20, Action? eachFrame = null) => Game.Play(
        () =>
        {
            Watch();
            return until();
        },
        atMost, eachFrame);

    void Watch()
    {
        var top = UIManager.Instance.GetCurrentPopup();
        if (top is not null && top != window)
            Events.Add(top.Name);
        window = top;
    }
}
