using System.Net.Http.Headers;
using Swingvale;
using SwingvaleGame;

/// <summary>A connection to the lobby server without a game.</summary>
public sealed class LobbyClient : IDisposable
{
    readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });
    readonly BuildSettings settings;
    readonly string lobby;
    LobbyEncryptionKeys keys = new();

    LobbyClient(BuildSettings settings, string lobby) => (this.settings, this.lobby) = (settings, lobby);

    public string Pass { get; private set; } = "";

    public long Suid { get; private set; }

    public uint Hash { get; private set; }

    /// <summary>Gets the address of the lobby from the gate server, and connects to it.</summary>
    public static async Task<LobbyClient> Connect(BuildSettings settings, string gate)
    {
        using var gateClient = new LobbyClient(settings, gate);
        var addresses = await gateClient.Ask<MaintenanceCheckRes>(
            new MaintenanceCheckReq { ServerName = "Dev", Language = "English" });
        var client = new LobbyClient(settings, addresses.ServerUrl!) { Pass = settings.Keys.NewAccount };
        await client.SendHandshake();
        return client;
    }

    /// <summary>Logs in to an account, or creates a new one.</summary>
    /// <param name="isGuest">Whether the player joins the servers that run in another player's game.</param>
    public async Task LogIn(string? pass = null, bool isGuest = false)
    {
        var device = (isGuest ? "" : AuthReq.HostPrefix) + Guid.NewGuid();
        var response = await Ask<AuthRes>(new AuthReq { AccountPass = pass ?? Pass, Duid = device });
        (Pass, Suid, Hash) = (response.AccountPass!, response.Suid, response.Hash);
        keys = new(keys.HandshakeKey, Hash);
    }

    public async Task<T> Ask<T>(Protocol request) where T : ProtocolRes => await Send(new ProtocolReq(Suid, request)) switch
    {
        T { Result: Result.OK } response => response,
        var response =>
            throw new InvalidOperationException(
                $"{request.ProtocolId} was answered with {response?.ProtocolId} {response?.Result}."),
    };

    /// <summary>Sends a request. Sending the same request object again simulates a retry.</summary>
    public async Task<ProtocolRes?> Send(ProtocolReq request) =>
        LobbyMessageCodec.ReadResponse(await SendBytes(Pack(request)), keys);

    public byte[] Pack(ProtocolReq request) => LobbyMessageCodec.PackRequest(request, Hash, keys);

    public async Task<byte[]> SendBytes(byte[] bytes)
    {
        using var content = new ByteArrayContent(bytes);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/octet-stream");
        using var response = await http.PostAsync(lobby, content);
        return await response.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync();
    }

    public void Dispose() => http.Dispose();

    async Task SendHandshake()
    {
        var answer = await Ask<HandshakeRes>(new HandshakeReq
        {
            ProtocolVersion = settings.Versions.Protocol,
            ClientVersion = settings.Versions.Client,
            Language = "English",
        });
        keys = new([answer.Key1, answer.Key2, answer.Key3, answer.Key4]);
    }
}
