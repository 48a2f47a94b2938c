using Server;
using Swingvale;
using SwingvaleGame;

public sealed class LobbyRequestTests : IDisposable
{
    internal static readonly Type[] NeverSent =
    [
        typeof(FreeBoxOpenReq), typeof(LeagueGradeGetReq), typeof(TournamentRankGetReq), typeof(ShopPackageBuyReq),
        typeof(ApnsRegisterReq), typeof(FcmUnregisterReq), typeof(BattleRoyaleWinCountRewardTapReq),
        typeof(MaintenanceCheckReq),
    ];

    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task EveryRequestType_IsHandledByTheServer()
    {
        using var player = await fixture.Enter();
        var requests = typeof(Protocol).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Protocol)) && !NeverSent.Contains(type));
        var failures = new List<string>();
        foreach (var request in requests.Select(type => (Protocol)Activator.CreateInstance(type)!))
        {
            var answer = await player.Send(new ProtocolReq(player.Suid, request));
            if (answer?.Result is null or Result.NotImplemented or Result.UnknownError)
                failures.Add($"{request.ProtocolId}: {answer?.Result}");
        }
        Assert.Empty(failures);
    }

    [Fact]
    public async Task RepeatedRequest_ReturnsSameAnswerWithoutPayingTwice()
    {
        using var player = await fixture.Enter();
        var gift = new ProtocolReq(player.Suid, new AttendanceRewardGetReq());
        var first = (AttendanceRewardGetRes)(await player.Send(gift))!;
        gift.Retry++;
        var second = (AttendanceRewardGetRes)(await player.Send(gift))!;
        Assert.Equal(Result.OK, second.Result);
        Assert.Equal(first.TotalFreeGold, second.TotalFreeGold);
        Assert.Equal(first.TotalFreeGold, (await player.Load()).Player!.TotalFreeGold);
        await player.Refuse(Result.DailyPresentCoolTime, new AttendanceRewardGetReq());
    }

    /// <summary>On a bad connection, the game repeats its login request and may receive either of the two responses.</summary>
    [Fact]
    public async Task RepeatedLoginRequest_ReturnsSameSession()
    {
        using var game = await LobbyClient.Connect(GameFiles.Settings, fixture.Servers.GateAddress);
        var pass = game.Pass;
        for (var visit = 0; visit < 2; visit++)
        {
            var login = new ProtocolReq(0, new AuthReq { AccountPass = pass, Duid = AuthReq.HostPrefix });
            var first = (AuthRes)(await game.Send(login))!;
            login.Retry++;
            var second = (AuthRes)(await game.Send(login))!;
            Assert.Equal((Result.OK, first.Hash), (second.Result, second.Hash));
            pass = first.AccountPass!;
        }
    }

    [Fact]
    public async Task RequestsThatBreakGameRules_ReturnTheReason()
    {
        using var player = await fixture.Enter();
        await player.FinishTutorial(fixture, "Pip");
        var own = (await player.Load()).Player!;
        var cap = own.Equipments!.Find(
            card => GameFiles.Tables.EquipmentBasicTable.Item(card.BesBasicId)!.EquipType == (int)EquipType.Hat)!.BesBasicId;
        (Result Reason, Protocol Request)[] refusals =
        [
            (Result.NicknameNotChanged, new NicknameChangeReq { Nickname = "Pip" }),
            (Result.NicknameCursed, new NicknameChangeReq { Nickname = "Pi\u200Bp" }),
            (Result.NicknameCursed, new NicknameChangeReq { Nickname = "\u3164\u3164" }),
            (Result.NicknameCursed, new NicknameChangeReq { Nickname = "\u0301Pip" }),
            (Result.RewardBoxAlreadyOpened, new RewardBoxOpenReq { RewardBoxSeq = 1 }),
            (Result.RewardBoxNotExists, new RewardBoxOpenReq { RewardBoxSeq = 99 }),
            (Result.CardTypeUnknown, new CardLevelUpReq { BasicId = own.CurrentBatter }),
            (Result.CardEquipWrongPosition, new CardEquipReq
            {
                CardType = CardType.Equipment, BatterBasicId = own.CurrentBatter, BesBasicId = cap, Position = (int)EquipType.Bat,
            }),
            (Result.OpeningMissionUnknownType, new OpeningMissionGameStartReq { OpMissionType = 99 }),
            (Result.OpeningMissionWrongId, new OpeningMissionGameStartReq { OpMissionType = 5 }),
        ];
        foreach (var (reason, request) in refusals)
            await player.Refuse(reason, request);
    }

    /// <summary>Other programs can find the servers' port, but they don't know the secret part of the address.</summary>
    [Theory]
    [InlineData("Gate")]
    [InlineData("Lobby")]
    public async Task RequestWithoutSecretPathInUrl_ReturnsNotFound(string path)
    {
        using var stranger = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var answer = await stranger.PostAsync(
            new Uri(new Uri(fixture.Servers.GateAddress), "/" + path), new ByteArrayContent([0, 0, 0, 0, 0]));
        Assert.Equal(System.Net.HttpStatusCode.NotFound, answer.StatusCode);
    }

    /// <summary>The servers' public address may differ from the address on which they accept connections.</summary>
    [Fact]
    public async Task Players_ReceiveTheServersPublicAddress()
    {
        using var servers = new LocalServers(new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            NetworkSettings = new() { Host = "localhost" },
        });
        Assert.StartsWith("http://localhost:", servers.GateAddress, StringComparison.Ordinal);
        using var player = await LobbyClient.Connect(GameFiles.Settings, servers.GateAddress);
        await player.LogIn();
        Assert.Equal("localhost", (await player.Ask<BattleConnectRes>(new BattleConnectReq())).BattleHost);
    }

    [Fact]
    public async Task AccountCreation_IsRateLimited()
    {
        const int most = 30;
        for (var i = 0; i < most; i++)
            (await fixture.Enter()).Dispose();
        await Assert.ThrowsAsync<InvalidOperationException>(() => fixture.Enter());
        fixture.Clock.Advance(TimeSpan.FromMinutes(5));
        (await fixture.Enter()).Dispose();
        await Assert.ThrowsAsync<InvalidOperationException>(() => fixture.Enter());
    }

    [Fact]
    public async Task DamagedOrUnauthorisedRequests_ReturnTheRightError()
    {
        using var player = await fixture.Enter();
        using var other = await fixture.Enter();
        Assert.Equal(
            Result.AuthenticationFailed, (await player.Send(new ProtocolReq(other.Suid, new UserDataLoadReq())))!.Result);

        var sealedRequest = player.Pack(new ProtocolReq(player.Suid, new UserDataLoadReq()));
        await Check(Result.ProtocolFormatError, []);
        await Check(Result.ProtocolFormatError, sealedRequest[..5]);
        await Check(Result.ProtocolFormatError, new byte[200_000]);
        await Check(Result.DecryptionFailed, [.. sealedRequest[..^3], 1, 2, 3]);
        await Check(Result.AuthenticationExpired, [2, 1, 2, 3, 4, .. sealedRequest[5..]]);
        await Check(Result.DeserializationFailed, [0, 0, 0, 0, 0, 0xC1, 0xC1]);
        var open = MessageSerializer.Serialize(new ProtocolReq(player.Suid, new UserDataLoadReq()));
        await Check(Result.EncryptionLevelError, [0, .. sealedRequest[1..5], .. open]);

        // A player's second login ends the first session.
        using var again = await fixture.Enter(player.Pass);
        Assert.Equal(player.Suid, again.Suid);
        await Check(Result.AuthenticationExpired, sealedRequest);

        async Task Check(Result expected, byte[] request) =>
            Assert.Equal(expected, LobbyMessageCodec.ReadResponse(await player.SendBytes(request), new())!.Result);
    }
}
