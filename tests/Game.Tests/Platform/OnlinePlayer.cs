using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;
using SwingvaleGame;
using Tamrik;

/// <summary>A game without a window and the servers that it talks to. Time goes on only when no message is on its way.</summary>
sealed class OnlinePlayer : IDisposable
{
    static readonly BuildSettings settings = BuildSettings.Read(Path.Combine(ContentFolder.Find(), BuildSettings.FileName));

    readonly List<string> errors = [];

    /// <param name="preferences">What the player's computer remembers.</param>
    /// <param name="accounts">Where the servers keep the accounts.</param>
    public OnlinePlayer(IPreferenceStore? preferences = null, string accounts = ":memory:")
    {
        Servers = new(new()
        {
            ContentFolder = ContentFolder.Find(),
            Settings = settings,
            AccountsFile = accounts,
            Clock = Clock,
            Seed = 1,
            SkipsLessons = true,
        });
        App = new App(new Surroundings
        {
            Clock = Clock,
            Random = new Random(1),
            Assets = new FolderAssets(ContentFolder.Find()),
            Preferences = preferences ?? new MemoryPreferences(),
        });
        App.SetService(settings with { Addresses = settings.Addresses with { Gate = Servers.GateAddress } });
        App.Scenes.AddBuilders(typeof(SwingvaleWebClient).Assembly);
        TableManager.Instance.LoadGameFiles();
        Log.Written += Remember;
    }

    /// <summary>Errors that the test expects.</summary>
    public Predicate<string> IsExpected { get; set; } = static _ => false;

    public FakeTimeProvider Clock { get; } = new();

    public LocalServers Servers { get; }

    public App App { get; }

    public static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    /// <summary>From the gate to the login, as the title does it.</summary>
    public void LogIn()
    {
        var isLoggedIn = false;
        ServiceMaintenance.CheckStatus(
            GameConfig.Settings.Addresses.Gate, "Dev",
            (_, contents, _, _) => Assert.Fail($"The gate is closed: {contents}"),
            (_, _, _) => { },
            (serverUrl, _) =>
            {
                Web.SetUrl(serverUrl);
                WebClient.GetInstance().RequestHandshake(GameConfig.ProtocolVersion, GameConfig.ClientVersion, "English", (_, code, _) =>
                {
                    Assert.Equal(WebClient.VersionCheckCode.LATEST, code);
                    Account.LoginAccountGuest((result, _, _, _) => isLoggedIn = result);
                });
            });
        Play(() => isLoggedIn);
    }

    /// <summary>The same player sits down at another computer.</summary>
    public void LogInElsewhere()
    {
        using var other = Caller.Connect(settings, Servers.GateAddress).GetAwaiter().GetResult();
        other.LogIn(Account.AccountId).GetAwaiter().GetResult();
    }

    public T Ask<T>(IAsk<T> request) where T : ProtocolRes
    {
        T? answer = null;
        Web.Request(request, got => answer = got, failed: () => Assert.Fail($"{request.GetType().Name} was refused."));
        Play(() => answer is not null);
        return answer!;
    }

    /// <param name="eachFrame">What the player does.</param>
    public void Play(Func<bool> until, float atMost = 10, Action? eachFrame = null)
    {
        for (var left = atMost; !until(); left -= 1 / 60f)
        {
            Assert.True(left > 0, $"It didn't happen within {atMost} s.");
            eachFrame?.Invoke();
            Step();
        }
    }

    public void Dispose()
    {
        Log.Written -= Remember;
        App.Dispose();
        Servers.Dispose();
        Assert.DoesNotContain(errors, error => !IsExpected(error));
    }

    void Remember(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            errors.Add(text);
    }

    void Step()
    {
        SpinWait.SpinUntil(() => !App.Scenes.Roots.Any(root => root.Get<WebClient>() is { Client.IsInFlight: true }), 10_000);
        SpinWait.SpinUntil(IsMatchSettled, 10_000);
        Clock.Advance(TimeSpan.FromSeconds(1 / 60.0));
        App.Step(1 / 60f);
    }

    bool IsMatchSettled()
    {
        var client = Global.Instance.BattleClient;
        client.Process();
        return client.Connection is { Closed: false } connection
            ? Servers.IsSettledWith(connection)
            : client.State != G.Network.TcpState.Connecting;
    }
}
