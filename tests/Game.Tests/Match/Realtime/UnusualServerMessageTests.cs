using System.Net;
using Engine;
using G.Network;
using G.Util;
using Swingvale;
using SwingvaleBattle;
using Royales = SwingvaleBattleRoyale;

/// <summary>Tests single messages from a match server, including some that the game's own servers never send.</summary>
public sealed class UnusualServerMessageTests : IDisposable
{
    readonly HeadlessMatch match = new(GameMode.PVP);
    readonly KeyChain keys = new();
    readonly SocketConnectionListener listener;
    readonly BattleClient client;
    readonly OpponentViewRecorder seen = new();
    SocketFrameConnection? server;

    public UnusualServerMessageTests()
    {
        listener = new(IPAddress.Loopback, 0, socket =>
        {
            var connection = new SocketFrameConnection(socket);
            connection.Start();
            Volatile.Write(ref server, connection);
        });
        client = MatchServerConnections.Instance.BattleClient;
        keys.Set(KeyIndex.Group1);
        client.BattleKey = ConvertEx.ToBase62(keys.GetKey(KeyIndex.Group1)!);
        client.KeyChain.Set(KeyIndex.Remote);
        client.Connect("127.0.0.1", listener.EndPoint.Port);
        Await(() => Volatile.Read(ref server) is not null && client.State == TcpState.Connected);
    }

    public void Dispose()
    {
        match.Dispose();
        listener.Dispose();
    }

