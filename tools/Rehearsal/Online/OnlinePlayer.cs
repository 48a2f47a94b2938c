using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;
using SwingvaleGame;
using Tamrik;
using Account = Tamrik.Account;

/// <summary>
/// A game without a window, on servers of its own or among others in a <see cref="Company"/>.
/// </summary>
public sealed class OnlinePlayer : TestGame
{
    readonly WrongClock computer;
    readonly bool isHost;

    public OnlinePlayer() : this(new())
    {
    }

    public OnlinePlayer(OnlinePlayerOptions options) : this(options, new(options.Company?.Clock ?? options.Clock))
    {
    }

    OnlinePlayer(OnlinePlayerOptions options, WrongClock computer) : base(
        new Surroundings
        {
            Clock = computer,
            Random = new Random(options.Seed),
            Platform = options.Platform,
            Assets = options.Shipped ?? GameFiles.Assets,
            Preferences = options.Preferences,
            FilesFolder = options.Files,
        },
        tables: null)
    {
        (this.computer, isHost) = (computer, options.Company is null);
        Company = options.Company ?? new(options.Clock, new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            AccountsFile = options.Accounts,
            PatchFolder = options.Patches,
            Clock = computer,
            Seed = options.Seed,
            PlayerBook = options.Book,
            Log = options.Log,
            SkipsLessons = !options.HasLessons,
        }, options.Saving);
        Company.Welcome(this);
        GameConfig.SetGate(Servers.GateAddress);
        if (options.Company is null)
            App.SetService(new OwnServers { ReplaceLostPass = Servers.ReplaceLostPass });
        if (options.Book is { } book)
        {
            App.SetService(BookSignIn.MakeServices(book));
            App.SetService<IGameRecords>(new BookRecords(book));
        }
        if (options.Shipped is null)
            Tables.LoadGameFiles();
    }

    /// <summary>All who play on the same servers.</summary>
    public Company Company { get; }

    public FakeTimeProvider Clock => Company.Clock;

    public LocalServers Servers => Company.Servers;

    /// <summary>The computer sleeps: its lines stand, and nothing runs.</summary>
    public bool IsAway { get; set; }

    /// <summary>Looks on after each frame, and may play.</summary>
    public Action? Watch { get; set; }

    /// <summary>By how much somebody has set the computer's date wrong.</summary>
    public TimeSpan DateError
    {
        set => computer.Error = value;
    }

    /// <summary>A match has begun with the player, whose game may not have heard of it yet.</summary>
    public bool IsAwaited => !Company.IsClosed && Servers.Matches.MatchWith(User.Suid) is not null;

    /// <summary>From the gate to the login, as the title does it.</summary>
    public void LogIn()
    {
        var isLoggedIn = false;
        ServiceMaintenance.CheckStatus(
            GameConfig.Settings.Addresses.Gate, "Dev",
            (_, contents, _, _) => throw new InvalidOperationException($"The gate is closed: {contents}"),
            (_, _, _) => { },
            (serverUrl, _) =>
            {
                Web.SetUrl(serverUrl);
                WebClient.GetInstance()
                    .RequestHandshake(GameConfig.ProtocolVersion, GameConfig.ClientVersion, "English", (_, code, _) =>
                {
                    if (code != WebClient.VersionCheckCode.LATEST)
                        throw new InvalidOperationException($"This version is {code}.");
                    Account.LoginAccountGuest((result, _, _, _) => isLoggedIn = result);
                });
            });
        Play(() => isLoggedIn);
    }

    /// <summary>Goes to the title, as at the start of the game or back from somewhere.</summary>
    public void BeginAtTitle()
    {
        if (ControllerManager.Instance.ReserveState == GameState.Title)
            App.Scenes.Load("Title");
        else
            ControllerManager.Instance.ChangeState(GameState.Title);
        Play(() => ControllerManager.Instance.Controller is TitleController);
    }

    /// <summary>
    /// From the title into the lobby, as a player who has never been here, past all that opens there on its own.
    /// </summary>
    public void ComeIn(string name = "Pip")
    {
        BeginAtTitle();
        Newcomer.ComeIn(this, name, atMost: 30);
    }

    /// <summary>Opens a page of the lobby, and lets it come to rest. A player who isn't there yet comes in first.</summary>
    public T Open<T>(LobbyPage page) where T : Component
    {
        if (LobbyController.Current is null)
        {
            ComeIn();
            Play(() => LobbyController.Current is not null && ScreenFadeManager.Instance.IsFadeEnd);
        }
        if (App.Scenes.Get<T>() is not { Owner.ActiveInTree: true })
            LobbyController.Current!.ChangePage(page);
        Play(() => App.Scenes.Get<T>() is { Owner.ActiveInTree: true });
        Run(seconds: 1);
        return App.Scenes.Get<T>()!;
    }

    /// <summary>
    /// Lets hours pass while the game stays open. A longer jump would look like a computer that has slept.
    /// </summary>
    public void Pass(TimeSpan time)
    {
        var end = Clock.GetUtcNow() + time;
        Play(() => Clock.GetUtcNow() >= end, atMost: float.PositiveInfinity, () => Clock.Advance(TimeSpan.FromSeconds(9)));
    }

    /// <summary>The computer sleeps, and wakes up.</summary>
    public void Sleep(TimeSpan time)
    {
        App.Pause(true);
        Clock.Advance(time);
        App.Pause(false);
    }

    /// <summary>The same player sits down at another computer.</summary>
    public void LogInElsewhere()
    {
        using var other = Caller.Connect(GameFiles.Settings, Servers.GateAddress).GetAwaiter().GetResult();
        other.LogIn(Account.AccountId).GetAwaiter().GetResult();
    }

    public T Ask<T>(IAsk<T> request) where T : ProtocolRes
    {
        T? answer = null;
        Web.Request(
            request, got =>
                answer = got, failed: () => throw new InvalidOperationException($"{request.GetType().Name} was refused."));
        Play(() => answer is not null);
        return answer!;
    }

    internal void Live(float time)
    {
        if (IsAway)
            return;
        App.Step(time);
        Watch?.Invoke();
    }

    protected override void Step()
    {
        Company.Step(NextFrame);
        App.Activate();
    }

    protected override string Explain() =>
        $" The scene is {ControllerManager.Instance.CurrentState}, on top lies "
            + $"{UIManager.Instance.GetCurrentPopup()?.Name ?? "nothing"}: "
            + $"{UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Explain.Text}";

    protected override void Disposing()
    {
        Company.SeeOff(this);
        if (isHost)
            Company.Dispose();
    }
}
