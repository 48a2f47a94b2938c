using System.Diagnostics;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;

/// <summary>A match server with simulated players, and a clock that the test advances.</summary>
abstract class MatchFixture<TProtocol> : IDisposable where TProtocol : class, IMessage
{
    /// <summary>Seconds from a hit until its points can be reported.</summary>
    protected const double FlightTime = 4.5;

    static readonly TimeSpan step = TimeSpan.FromMilliseconds(50);

    readonly List<TestMatchClient<TProtocol>> players = [];

    public virtual FakeTimeProvider Clock { get; } = new();

    /// <summary>The players' accounts. Batters need a high level, because the server limits the speed of their hits.</summary>
    public FakeResultService FakeAccounts { get; } = new() { Level = 10 };

    public ServerErrorList ServerErrors { get; } = [];

    public abstract MatchServer<TProtocol> Server { get; }

    /// <summary>Advances the clock in steps until the condition holds. All messages are handled before each step.</summary>
    public void AdvanceTime(Func<bool> until, double atMost = 20)
    {
        for (var left = TimeSpan.FromSeconds(atMost); ; left -= step)
        {
            Settle();
            if (until())
                return;
            Assert.True(left > TimeSpan.Zero, $"The expected state wasn't reached within {atMost} s.");
            Clock.Advance(step);
        }
    }

    public void AdvanceTime(double seconds)
    {
        var end = Clock.GetUtcNow().AddSeconds(seconds);
        AdvanceTime(() => Clock.GetUtcNow() >= end, seconds + 1);
    }

    /// <summary>Advances the clock while these players keep their connections alive.</summary>
    public void KeepAlive(int seconds, params TestMatchClient<TProtocol>[] connected)
    {
        for (var time = 0; time < seconds; time += 2)
        {
            SendKeepAlive(connected);
            AdvanceTime(2);
        }
    }

    /// <summary>Returns the next message of this type, and advances the clock until the message has arrived.</summary>
    public T Await<T>(TestMatchClient<TProtocol> player, double atMost = 20) where T : class, TProtocol
    {
        T? found = null;
        AdvanceTime(() => player.TryTake(out found), atMost);
        return found!;
    }

    /// <summary>Hits a ball and reports its points after the flight.</summary>
    /// <param name="id">The ball's number in the match.</param>
    public void Bat(TestMatchClient<TProtocol> player, int points, int id)
    {
        Hit(player);
        AdvanceTime(FlightTime);
        Report(player, points, id);
    }

    /// <summary>Hits home runs until all other players have lost their points. Returns the number of balls.</summary>
    public int HitUntilOthersAreOut(TestMatchClient<TProtocol> player)
    {
        for (var ball = 0; ; ball++)
        {
            SendKeepAlive(players.Where(static other => other.IsConnected));
            Bat(player, 8000, ball);
            AdvanceTime(0.1);
            if (player.GetAll<IScoreNotification>().Last().UserScores!.Count(static user => user.Score > 0) == 1)
                return ball + 1;
        }
    }

    /// <param name="speed">The ball's speed after the hit, in metres per second.</param>
    public static void Hit(TestMatchClient<TProtocol> player, float speed = 41)
    {
        var factory = MessageFactory.Of<TProtocol>();
        var pitch = factory.Create<IPitchingStartReport>();
        (pitch.BallType, pitch.BallSpeed) = (1, 85);
        player.Send((TProtocol)pitch);
        var hit = factory.Create<IBattedBallReport>();
        (hit.X, hit.Y, hit.V, hit.HitSpot) = (90, 40, speed, (int)HitSpot.CRITICAL);
        player.Send((TProtocol)hit);
    }

    /// <summary>Reports points to the server as a game does, even if the player hasn't hit a ball.</summary>
    public static void Report(TestMatchClient<TProtocol> player, int points, int id)
    {
        var score = MessageFactory.Of<TProtocol>().Create<IScoreReport>();
        (score.AddScore, score.ResultType, score.Id) = (points, (int)EnemyScreenType.Homerun, id);
        score.CyclingDirections = [false, true, false];
        score.SecureScore = ScoreResult.ComputeChecksum(points, 0, score.ResultType, id);
        player.Send((TProtocol)score);
    }

    /// <summary>Handles the messages that a player has received, without advancing the clock.</summary>
    public static TestMatchClient<TProtocol> Process(TestMatchClient<TProtocol> player)
    {
        player.Process();
        return player;
    }

    /// <summary>Disconnects a player and waits until the server has noticed.</summary>
    public void Disconnect(TestMatchClient<TProtocol> player)
    {
        var connection = player.Connection!;
        player.Disconnect();
        SpinWait.SpinUntil(() => Server.HasNoMessagesInTransit(connection), 60_000);
    }

    public virtual void Dispose()
    {
        players.ForEach(static player => player.Disconnect());
        Server.Dispose();
        Assert.Empty(ServerErrors);
    }

    /// <summary>Connects a player and waits until the server has received the login.</summary>
    protected TestMatchClient<TProtocol> Join(long suid, TProtocol login)
    {
        var player = new TestMatchClient<TProtocol>(suid, Server.IssueLogin(suid));
        players.Add(player);
        SpinWait.SpinUntil(() => Process(player).IsConnected, 60_000);
        player.Send(login);
        SpinWait.SpinUntil(() => Server.HasReceivedAll(player.Connection!), 60_000);
        return player;
    }

    protected MatchServerOptions Content(int seed) =>
        GameFiles.CreateMatchContent(GameFiles.MatchTables, Clock, seed, ServerErrors);

    static void SendKeepAlive(IEnumerable<TestMatchClient<TProtocol>> connected)
    {
        foreach (var player in connected)
            player.Send((TProtocol)(object)MessageFactory.Of<TProtocol>().Create<IKeepAliveMessage>());
    }

    void Settle()
    {
        var watch = Stopwatch.StartNew();
        SpinWait.SpinUntil(() => Server.IsIdle, 60_000);
        foreach (var player in players)
        {
            do
            {
                player.Process();
                Assert.True(watch.ElapsedMilliseconds < 60_000, "Messages were still in transit after a minute.");
            }
            while (player.Connection is { IsClosed: false } connection
                ? !Server.HasNoMessagesInTransit(connection) : player.IsConnecting);
        }
    }
}
