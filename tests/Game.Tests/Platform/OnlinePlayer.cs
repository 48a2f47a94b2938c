using Engine;
using Microsoft.Extensions.Time.Testing;
using Server;
using SwingvaleGame;
using Tamrik;

/// <summary>A game without a window and the servers that it talks to. Time goes on only when no message is on its way.</summary>
sealed class OnlinePlayer : IDisposable
{
    static readonly BuildSettings settings = BuildSettings.Read(Path.Combine(ContentFolder.Find(), BuildSettings.FileName));

    public OnlinePlayer()
    {
        Servers = new(new()
        {
            ContentFolder = ContentFolder.Find(),
            Settings = settings,
            Clock = Clock,
            Random = new Random(1),
        });
        App = new App(new Surroundings { Clock = Clock, Assets = new FolderAssets(ContentFolder.Find()) });
        App.SetService(settings with { Addresses = settings.Addresses with { Gate = Servers.GateAddress } });
        App.Scenes.AddBuilders(typeof(SwingvaleWebClient).Assembly);
        TableManager.Instance.LoadGameFiles();
    }

    public FakeTimeProvider Clock { get; } = new();

    public LocalServers Servers { get; }

    public App App { get; }

    public static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    /// <summary>From the gate to the login, as the title does it.</summary>
    public void LogIn()
    {
        var isLoggedIn = false;
        var gate = WebClient.GetInstance(GameConfig.Settings.Addresses.Gate, dontDestroy: false);
        gate.RequestMaintenanceCheck("Dev", (_, _, _, _, _, serverUrl, _) =>
        {
            Web.SetUrl(serverUrl!);
            WebClient.GetInstance().RequestHandshake(GameConfig.ProtocolVersion, GameConfig.ClientVersion, "English", (_, code, _) =>
            {
                Assert.Equal(WebClient.VersionCheckCode.LATEST, code);
                Account.LoginAccountGuest((result, _, _, _) => isLoggedIn = result);
            });
        });
        Play(() => isLoggedIn);
        UserData.Instance.AccountId = Account.AccountId;
        UserData.Instance.Suid = WebClient.GetInstance().Client.Suid;
    }

    public T Ask<T>(Protocol request) where T : ProtocolRes
    {
        T? answer = null;
        Web.Request<T>(request, got => answer = got, failed: () => Assert.Fail($"{request.ProtocolId} was refused."));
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
        App.Dispose();
        Servers.Dispose();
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