    [Fact]
    public void OpponentWhoReconnects_IsNoLongerMarkedAsDisconnected()
    {
        var opponent = match.Match.OpponentInfo;
        opponent.IsOpponentExist = opponent.IsAlive = true;
        Say(new Disconnected { PlayerId = opponent.PlayerId });
        Assert.Equal((false, false), (opponent.IsOpponentExist, opponent.IsAlive));
        Say(new ReconnectB { PlayerId = opponent.PlayerId });
        Assert.Equal((true, true), (opponent.IsOpponentExist, opponent.IsAlive));
        Assert.Equal(TcpState.Connected, client.State);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OpponentLeavingAfterDraw_IsNotShownAsDisconnected(bool hasGone)
    {
        match.Controller.ControlStart();
        match.Match.OpponentExist = true;
        if (hasGone)
            Say(new Disconnected { PlayerId = match.Match.OpponentInfo.PlayerId });
        Say(new GameEndAll { WinnerId = -1 });
        Say(new Disconnected { PlayerId = match.Match.OpponentInfo.PlayerId });
        Assert.Equal((true, hasGone), (match.Match.Draw, match.Match.IsOpponentDisconnected));
    }

    [Theory]
    [InlineData("92CD03E791CD03E7")]
    [InlineData("92689165")]
    public void UnknownServerMessage_EndsDuelConnectionButNotCupConnection(string text)
    {
        var (duel, cup, received) = (server!, MatchServerConnections.Instance.TournamentClient, 0);
        cup.Processing += _ => received++;
        cup.Connect("127.0.0.1", listener.EndPoint.Port);
        Await(() => Volatile.Read(ref server) != duel && cup.State == TcpState.Connected);
        var bytes = Convert.FromHexString(text);
        foreach (var line in new[] { duel, server! })
            line.Send(keys, KeyIndex.None, bytes, 0, bytes.Length);
        Await(() => client.State == TcpState.Disconnected && cup.Connection is not { FramesRead: 0 });
        Assert.Equal((TcpState.Connected, 0), (cup.State, received));
    }

    [Theory]
    [InlineData(30, HitSpot.PERFECT)]
    [InlineData(2, HitSpot.BAD)]
    public void OpponentsHit_IsShownAsPerfectOnlyIfHomeRun(int angle, HitSpot shown)
    {
        ShowHit(angle);
        Assert.Equal([shown], seen.Spots);
    }

    /// <summary>If the game simulated an opponent's line drive as a normal hit, the ball might stay in the ballpark.</summary>
    [Fact]
    public void OpponentsLineDrive_LooksTheSameToBothPlayers()
    {
        ShowHit(angle: 33, isLiner: true);
        var own = new BallData();
        var hit = new HittingBallParameter
        {
            AngX = 90,
            AngY = 33,
            V = 50,
            StPos = new(0, 0.8f, 0.5f),
            HitSpot = HitSpot.PERFECT,
            BLiner = true,
        };
        var speed = match.Controller.Opponents[0]!.Hitter.Stats.BallflightTime;
        BallFlight.Compute(BallFlightStart.FromHit(hit, speed, Tables.GameModifier), match.Controller.BallPark, own);
        var shown = match.Controller.HittingBallMgr.HittingBalls.Single(static ball => ball.IsFlying);
        Assert.Equal(own.Distance, shown.Data.Distance);
    }

    [Fact]
    public void PointsBlockedByOpponentsSkill_AreShownAsDeduction()
    {
        var display = match.ShowDisplay();
        match.Controller.ControlStart();
        client.OpponentDisplay = display;
        var (own, rival) = (match.Match.MyInfo, match.Match.OpponentInfo);
        var pillows = Tables.SkillTable.Container.Values.First(
            static row => Tables.SkillBasicTable.Item(row!.SkillBasicId)?.SkillIcon == "Sk_PillowFort")!;
        display.ShowBallScore(HitResultBannerType.Homerun, 900, default);
        display.SetScoreText(SysMessageType.Ingame_Distance, 900);
        match.App.Run(seconds: 0.6f);
        Say(new ScoreResultA
        {
            PlayerId = own.PlayerId,
            UserScores =
            [
                new() { PlayerId = own.PlayerId, Score = own.Score + 500 },
                new() { PlayerId = rival.PlayerId, Score = rival.Score - 500, PassiveIds = [pillows.SkillId] },
            ],
        });
        display.HideBallScore();
        match.App.Run(seconds: 0.5f);
        var lines = display.UiScoreTexts.Owner.GetAllInChildren<ScoreBreakdownLine>()
            .Where(static line => line.Line.IsActiveInTree);
        Assert.Equal(["+900", "-400"], lines.Select(static line => line.Points.Text).Order(StringComparer.Ordinal));
        Assert.Equal(
            ("+500", "Sk_PillowFort_S"), (display.UiScoreTexts.TotalLabel.Text, display.Banners.ProtectionIcon.SpriteName));
        var face = ((TopGaugePVP)display.TopGauge).UiUserInfos[1].PhotoUI.Owner;
        Assert.True(
            display.Banners.ProtectionIcon.PaintOrder > face.GetAllInChildren<Widget>().Max(static part => part.PaintOrder));
    }

    [Fact]
    public void EndOfDuel_UpdatesOpponentsTrophyCount()
    {
        var opponent = match.Match.OpponentInfo;
        opponent.UserSlimData = new() { PlayerId = 2, Trophy = 5 };
        Say(new GameResultA { PlayerId = 2, Stadiums = [new() { Trophy = 30 }, new() { Trophy = 12 }] });
        Assert.Equal(42, opponent.UserSlimData.Trophy);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void SkillHittingSeveralPlayers_ShowsEffectOnVisibleTarget(long striker, long watched)
    {
        using var royale = new HeadlessMatch(GameMode.BattleRoyale);
        royale.Controller.ControlStart();
        royale.Match.SetUserRank(reset: true);
        var (duel, player) = (server, MatchServerConnections.Instance.BattleRoyaleClient);
        (player.OpponentDisplay, player.BattleKey) = (seen, client.BattleKey);
        player.Connect("127.0.0.1", listener.EndPoint.Port);
        Await(() => Step() == TcpState.Connected && Volatile.Read(ref server) != duel);
        var strike = MessageSerializer.Serialize<Royales.Protocol>(new Royales.SkillObjectCrashA
        {
            PlayerId = striker,
            Passives = [new() { PlayerId = 7, PassiveId = 70 }, new() { PlayerId = watched, PassiveId = 5 }],
        });
        server!.Send(keys, KeyIndex.Group1, strike, 0, strike.Length);
        Await(() => Step() == TcpState.Connected && seen.Skills.Count > 0);
        Assert.Equal([(5, striker, watched)], seen.Skills);

        TcpState Step()
        {
            player.Process();
            return player.State;
        }
    }

    void ShowHit(int angle, bool isLiner = false)
    {
        match.Controller.ControlStart();
        client.OpponentDisplay = seen;
        var ball = Tables.PitchingBallTable.Container.Keys.First();
        Say(new PitchingStartA { BallType = ball, BallSpeed = 80, ArrivePosY = 1 });
        Assert.True(match.App.RunUntil(() => match.Controller.Opponents[0]!.PitchingBall.Pitch.Ball is not null, 5));
        Say(new HittingBallDataA
        {
            X = 90,
            Y = angle,
            V = 50,
            BallPosY = 0.8f,
            BallPosZ = 0.5f,
            HitSpot = (int)HitSpot.PERFECT,
            Liner = isLiner,
        });
    }

    void Say(Protocol message)
    {
        var bytes = MessageSerializer.Serialize(message);
        server!.Send(keys, KeyIndex.Group1, bytes, 0, bytes.Length);
        var read = client.Connection!.FramesRead;
        Await(() => client.Connection?.FramesRead > read);
    }

    void Await(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            client.Process();
            MatchServerConnections.Instance.TournamentClient.Process();
            return condition();
        }, 60_000));

    sealed class OpponentViewRecorder : IOpponentDisplay
    {
        public List<HitSpot> Spots { get; } = [];

        public List<(int Skill, long From, long To)> Skills { get; } = [];

        public void PlayEnemyScreen(long playerId, HitSpot spot) => Spots.Add(spot);

        public void FlySkill(int skillId, long fromId, long toId) => Skills.Add((skillId, fromId, toId));
    }
}
