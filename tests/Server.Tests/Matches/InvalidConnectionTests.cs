using System.Net.Sockets;
using G.Util;
using Swingvale;
using SwingvaleBattle;

/// <summary>Tests that connections without a valid key or message are closed and don't affect players.</summary>
public sealed class InvalidConnectionTests : IDisposable
{
    readonly DuelFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    public static TheoryData<KeyIndex, byte[]> Nonsense
    {
        get
        {
            var login = MessageSerializer.Serialize<Protocol>(
                new AuthQ { AccountPass = FakeResultService.Pass, Suid = 7, StadiumId = DuelFixture.Park.StadiumId });
            return new TheoryData<KeyIndex, byte[]>
            {
                { KeyIndex.None, login },
                { KeyIndex.Common, login },
                { KeyIndex.Common, new XXTea().Encrypt(login) },
                { KeyIndex.Remote, MessageSerializer.Serialize<Protocol>(new LoadingEndQ()) },
                { KeyIndex.None, [] },
                { KeyIndex.Common, [] },
                { KeyIndex.None, [0xc1] },
                { KeyIndex.None, [0x92, 0xcd, 0x03, 0xe7, 0x90] },
            };
        }
    }

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void InvalidFirstMessage_ClosesTheConnection(KeyIndex key, byte[] body)
    {
        var invitation = fixture.Server.IssueLogin(7);
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 };
        socket.Connect(invitation.Host, invitation.Port);
        socket.Send([(byte)(body.Length + 3), 0, (byte)key, .. body]);
        Assert.Equal(0, Receive(socket));

        fixture.Await<BattleMatch>(fixture.Join(8));
        fixture.ServerErrors.Clear();
    }

    [Fact]
    public void ConnectionThatSendsNothing_IsClosedAfterFiveSeconds()
    {
        var invitation = fixture.Server.IssueLogin(7);
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 };
        socket.Connect(invitation.Host, invitation.Port);
        fixture.Await<AuthA>(fixture.Join(8)); // by then, the server has also accepted the first connection
        fixture.AdvanceTime(6.1);
        Assert.Equal(0, Receive(socket));
    }

    [Fact]
    public void ConnectionsThatSendRandomData_DoNotDisturbPlayers()
    {
        var random = new Random(1);
        var invitation = fixture.Server.IssueLogin(7);
        for (var i = 0; i < 1000; i++)
        {
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
            socket.Connect(invitation.Host, invitation.Port);
            var noise = new byte[random.Next(1, 200)];
            random.NextBytes(noise);
            if (i % 2 == 0)
                (noise[0], noise[^1]) = ((byte)noise.Length, 0);
            socket.Send(noise);
        }
        fixture.Await<BattleMatch>(fixture.Join(8));
        fixture.ServerErrors.Clear();
    }

    [Fact]
    public void FullServer_RejectsConnectionsAndLogsOnlyOneError()
    {
        using var small = new DuelFixture(mostLines: 1);
        small.Await<AuthA>(small.Join(7));
        var invitation = small.Server.IssueLogin(8);
        for (var i = 0; i < 20; i++)
        {
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 60_000 };
            socket.Connect(invitation.Host, invitation.Port);
            Assert.Equal(0, Receive(socket));
        }
        Assert.Single(small.ServerErrors.Take());
    }

    static int Receive(Socket socket)
    {
        try
        {
            return socket.Receive(new byte[16]);
        }
        catch (SocketException e) when (e.SocketErrorCode == SocketError.ConnectionReset)
        {
            return 0;
        }
    }
}
