/*
 * Drives a ProtoWebClient against a local HTTP server that answers only on demand, while a fake
 * clock decides when a request times out. A test queues requests, calls Process to move the client
 * on, takes the request from ManualServer, and then either answers it or lets time pass. What the
 * client hands out through Processing collects in the answers list.
 */
using System.Net;
using Microsoft.Extensions.Time.Testing;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests the client with a server that only responds when the test tells it to.</summary>
public sealed class ProtoWebClientTests : IDisposable
{
    readonly FakeTimeProvider clock = new();
    readonly ManualServer server = new();
    readonly ProtoWebClient client;
    readonly List<ReqAndRes> answers = [];

    public ProtoWebClientTests()
    {
        client = new ProtoWebClient(server.Address, clock) { RetryMax = 3 };
        client.Processing += answers.Add;
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void LateResponseToFirstAttempt_IsIgnoredAfterRetry()
    {
        client.Request(new KeyCountReq { Key = "first" });
        // The second request waits its turn: the server sees it only after the first has been
        // answered.
        client.Request(new KeyCountReq { Key = "second" });
        client.Process();
        var first = server.Take();
        PassTime();
        client.Process();
        var again = server.Take();
        // A resend keeps the Ticks of the first attempt and raises Retry from 0 to 1.
        Assert.Equal((first.Request.Ticks, 0, 1), (again.Request.Ticks, first.Request.Retry, again.Request.Retry));

        // The late answer carries an error and the valid one doesn't, so the result shows which of
        // them the client accepted.
        first.Answer(new KeyCountRes { Result = Result.UnknownError });
        client.Process();
        Assert.Empty(answers);
        again.Answer(new KeyCountRes());
        AwaitAnswers(1);
        Assert.Equal("first", ((KeyCountReq)answers[0].Req.Protocol!).Key);
        Assert.Equal(Result.OK, answers[0].Res!.Result);

        var second = server.Take();
        Assert.Equal("second", ((KeyCountReq)second.Request.Protocol!).Key);
        second.Answer(new KeyCountRes());
        AwaitAnswers(2);
    }

    [Fact]
    public void FailureOfLastRetry_IsReportedForAllWaitingRequests()
    {
        var (resends, lost) = (new List<int>(), new List<Protocol>());
        client.RetryOccurred += (_, count) => resends.Add(count);
        client.RetryFailed += lost.Add;
        client.Request(new KeyCountReq());
        client.Request(new AliveReq());
        // RetryMax is 3, so there are four attempts. The first three timeouts cause resends 1, 2
        // and 3, and the fourth gives up on both requests, in the order they were queued.
        for (var attempt = 0; attempt < 4; attempt++)
        {
            client.Process();
            server.Take();
            PassTime();
        }
        Assert.Equal([1, 2, 3], resends);
        Assert.Equal([ProtocolId.KeyCount, ProtocolId.Alive], lost.Select(message => message.ProtocolId));
        client.Process();
        Assert.False(client.IsInFlight);
    }

    void PassTime()
    {
        // One millisecond beyond the limit makes the attempt overdue, and Process lets the client
        // notice.
        clock.Advance(TimeSpan.FromMilliseconds(client.TimeOut + 1));
        client.Process();
    }

    /// <summary>
    /// The answer travels over a real connection, so this polls in real time for up to 60 seconds.
    /// The fake clock stands still meanwhile, so no timeout can interfere.
    /// </summary>
    void AwaitAnswers(int count) => Assert.True(SpinWait.SpinUntil(() =>
    {
        client.Process();
        return answers.Count == count;
    }, 60_000));

    /// <summary>Holds each request until the test takes it.</summary>
    sealed class ManualServer : IDisposable
    {
        readonly LocalWebServer server = new();
        readonly HttpListener listener;

        public ManualServer() => listener = server.Open();

        public string Address => server.Address;

        public ReceivedRequest Take()
        {
            // Blocks until a request arrives, so the client must have sent one first.
            var context = listener.GetContext();
            var bytes = new byte[context.Request.ContentLength64];
            context.Request.InputStream.ReadExactly(bytes);
            return new(context, MessageSerializer.Deserialize<ProtocolReq>(LobbyMessageCodec.OpenRequest(bytes, new())));
        }

        public void Dispose() => server.Dispose();
    }

    sealed record ReceivedRequest(HttpListenerContext Context, ProtocolReq Request)
    {
        public void Answer(ProtocolRes answer)
        {
            try
            {
                Context.Response.Close(LobbyMessageCodec.PackResponse(answer), willBlock: true);
            }
            catch (HttpListenerException)
            {
                // The client has already closed the connection.
            }
        }
    }
}
