using System.Text.Json;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that the data of simulated players is consistent and believable.</summary>
public sealed class SimulatedPlayerTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task Bot_HasSameNameAndTrophiesInRankingAndProfile()
    {
        using var player = await fixture.Enter();
        for (var day = 0; day < 2; day++)
        {
            foreach (
                var row in (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!.Ranks!.Where(
                    row => row.Suid != player.Suid).Take(5))
            {
                var profile = await Profile(row.Suid);
                Assert.Equal(
                    (row.Nickname, row.Country, row.PhotoUrl, LeagueGrade.Rookie),
                    (profile.Nickname, profile.Country, profile.PhotoUrl, profile.LeagueGrade));
                Assert.True(profile.BattleWinCount >= row.WinCount && profile.BattleGameCount >= row.WinCount + row.LoseCount);
            }
            foreach (var row in (await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).TopRanks!.Take(5))
            {
                var profile = await Profile(row.Suid);
                Assert.Equal(
                    (row.Nickname, row.Trophy, row.PreviousGlobalRank, true),
                    (profile.Nickname, profile.Trophy, profile.PreviousGlobalRank, profile.IsNationalTeam));
            }
            fixture.Clock.Advance(TimeSpan.FromDays(1));
        }

        async Task<ProfileInfo> Profile(long suid) =>
            (await player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = suid })).ProfileInfo!;
    }

    /// <summary>Simulated players can lose trophies, but they keep their cards, ballparks and records.</summary>
    [Fact]
    public void BotProfiles_KeepTheirCardsAndRecordsOverTime()
    {
        var simulatedPlayers = new SimulatedPlayers(GameFiles.Tables);
        var start = new DateTimeOffset(LeagueService.FirstSeason.AddDays(100));
        var suids = Enumerable.Range(0, SimulatedPlayers.Population / 61).Select(i => SimulatedPlayers.SuidOf(i * 61)).ToList();
        var before = suids.ConvertAll(suid => simulatedPlayers.Profile(suid, start)!);
        Assert.Contains(before, profile => profile.BattleRoyaleVictoryCount > 20);
        var most = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Max(park => park.WinTrophy);
        Assert.DoesNotContain(before, profile => profile.Trophy > profile.BattleWinCount * most);
        for (var week = 1; week <= 12; week++)
        {
            var after = suids.ConvertAll(suid => simulatedPlayers.Profile(suid, start.AddDays(week * 8))!);
            Assert.Equal(before.Select(Kept), after.Select(Kept));
            Assert.DoesNotContain(before.Zip(after), pair => pair.Second.LeagueGrade > pair.Second.LeagueBestGrade
                || Earned(pair.First).Zip(Earned(pair.Second)).Any(count => count.First > count.Second));
            before = after;
        }

        static string Kept(ProfileInfo profile) => JsonSerializer.Serialize(
            (profile.Batter, profile.StadiumId, profile.LeagueBestGrade, profile.BestHitDistance, profile.BestCombo),
            new JsonSerializerOptions { IncludeFields = true });

        static long[] Earned(ProfileInfo profile) =>
            [profile.BattleGameCount, profile.BattleWinCount, profile.BattleRoyaleVictoryCount, profile.EarnedGold];
    }

    [Fact]
    public async Task WorldRanking_ChangesDaily()
    {
        using var player = await fixture.Enter();
        var before = (await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).TopRanks!;
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        var after = (await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).TopRanks!;
        Assert.True(before.Count(row => after.Exists(other => other.Suid == row.Suid && other.Trophy != row.Trophy)) > 60);
        Assert.NotEqual(before.Select(row => row.Suid), after.Select(row => row.Suid));
        Assert.InRange(before.Count(row => after.Exists(other => other.Suid == row.Suid)), 85, 100);
    }

    [Fact]
    public async Task Bots_HaveUniqueNames()
    {
        var simulatedPlayers = new SimulatedPlayers(GameFiles.Tables);
        var names = Enumerable.Range(0, SimulatedPlayers.Population)
            .Select(number => simulatedPlayers.NameOf(SimulatedPlayers.SuidOf(number))).ToList();
        Assert.Equal(names.Count, names.Distinct(StringComparer.OrdinalIgnoreCase).Count());
        Assert.All(names, static name => Assert.True(
            NicknameAndFlagRules.HasValidLength(name) && NicknameAndFlagRules.HasValidCharacters(name), name));

        using var player = await fixture.Enter();
        using var other = await fixture.Enter();
        foreach (var (client, taken, left) in new[] { (player, "", "2"), (other, "2", "3") })
        {
            await client.Ask<NicknameChangeRes>(new NicknameChangeReq { Nickname = names[77] + taken });
            var neighbour = await client.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = SimulatedPlayers.SuidOf(77) });
            Assert.Equal(names[77] + left, neighbour.ProfileInfo!.Nickname);
        }
        await other.Refuse(Result.NicknameDuplicated, new NicknameChangeReq { Nickname = names[77].ToUpperInvariant() });
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(800, 4)]
    [InlineData(9_000, 8)]
    public void BotOpponents_HaveSimilarTrophiesAndCardLevelsToPlayer(int trophies, int level)
    {
        var simulatedPlayers = new SimulatedPlayers(GameFiles.Tables);
        var batter = GameFiles.Tables.BatterBasicTable.Container.Keys.First();
        var player = new UserSlimInfo { PlayerId = 1, Trophy = trophies, Batter = new() { BesBasicId = batter, Level = level } };
        for (var seed = 0; seed < 20; seed++)
        {
            var rival = simulatedPlayers.SelectOpponent(
                [new(1, player, new Dictionary<int, int>())], trophies, new Random(seed), fixture.Clock.GetUtcNow());
            Assert.InRange(rival.Trophy, (trophies * 0.6) - 60, (trophies * 1.4) + 60);
            Assert.InRange(rival.Batter!.Level, level - 2, level + 3);
            Assert.NotEqual(batter, rival.Batter.BesBasicId);
        }
    }

    [Fact]
    public async Task FirstOpponents_HaveDifferentBattersAndEquipment()
    {
        using var player = await fixture.Enter();
        var members = (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!.Ranks!;
        Assert.All(members.CountBy(row => row.PhotoUrl!), picture => Assert.InRange(picture.Value, 1, members.Count / 4));
        Assert.Equal(player.Suid, members[^1].Suid);
        Assert.InRange(members[^6..].Select(row => row.PhotoUrl).Distinct().Count(), 5, 6);

        var (simulatedPlayers, rivals) = (new SimulatedPlayers(GameFiles.Tables), new List<UserSlimInfo>());
        for (var i = 0; i < 5; i++)
        {
            var self = fixture.Servers.Matches.DuelAccounts.FindPlayer(player.Pass, player.Suid)!;
            rivals.Add(simulatedPlayers.SelectOpponent([self], self.Profile.Trophy, new Random(i), fixture.Clock.GetUtcNow()));
            Assert.NotEqual(self.Profile.Batter!.BesBasicId, rivals[i].Batter!.BesBasicId);
            fixture.PlayDuel(player, DuelOutcome.Won, rival: rivals[i].PlayerId);
        }
        Assert.InRange(rivals.Select(rival => rival.Batter!.BesBasicId).Distinct().Count(), 4, 5);
        Assert.InRange(rivals.Select(rival => string.Join(' ', rival.Batter!.Equipments!.Select(item => item!.BesBasicId)))
            .Distinct().Count(), 4, 5);
    }

    [Fact]
    public async Task BotOpponents_AppearInRankings()
    {
        using var player = await fixture.Enter();
        var league = (await player.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!.Ranks!;
        var (simulatedPlayers, opponents) = (new SimulatedPlayers(GameFiles.Tables), new List<long>());
        for (var i = 0; i < 20; i++)
        {
            var self = fixture.Servers.Matches.DuelAccounts.FindPlayer(player.Pass, player.Suid)!;
            opponents.Add(
                simulatedPlayers.SelectOpponent([self], self.Profile.Trophy, new Random(i), fixture.Clock.GetUtcNow()).PlayerId);
            fixture.PlayDuel(player, i < 19 ? DuelOutcome.Draw : DuelOutcome.Won, rival: opponents[^1]);
        }
        Assert.InRange(opponents.Count(rival => league.Exists(row => row.Suid == rival)), 3, 17);

        var rows = (await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).MyRanks!;
        Assert.All(opponents[^3..], rival => Assert.Contains(rows, row => row.Suid == rival));
        Assert.Equal(rows.OrderBy(row => row.Rank).Select(row => row.Suid).Distinct(), rows.Select(row => row.Suid));
        Assert.Equal(rows.OrderByDescending(row => row.Trophy).Select(row => row.Trophy), rows.Select(row => row.Trophy));
    }

    [Fact]
    public async Task AcceptedInvitation_AddsEachPlayerToTheOthersFriends()
    {
        using var host = await fixture.Enter();
        using var guest = await fixture.Enter();
        var link = (await host.Ask<FriendInviteRes>(new FriendInviteReq())).Url!;
        var token = link[(link.IndexOf('=', StringComparison.Ordinal) + 1)..];
        Assert.Equal(Result.OK, (await guest.Ask<FriendAcceptRes>(new FriendAcceptReq { InvitationToken = token })).ErrorCode);
        foreach (var player in new[] { host, guest })
        {
            var ranks = (await player.Ask<FriendRankGetRes>(new FriendRankGetReq { FacebookIds = [null!] })).Ranks!;
            Assert.Equal([host.Suid, guest.Suid], ranks.Select(static row => row.Suid));
        }

        // Several invitations on one day add only one simulated friend.
        await host.Ask<FriendInviteRes>(new FriendInviteReq());
        Assert.Equal(1, (await host.Ask<FriendInviteRewardInfoRes>(new FriendInviteRewardInfoReq())).InviteCount);
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(2, (await host.Ask<FriendInviteRewardInfoRes>(new FriendInviteRewardInfoReq())).InviteCount);
        var friends = (await host.Ask<FriendRankGetRes>(new FriendRankGetReq())).Ranks!;
        Assert.Equal([1, 2, 3], friends.Select(row => row.Rank));
        var last = GameFiles.ServerTables.FriendCountRewards.Container[^1].FriendCountRewardId;
        await host.Refuse(Result.FriendCountInsufficient, new FriendInviteRewardGetReq { Id = last });
        await host.Ask<FriendInviteRewardGetRes>(new FriendInviteRewardGetReq { Id = 1 });
    }

    [Fact]
    public async Task ThreeRealPlayersOnOneServer_CanBecomeFriends()
    {
        LobbyClient[] players = [await fixture.Enter(), await fixture.Enter(), await fixture.Enter()];
        fixture.Clock.Advance(TimeSpan.FromDays(60));
        foreach (var host in players)
        {
            var invitation = new FriendAcceptReq
            {
                InvitationToken = FriendInviteLink.ExtractToken((await host.Ask<FriendInviteRes>(new FriendInviteReq())).Url!),
            };
            foreach (var guest in players.Where(guest => guest != host))
                Assert.Equal(Result.OK, (await guest.Ask<FriendAcceptRes>(invitation)).ErrorCode);
        }
        foreach (var player in players)
        {
            var ranks = (await player.Ask<FriendRankGetRes>(new FriendRankGetReq())).Ranks!;
            Assert.Equal(players.Select(static friend => friend.Suid), ranks.Select(static row => row.Suid));
            player.Dispose();
        }
    }

    [Fact]
    public async Task NewAccount_UsesTheCountrySetOnTheComputer()
    {
        using var servers = new LocalServers(
            new() { ContentFolder = GameFiles.Folder, Settings = GameFiles.Settings, Country = "NZ" });
        using var player = await LobbyClient.Connect(GameFiles.Settings, servers.GateAddress);
        await player.LogIn();
        await player.Ask<UserDataLoadRes>(new UserDataLoadReq());
        var nations = await player.Ask<NationalRankGetRes>(new NationalRankGetReq());
        Assert.Equal((0, true), (nations.MyRanking, nations.TopRanks!.Exists(nation => nation.Country == "NZ")));
    }
}
