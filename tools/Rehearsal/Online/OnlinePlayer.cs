using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;
using SwingvaleGame;
using Tamrik;
using Account = Tamrik.Account;

/// <summary>
/// A game without a window and the servers that it talks to. Time goes on only when no message is on its way, so that the same
/// steps always end the same.
/// </summary>
public sealed class OnlinePlayer : TestGame
{
    readonly FakeTimeProvider clock;

    /// <param name="preferences">What the player's computer remembers.</param>
    /// <param name="accounts">Where the servers keep the accounts.</param>
    /// <param name="files">Where the game keeps its own small files; none for a place that goes with it.</param>
    /// <param name="book">Whose sign-ins the servers take; none knows only guests.</param>
    /// <param name="shipped">What the game shipped with; none for everything.</param>
    public OnlinePlayer(
        IPreferenceStore? preferences = null, string accounts = ":memory:", string? files = null, int seed = 1, PlayerBook? book = null,
        IAssetSource? shipped = null)
        : this(new FakeTimeProvider(), preferences, accounts, files, seed, book, shipped)
    {
    }

    OnlinePlayer(
        FakeTimeProvider clock, IPreferenceStore? preferences, string accounts, string? files, int seed, PlayerBook? book,
        IAssetSource? shipped) : base(
        new Surroundings
        {
            Clock = clock,
            Random = new Random(seed),
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts },
            Assets = shipped ?? GameFiles.Assets,
            Preferences = preferences ?? new MemoryPreferences(),
            FilesFolder = files,
        },
        tables: null)
    {
        this.clock = clock;
        Servers = new(new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            AccountsFile = accounts,
            PatchFolder = GameFiles.PatchFolder,
            Clock = clock,
            Seed = seed,
            PlayerBook = book,
            SkipsLessons = true,
        });
        GameConfig.SetGate(Servers.GateAddress);
        if (book is not null)
            App.SetService(BookSignIn.MakeServices(book));
        if (shipped is null)
            TableManager.Instance.LoadGameFiles();
    }

    public FakeTimeProvider Clock => clock;

    public LocalServers Servers { get; }

    public static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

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
                WebClient.GetInstance().RequestHandshake(GameConfig.ProtocolVersion, GameConfig.ClientVersion, "English", (_, code, _) =>
                {
                    if (code != WebClient.VersionCheckCode.LATEST)
                        throw new InvalidOperationException($"This version is {code}.");
                    Account.LoginAccountGuest((result, _, _, _) => isLoggedIn = result);
                });
            });
        Play(() => isLoggedIn);
    }

    /// <summary>From the title into the lobby, as a player who has never been here.</summary>
    public void ComeIn(string name = "Pip")
    {
        App.Scenes.Load("Title");
        Play(
            () => ControllerManager.Instance.CurrentState == GameState.Lobby && ScreenFadeManager.Instance.IsFadeEnd,
            eachFrame: () => Newcomer.Act(App, name));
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
            request, got => answer = got, failed: () => throw new InvalidOperationException($"{request.GetType().Name} was refused."));
        Play(() => answer is not null);
        return answer!;
    }

    protected override void Step()
    {
        SpinWait.SpinUntil(
            () => App.Scenes.Roots.Count(root => root.Get<WebClient>() is { Client.IsInFlight: true }) <= Servers.HeldAnswers, 10_000);
        SpinWait.SpinUntil(IsMatchSettled, 10_000);
        clock.Advance(TimeSpan.FromSeconds(Frame));
        App.Step(Frame);
    }

    protected override string Explain() =>
        $" The scene is {ControllerManager.Instance.CurrentState}, on top lies {UIManager.Instance.GetCurrentPopup()?.Name ?? "nothing"}.";

    protected override void Disposing() => Servers.Dispose();

    bool IsMatchSettled()
    {
        var client = Global.Instance.BattleClient;
        client.Process();
        return client.Connection is { Closed: false } connection
            ? Servers.IsSettledWith(connection)
            : client.State != G.Network.TcpState.Connecting;
    }
}
