/*
 * Tests the TCP client and the framed connection over real loopback sockets. The listener puts
 * accepted sockets into a queue, and ConnectClient returns the client together with the server's
 * end, through which a test sends raw bytes built by Frame. The client has AutoProcess off, so
 * messages and state changes reach its callbacks when WaitUntil calls Process on the test's
 * thread. TestTcpClient records these callbacks, and the tests compare its lists and counters. A
 * test that waits in another way must therefore call Process itself or turn AutoProcess on.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using G.Network;
using G.Util;
using TcpClient = G.Network.TcpClient;

public sealed class SocketTests : IDisposable
{
    const string Key = "0123456789ABCDEFGHIJK0";

    /// <summary>
    /// Filled by the listener's callback and emptied by the tests, which may run on different
    /// threads. Take blocks until a socket is there.
    /// </summary>
    readonly BlockingCollection<Socket> accepted = [];
    readonly SocketConnectionListener listener;
    readonly TestTcpClient client = new();

    public SocketTests()
    {
        // Port 0 lets the system choose a free port, which the tests read from EndPoint.
        listener = new SocketConnectionListener(IPAddress.Loopback, 0, accepted.Add);
        client.KeyChain.Set(KeyIndex.Common, Key);
    }

    public void Dispose()
    {
        client.Disconnect();
        listener.Dispose();
    }

    /// <summary>
    /// No key is set for Group2, so its frames carry that index with an unencrypted body, and the
    /// client must still deliver them.
    /// </summary>
    [Theory]
    [InlineData(KeyIndex.None)]
    [InlineData(KeyIndex.Common)]
    [InlineData(KeyIndex.Group2)]
    public void MessagesReceivedInPieces_AreReassembled(KeyIndex key)
    {
        using var server = ConnectClient();
        var frame = Frame(key, [1, 2, 3, 4, 5, 6, 7]);
        // Splits the second of three equal frames at each position, including both ends. A plain
        // frame has 10 bytes, so cut runs from 0 to 10. At 0 the second send holds two whole
        // frames, and at 10 the first one does.
        for (var cut = 0; cut <= frame.Length; cut++)
        {
            client.Bodies.Clear();
            server.Send([.. frame, .. frame[..cut]]);
            // Waiting for the first body makes the client handle the incomplete piece before the
            // rest is sent.
            WaitUntil(() => client.Bodies.Count >= 1);
            server.Send([.. frame[cut..], .. frame]);
            WaitUntil(() => client.Bodies.Count >= 3);
            Assert.Equal(3, client.Bodies.Count);
            Assert.All(client.Bodies, body => Assert.Equal([1, 2, 3, 4, 5, 6, 7], body));
        }
    }

    [Fact]
    public void MessageCutOffByADisconnect_IsDiscarded()
    {
        for (var round = 0; round < 20; round++)
        {
            client.Bodies.Clear();
            // The second frame lacks its last byte when the server closes. If the client kept the
            // fragment, it would corrupt the first frame of the next connection.
            using (var server = ConnectClient())
                server.Send([.. Frame(KeyIndex.None, [1]), .. Frame(KeyIndex.None, [2])[..^1]]);
            WaitUntil(() => client.State == TcpState.Disconnected);

            using (var server = ConnectClient())
            {
                server.Send(Frame(KeyIndex.None, [3]));
                WaitUntil(() => client.Bodies.Count == 2);
            }
            WaitUntil(() => client.State == TcpState.Disconnected);
            Assert.Equal([[1], [3]], client.Bodies);
        }
        // Each of the 20 rounds connects twice and loses both connections.
        Assert.Equal((40, 40), (client.Connects, client.Losses));
    }

    [Fact]
    public void QuickReconnects_NeverDuplicateOrMixUpMessages()
    {
        var received = new ConcurrentQueue<(Socket Socket, byte Round, byte Number)>();
        var keys = new KeyChain();
        keys.Set(KeyIndex.Common, Key);
        using var echo = new SocketConnectionListener(IPAddress.Loopback, 0, socket =>
        {
            // The callback uses peer, which is assigned only when the constructor returns. Start
            // therefore comes after the assignment.
            SocketFrameConnection? peer = null;
            var gate = new Lock();
            peer = new SocketFrameConnection(socket, () =>
            {
                // Lets one callback at a time process this connection, so that messages are
                // recorded and echoed in the order of arrival.
                lock (gate)
                {
                    peer!.Process(keys, (body, key) =>
                    {
                        received.Enqueue((socket, body.Span[0], body.Span[1]));
                        peer.Send(keys, key, body.ToArray(), 0, body.Length);
                        return true;
                    });
                }
            });
            peer.Start();
        });
        for (byte round = 0; round < 99; round++)
        {
            client.Bodies.Clear();
            Assert.True(client.Connect(IPAddress.Loopback, echo.EndPoint.Port));
            WaitUntil(() => client.State == TcpState.Connected);
            for (byte number = 0; number < 10; number++)
                client.Send([round, number], 0, 2, number % 2 == 0 ? KeyIndex.Common : KeyIndex.None);
            // Disconnects after 0 to 10 echoes, so that connections end at different stages of the
            // exchange. In the last round, 98 % 11 is 10, so all ten messages have arrived and can
            // be counted below.
            var expected = round % 11;
            WaitUntil(() => client.Bodies.Count >= expected);
            client.Disconnect();
            // Echoes may be missing at the end, but those received must belong to this round and
            // be numbered from 0 without gaps.
            Assert.All(client.Bodies.Index(), body => Assert.Equal([round, (byte)body.Index], body.Item));
        }
        Assert.Equal(10, received.Count(message => message.Round == 98));
        // Each server socket must have seen a single round, with its messages in order. A message
        // left over from an earlier connection would add a second round.
        foreach (var connection in received.GroupBy(message => message.Socket))
        {
            Assert.Single(connection.Select(message => message.Round).Distinct());
            Assert.Equal(Enumerable.Range(0, connection.Count()), connection.Select(message => (int)message.Number));
        }
    }

    [Fact]
    public void ClientThatReadsLate_ReceivesAllMessages()
    {
        using var socket = ConnectClient();
        var server = new SocketFrameConnection(socket);
        server.Start();
        const int Count = 400;
        var body = new byte[1000];
        for (var i = 0; i < Count; i++)
        {
            BinaryPrimitives.WriteInt32LittleEndian(body, i);
            server.Send(client.KeyChain, KeyIndex.Common, body, 0, body.Length);
        }
        // Nothing calls Process during the sends and this pause, so the 400 messages of 1000 bytes
        // have to wait until the client reads.
        Thread.Sleep(50);
        WaitUntil(() => client.Bodies.Count == Count);
        Assert.Equal(Enumerable.Range(0, Count), client.Bodies.Select(b => BinaryPrimitives.ReadInt32LittleEndian(b)));
        Assert.Equal(TcpState.Connected, client.State);
        Assert.Equal(server.FramesSent, client.Connection!.FramesRead);
    }

    /// <summary>
    /// The first two bytes are the frame length, low byte first, including the 3 header bytes. The
    /// cases are a length of 2, shorter than the header; 0x1004 or 4100, which is too long; an
    /// empty body marked as encrypted; and 8 body bytes that aren't valid encrypted data.
    /// </summary>
    public static TheoryData<byte[]> BrokenBytes => new()
    {
        new byte[] { 2, 0, 0 },
        new byte[] { 0x04, 0x10, 0 },
        new byte[] { 3, 0, (byte)KeyIndex.Common },
        new byte[] { 11, 0, (byte)KeyIndex.Common, 9, 9, 9, 9, 9, 9, 9, 9 },
    };

    [Theory]
    [MemberData(nameof(BrokenBytes))]
    public void InvalidBytes_CloseTheConnection(byte[] bytes)
    {
        using var server = ConnectClient();
        // The largest valid frame comes first and must still be delivered, although the bytes
        // behind it close the connection.
        server.Send([.. Frame(KeyIndex.None, new byte[SocketFrameConnection.MaxBodySize]), .. bytes]);
        WaitUntil(() => client.State == TcpState.Disconnected);
        Assert.Equal(SocketFrameConnection.MaxBodySize, Assert.Single(client.Bodies).Length);
        Assert.Equal(1, client.Losses);
    }

    [Fact]
    public void ConnectingToUnresponsiveServer_FailsWithoutBlocking()
    {
        using var unresponsive = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        unresponsive.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        // The socket listens but doesn't accept, and several clients compete for its minimal
        // queue, so that the impatient one has to wait until its timeout.
        unresponsive.Listen(0);
        var port = ((IPEndPoint)unresponsive.LocalEndPoint!).Port;
        var clients = Enumerable.Range(0, 3).Select(static _ => new TestTcpClient()).ToList();
        var impatient = new TestTcpClient { ConnectTimeout = TimeSpan.FromSeconds(0.1) };

        var watch = Stopwatch.StartNew();
        Assert.All([.. clients, impatient], waiting => Assert.True(waiting.Connect("127.0.0.1", port)));
        // A Connect that waited for the server would take up to the client's timeout of one
        // minute.
        Assert.True(watch.Elapsed < client.ConnectTimeout, $"Connecting blocked the caller for {watch.ElapsedMilliseconds} ms.");
        // This client is still connecting, so a second attempt is refused.
        Assert.False(clients[^1].Connect());

        // The impatient client must be passed here, because the shorter overload processes only
        // the client field.
        WaitUntil(() => impatient.State == TcpState.Disconnected, impatient);
        Assert.Equal((0, 1), (impatient.Connects, impatient.Failures));
        clients.ForEach(waiting => waiting.Disconnect());
    }

    [Fact]
    public void AutoProcess_HandlesMessagesAsTheyArrive()
    {
        client.AutoProcess = true;
        Assert.True(client.Connect(IPAddress.Loopback, listener.EndPoint.Port));
        using (var server = accepted.Take())
        {
            server.Send(Frame(KeyIndex.Common, [5]));
            // WaitUntil would call Process and hide a failure of AutoProcess, so this test only
            // watches the results. The server stays open until the message has arrived.
            Assert.True(SpinWait.SpinUntil(() => client.Bodies.Count == 1, 60_000));
        }
        Assert.True(SpinWait.SpinUntil(() => client.Losses == 1, 60_000));
    }

    [Fact]
    public void SendingWhileDisconnected_DoesNothing()
    {
        client.Send([1], 0, 1, KeyIndex.None);
        client.Process();
        client.Disconnect();
        // No address has been given yet, so Connect has nothing to repeat and returns false.
        Assert.False(client.Connect());
        Assert.Equal((0, 1, 0), (client.Connects, client.Failures, client.Losses));
        // Connect returns true before the name is resolved, so the failure arrives later through
        // OnConnect.
        Assert.True(client.Connect("no-such-host.invalid", 1));
        WaitUntil(() => client.Failures == 2);
    }

    /// <summary>
    /// Builds a frame independently of the sending code: length with header, low byte first, then
    /// key index and body. Encrypt returns null for an index without a key, and the body then stays
    /// plain. Seven plain bytes give a length of 10, written as 10, 0.
    /// </summary>
    static byte[] Frame(KeyIndex index, byte[] body)
    {
        var keys = new KeyChain();
        keys.Set(KeyIndex.Common, Key);
        body = keys.Encrypt(index, body, 0, body.Length) ?? body;
        var length = body.Length + 3;
        return [(byte)length, (byte)(length >> 8), (byte)index, .. body];
    }

    /// <summary>
    /// The client can be connected before the listener's callback has run, so Take may wait for the
    /// socket. The caller must dispose it.
    /// </summary>
    Socket ConnectClient()
    {
        Assert.True(client.Connect(IPAddress.Loopback, listener.EndPoint.Port));
        WaitUntil(() => client.State == TcpState.Connected);
        return accepted.Take();
    }

    void WaitUntil(Func<bool> done) => WaitUntil(done, client);

    /// <summary>
    /// Processes before each check, so a condition that depends on callbacks can become true. After
    /// 60 seconds the test fails with the client's state and last fault.
    /// </summary>
    static void WaitUntil(Func<bool> done, TestTcpClient waiting)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Yield())
        {
            waiting.Process();
            if (done())
                return;
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(60), $"Timeout: {waiting.State}, {waiting.Fault}.");
        }
    }

    sealed class TestTcpClient : TcpClient
    {
        /// <summary>Creates a client with a long connection timeout, because the computer may be busy.</summary>
        public TestTcpClient() => (AutoProcess, ConnectTimeout) = (false, TimeSpan.FromMinutes(1));

        public List<byte[]> Bodies { get; } = [];
        public int Connects { get; private set; }
        public int Failures { get; private set; }
        public int Losses { get; private set; }
        public string Fault { get; private set; } = "without a fault";

        /// <summary>
        /// Error 0 means success; other values count as a failed attempt, not as a loss.
        /// </summary>
        protected override void OnConnect(int error)
        {
            if (error == 0)
                Connects++;
            else
                Failures++;
        }

        protected override void OnDisconnect() => Losses++;

        protected override void OnFault(string text, Exception? cause) => Fault = $"{text} {cause}";

        protected override bool OnProcess(ReadOnlyMemory<byte> body, KeyIndex key)
        {
            // The copy keeps the body valid after the callback returns.
            Bodies.Add(body.ToArray());
            return true;
        }
    }
}
