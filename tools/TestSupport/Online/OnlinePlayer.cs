using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;
using SwingvaleGame;
using Tamrik;
using Account = Tamrik.Account;

/// <summary>A game without a window, with its own servers or with the servers of a <see cref="Group"/>.</summary>
public sealed class OnlinePlayer : TestGame
{
    readonly WrongDateClock computer;
    readonly bool isHost;

    public OnlinePlayer() : this(new())
    {
    }

    public OnlinePlayer(OnlinePlayerOptions options) : this(options, new(options.Group?.Clock ?? options.Clock))
    {
    }

    OnlinePlayer(OnlinePlayerOptions options, WrongDateClock computer) : base(
        new AppOptions
        {
            Clock = computer,
            Random = new Random(options.Seed),
            Platform = options.Platform,
            Assets = options.InstalledFiles ?? GameFiles.Assets,
            Preferences = options.Preferences,
            FilesFolder = options.FilesFolder,
        },
        tables: null)
    {
        (this.computer, isHost) = (computer, options.Group is null);
        Group = options.Group ?? new(options.Clock, new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            AccountsFile = options.AccountsFile,
            PatchFolder = options.PatchFolder,
            Clock = computer,
            Seed = options.Seed,
            LocalPlayers = options.LocalPlayers,
            Log = options.Log,
            SkipsTutorial = !options.HasTutorial,
        }, options.Saving);
        Group.Add(this);
        GameConfig.SetGate(Servers.GateAddress);
        if (options.Group is null)
            App.SetService(new PlayerHostedServers { CreateReplacementPass = Servers.ReplaceLostPass });
        if (options.LocalPlayers is { } localPlayers)
        {
            App.SetService(LocalSignInService.MakeServices(localPlayers));
            App.SetService<ISocialPlatform>(new InMemorySocialPlatform(localPlayers));
        }
        if (options.InstalledFiles is null)
            Tables.LoadGameFiles();
    }

    public MultiplayerTestSession Group { get; }

    public FakeTimeProvider Clock => Group.Clock;

    public LocalServers Servers => Group.Servers;

    /// <summary>Whether the computer is asleep. Its connections stay open, but nothing runs.</summary>
    public bool IsAsleep { get; set; }

    /// <summary>Called after each frame, to check the game or to play it.</summary>
    public Action? AfterFrame { get; set; }

    /// <summary>The difference between the computer's date and the right one.</summary>
    public TimeSpan DateError
    {
        set => computer.Error = value;
    }

    /// <summary>Whether the servers have started a match with this player. The game may not know about it yet.</summary>
    public bool HasServerMatch => !Group.IsClosed && Servers.Matches.MatchWith(User.Suid) is not null;

    /// <summary>Connects to the servers and logs in, in the same way as the title screen.</summary>
    public void LogIn()
    {
        var isLoggedIn = false;
        ServiceMaintenance.CheckStatus(
            GameConfig.Settings.Addresses.Gate, "Dev",
            (_, contents, _, _) => throw new InvalidOperationException($"The servers are closed: {contents}"),
            (_, _, _) => { },
            (serverUrl, _) =>
            {
                Web.SetUrl(serverUrl);
                WebClient.GetInstance()
                    .RequestHandshake(GameConfig.ProtocolVersion, GameConfig.ClientVersion, "English", (_, code, _) =>
                {
                    if (code != WebClient.VersionCheckCode.LATEST)
                        throw new InvalidOperationException($"The version check returned {code}.");
                    Account.LoginAccountGuest((result, _, _, _) => isLoggedIn = result);
                });
            });
        Play(() => isLoggedIn);
    }

    /// <summary>Opens the title screen, either when the game has just started or later from any other screen.</summary>
    public void OpenTitleScreen()
    {
        if (ControllerManager.Instance.ReserveState == GameState.Title)
            App.Scenes.Load("Title");
        else
            ControllerManager.Instance.ChangeState(GameState.Title);
        Play(() => ControllerManager.Instance.Controller is TitleController);
    }

    /// <summary>Enters the lobby, and closes everything that opens automatically. A new player chooses the given name.</summary>
    public void EnterLobby(string name = "Pip")
    {
        OpenTitleScreen();
        NewPlayerSetup.EnterLobby(this, name, atMost: 30);
    }

    /// <summary>Opens a lobby page and waits for its animations. If necessary, the player enters the lobby first.</summary>
    public T Open<T>(LobbyPage page) where T : Component
    {
        if (LobbyController.Current is null)
        {
            EnterLobby();
            Play(() => LobbyController.Current is not null && ScreenFadeManager.Instance.IsFadeEnd);
        }
        if (App.Scenes.Get<T>() is not { Owner.IsActiveInTree: true })
            LobbyController.Current!.ChangePage(page);
        Play(() => App.Scenes.Get<T>() is { Owner.IsActiveInTree: true });
        Run(seconds: 1);
        return App.Scenes.Get<T>()!;
    }

    /// <summary>Lets time pass while the game stays open, in steps that don't look like a sleeping computer.</summary>
    public void AdvanceTime(TimeSpan time)
    {
        var end = Clock.GetUtcNow() + time;
        Play(() => Clock.GetUtcNow() >= end, atMost: float.PositiveInfinity, () => Clock.Advance(TimeSpan.FromSeconds(9)));
    }

    public void Sleep(TimeSpan time)
    {
        App.Pause(true);
        Clock.Advance(time);
        App.Pause(false);
    }

    public void LogInElsewhere()
    {
        using var other = LobbyClient.Connect(GameFiles.Settings, Servers.GateAddress).GetAwaiter().GetResult();
        other.LogIn(Account.AccountId).GetAwaiter().GetResult();
    }

    public T Ask<T>(IRequest<T> request) where T : ProtocolRes
    {
        T? response = null;
        Web.Request(
            request, received =>
                response = received, failed: () => throw new InvalidOperationException($"{request.GetType().Name} was refused."));
        Play(() => response is not null);
        return response!;
    }

    internal void StepGame(float time)
    {
        if (IsAsleep)
            return;
        App.Step(time);
        AfterFrame?.Invoke();
    }

    protected override void Step()
    {
        Group.Step(NextFrame);
        App.Activate();
    }

    protected override string DescribeState() =>
        $" The scene is {ControllerManager.Instance.CurrentState}, the top popup is "
            + $"{UIManager.Instance.GetCurrentPopup()?.Name ?? "nothing"}: "
            + $"{UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Explain.Text}";

    protected override void Disposing()
    {
        Group.Remove(this);
        if (isHost)
            Group.Dispose();
    }
}
