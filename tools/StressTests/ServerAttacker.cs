using System.Net.Sockets;
using Swingvale;
using SwingvaleGame;

/// <summary>Attacks servers on the same computer with random data, many requests, new accounts and idle connections.</summary>
public static class ServerAttacker
{
    public const string Command = "attack";

    /// <summary>Number of idle connections to each server, which is more than a match server accepts.</summary>
    const int IdleConnections = 1300;

    /// <param name="gate">The secret address of the gate server, which an attacker shouldn't know.</param>
    public static async Task Attack(string gate, int[] matchPorts)
    {
        var web = new Uri(gate);
        List<Task> all = [SendRequests(gate), Forever(_ => CreateAccount(gate))];
        foreach (var address in new[] { gate, gate.Replace("Gate", "Lobby"), web.GetLeftPart(UriPartial.Authority) })
            all.Add(Forever(random => Post(address, random)));
        all.Add(Forever(random => SendRandomData(web.Port, random)));
        all.Add(Forever(_ => KeepSilent(web.Port)));
        foreach (var port in matchPorts)
        {
            all.Add(Forever(random => SendRandomData(port, random)));
            all.Add(Forever(_ => KeepSilent(port)));
        }
        await Task.WhenAll(all);
    }

    static async Task Forever(Func<Random, Task> deed)
    {
        var random = new Random();
        while (true)
        {
            try
            {
                await deed(random);
            }
            catch (Exception e) when (
                e is IOException or SocketException or HttpRequestException or OperationCanceledException
                    or InvalidOperationException)
            {
                // The servers have refused a request or closed a connection, as they should.
            }
        }
    }

    static async Task Post(string address, Random random)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        for (var i = 0; i < 1000; i++)
        {
            using var noise = new ByteArrayContent(Noise(random));
            using var _ = await http.PostAsync(address, noise);
        }
    }

    /// <summary>Sends random data, and closes the connection without waiting for a response.</summary>
    static async Task SendRandomData(int port, Random random)
    {
        using var client = new TcpClient();
        await client.ConnectAsync("127.0.0.1", port);
        for (var i = random.Next(5); i >= 0; i--)
            await client.GetStream().WriteAsync(Noise(random));
    }

    static async Task KeepSilent(int port)
    {
        var lines = new List<TcpClient>();
        try
        {
            for (var i = 0; i < IdleConnections; i++)
            {
                lines.Add(new());
                await lines[^1].ConnectAsync("127.0.0.1", port);
            }
            await Task.Delay(TimeSpan.FromSeconds(8));
        }
        finally
        {
            lines.ForEach(line => line.Dispose());
        }
    }

    static async Task SendRequests(string gate)
    {
        using var player = await LobbyClient.Connect(GameFiles.Settings, gate);
        await player.LogIn();
        for (var i = 0; ; i++)
        {
            await player.Send(new ProtocolReq(player.Suid, new GraphicsSettingReq { Level = i % 3 }));
            await player.Send(new ProtocolReq(player.Suid, new BattleConnectReq()));
        }
    }

    /// <summary>Creates an account. The attacker repeats this to fill the disk.</summary>
    static async Task CreateAccount(string gate)
    {
        using var player = await LobbyClient.Connect(GameFiles.Settings, gate);
        await player.LogIn();
    }

    static byte[] Noise(Random random)
    {
        var noise = new byte[random.Next(1, 3000)];
        random.NextBytes(noise);
        return noise;
    }
}
