using System.Diagnostics;
using Engine;
using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Tests duels between a game and a server in the same process, with real sockets and a simulated clock.</summary>
public sealed class DuelServerTests : IDisposable
{
    const long Suid = 7;

    readonly Microsoft.Extensions.Time.Testing.FakeTimeProvider clock = new();
    readonly HeadlessMatch match = new(GameMode.PVP);
    readonly ServerErrorList faults = [];
    readonly AdjustableRandom random = new();
    readonly FakeDuelAccounts accounts;
    readonly DuelServer server;
    readonly BattleClient client;

    public DuelServerTests()
    {
        accounts = new(match.Match.MyInfo.Batter!.Card.BatterBasicId);
        server = new(GameFiles.CreateMatchContent(Tables, clock, seed: 1, faults) with { Random = random }, accounts);
        client = MatchServerConnections.Instance.BattleClient;
        User.Suid = Suid;
    }

    public void Dispose()
    {
        match.Dispose();
        server.Dispose();
        Assert.Empty(faults);
    }

    [Fact]
    public void DuelOverNetwork_CanBePlayedFromLoginToResult()
    {
        GameResultA? result = null;
        client.Finished += finished => User.SetDuelResult(result = finished);
        FindOpponent();
        Play(() => result is not null);

        var report = Assert.Single(accounts.Reports);
        Assert.Equal(match.Match.Win ? DuelOutcome.Won : DuelOutcome.Lost, report.Outcome);
        Assert.Equal(match.Match.MyInfo.Score, report.Score);
        Assert.Equal(match.Match.OpponentInfo.Score, report.OpponentScore);
        Assert.Equal(2 * match.Match.SelectBaseballStadium!.GoalScore, report.Score + report.OpponentScore);
        Assert.Equal(1120, User.Gold);
        Assert.Equal(20, User.Trophy);
        Assert.Equal(match.Match.BestHitDistance, report.Statistics!.HitDistance);
    }

    [Fact]
    public void Duel_ContinuesAfterReconnect()
    {
        FindOpponent();
        Play(() => match.Controller.ScoreCount == 2);
        CutConnection();
        Play(() => match.Controller.State == IngameState.Disconnect);
        Play(() =>
        {
            client.SendHitJudgeQ();
            return match.Controller.State == IngameState.HitterView;
        });
        Play(() => match.Controller.State == IngameState.GameResult);

        var read = client.Connection!.FramesRead;
        client.Send(new ReconnectQ { Suid = Suid, BattleId = client.BattleId, BattleKey = client.BattleKey });
        Play(() => client.Connection.FramesRead > read);
        Assert.Equal(IngameState.GameResult, match.Controller.State);
        Assert.Single(accounts.Reports);
    }

    [Fact]
    public void Rematch_IsReportedAsSeparateMatch()
    {
        var isAgreed = false;
        client.Processing += message => isAgreed |= message is GameRetryAll;
        FindOpponent();
        Play(() => match.Controller.State == IngameState.GameResult);
        random.IsGood = true; // this value makes the bot accept the rematch
        client.SendGameRetryQ();
        Play(() => isAgreed);
        random.IsGood = false;
        match.Controller.GameReStart();
        Play(() => match.Controller.State == IngameState.GameResult);
        Assert.Equal(2, accounts.Reports.Count);
        Assert.Equal(match.Match.MyInfo.Score, accounts.Reports[1].Score);
    }

    [Fact]
    public void ServerFailure_EndsMatchAndRefundsPlayer()
    {
        FindOpponent();
        Play(() => match.Controller.ScoreCount == 1);
        server.Dispose();
        Assert.Equal(MatchFailure.NoConnection, AwaitFailure());
        Assert.Empty(accounts.Reports);
        Assert.Equal(1, accounts.Refunds);
    }

    [Fact]
    public void PlayerReconnectingTooLate_IsToldThatMatchHasEnded()
    {
        FindOpponent();
        Play(() => match.Controller.ScoreCount == 1);
        CutConnection();
        Play(() => match.Controller.State == IngameState.Disconnect);
        for (var second = 0; second < 80; second++)
            // The clock advances in small steps, because the server treats a large step as a computer that has slept.
            clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(MatchFailure.Refused, AwaitFailure());
        Assert.Equal(Result.ReconnectBattleFinished, client.RefusalReason);
        Assert.Equal(DuelOutcome.Lost, Assert.Single(accounts.Reports).Outcome);
    }

    /// <summary>The game must show the result even if the player is disconnected for too long to reconnect.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(15, false)]
    public void DisconnectDuringMatchOverMessage_StillShowsResult(int secondsAway, bool isBack)
    {
        var (holder, isShown) = (new ResultTextHolder(), false);
        client.Finished += _ => isShown = true;
        FindOpponent();
        match.Controller.UiInGame = holder;
        Play(() => holder.End is not null);
        Wait(seconds: 1);
        CutConnection();
        for (var second = 0; second < secondsAway; second++)
            clock.Advance(TimeSpan.FromSeconds(1));
        Wait(seconds: 5);
        Assert.False(isShown);
        holder.End!();
        Play(() => isShown);
        Assert.Equal((IngameState.GameResult, isBack), (match.Controller.State, !client.GetDisconnect()));
        Assert.Single(accounts.Reports);
    }

    void CutConnection()
    {
        var connection = client.Connection!;
        connection.Close();
        Assert.True(SpinWait.SpinUntil(() => server.HasNoMessagesInTransit(connection), 60_000));
    }

    MatchFailure AwaitFailure()
    {
        MatchFailure? failure = null;
        match.Controller.Failed = reason => failure = reason;
        Play(() => failure is not null);
        return failure!.Value;
    }

    void FindOpponent()
    {
        var isReady = false;
        var (host, port, key) = server.IssueLogin(Suid);
        var screen = match.App.Scenes.Enter(new SceneObject("Matching"));
        screen.Attach(new DuelMatchmaking
        {
            Matched = () => isReady = true,
            Refused = reason => Assert.Fail($"The server rejected the player: {reason}."),
            Failed = park => Assert.Fail($"No match was found; the server suggests ballpark {park}."),
            NoConnection = () => Assert.Fail("The connection has failed."),
        }).BattleConnect(new() { BattleHost = host, BattlePort = port, BattleKey = key });
        Play(() => isReady);
        screen.Destroy();

        match.Controller.SendSyncProtocol(AwaitedServerResponse.LoadingEnd, static server => server.SendLoadingEndQ(), 25);
        Play(() => match.Controller.AllUserLoading);
        match.Controller.ControlStart();
    }

    void Play(Func<bool> until) => match.Play(new(match.Controller), until, eachFrame: () =>
    {
        clock.Advance(TimeSpan.FromSeconds(TestGame.Frame));
        Settle();
    });

    void Wait(float seconds)
    {
        var end = match.App.Time.Now + seconds;
        Play(() => match.App.Time.Now >= end);
    }

    /// <summary>Waits until the game and the server have received all messages that were sent.</summary>
    void Settle()
    {
        for (var watch = Stopwatch.StartNew(); !IsSettled(); client.Process())
            Assert.True(watch.ElapsedMilliseconds < 60_000, "Messages were still in transit after a minute.");
    }

    bool IsSettled() => client.Connection is { IsClosed: false } connection
        ? server.HasNoMessagesInTransit(connection)
        : client.State != G.Network.TcpState.Connecting;

    /// <summary>Keeps the match's final text on the screen until the test removes it.</summary>
    sealed class ResultTextHolder : IMatchHud
    {
        public Action? End { get; private set; }

        public void SetResult(Action end) => End = end;
    }

    sealed class AdjustableRandom() : Random(1)
    {
        public bool IsGood { get; set; }

        public override double NextDouble() => IsGood ? 0 : base.NextDouble();
    }

    sealed class FakeDuelAccounts(int batter) : IDuelResultService
    {
        public List<DuelPlayerResult> Reports { get; } = [];

        public Entrant? FindPlayer(string accountPass, long suid) => new(
            suid, new() { Nickname = "Pip", PlayerId = 70, Batter = new() { BesBasicId = batter, Level = 1 } },
            new Dictionary<int, int>());

        public PaidEntranceFee? PayEntrance(long suid, int stadiumId) => new(1, new(0, 950));

        public int Refunds { get; private set; }

        public void Refund(long suid, PaidEntranceFee entrance) => Refunds++;

        public GameResultA Settle(long suid, DuelPlayerResult report)
        {
            Reports.Add(report);
            return new() { TotalFreeGold = 1120, Stadiums = [new() { StadiumId = report.StadiumId, Trophy = 20 }] };
        }
    }
}
