using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that players only get quests that suit their progress and the game modes that they play.</summary>
public sealed class QuestSelectionTests : IDisposable
{
    /// <summary>Number of random selections after which every suitable quest has appeared at least once.</summary>
    const int Draws = 400;

    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Theory]
    [InlineData(1, -1, QuestType.BattleRoyaleChannelLight1st)]
    [InlineData(1, 0, QuestType.BattleRoyaleChannelLight1st, QuestType.BattleRoyaleChannelSuper1st)]
    [InlineData(2, -1, QuestType.BattleRoyaleChannelLight1st, QuestType.BattleRoyaleChannelSuper1st)]
    [InlineData(
        2, 0, QuestType.BattleRoyaleChannelLight1st, QuestType.BattleRoyaleChannelSuper1st,
        QuestType.BattleRoyaleChannelRoyale1st)]
    public async Task BattleRoyaleQuests_OnlyRequireUnlockedClasses(int channel, int missing, params QuestType[] expected)
    {
        using var player = await fixture.Enter();
        var parks = GameFiles.Tables.BaseballStadiumTable;
        var trophies = parks.GetStadiumType(StadiumType.BattleRoyale)[channel].StadiumOpenTrophy + missing;
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            account.Profile.Duels = 100;
            account.Parks.Trophies = parks.GetStadiumType(StadiumType.Pvp)
                .Where(park => park.StadiumOpenTrophy <= trophies).ToDictionary(static park => park.StadiumId, static _ => 0);
            account.Parks.Trophies[parks.GetStadiumType(StadiumType.Pvp)[0].StadiumId] = trophies;
        });

        var seen = await DrawQuests(player);
        Assert.Equal(expected, seen.Where(static quest => quest.ToString().Contains("Channel")));
    }

    /// <summary>New players only get quests to play or win duels and to hit home runs, which need no special cards.</summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    public async Task Players_GetOnlySimpleQuestsUntilTheyHavePlayedTenDuels(int duels, bool areSimple)
    {
        using var player = await fixture.Enter();
        fixture.Servers.Store.Change(player.Suid, account => account.Profile.Duels = duels);
        QuestType[] simple =
            [QuestType.BattleMatchPlay, QuestType.BattleMatchWin, QuestType.BattleMatchHomerun, QuestType.AllModeHomerun];
        Assert.Equal(areSimple, (await DrawQuests(player)).SetEquals(simple));
    }

    async Task<SortedSet<QuestType>> DrawQuests(LobbyClient player)
    {
        var seen = new SortedSet<QuestType>();
        for (var draw = 0; draw < Draws; draw++)
        {
            foreach (var quest in (await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!)
                seen.Add((QuestType)GameFiles.Tables.QuestTable.Item(quest.QuestId)!.QuestType);
            fixture.Servers.Store.Change(player.Suid, static account => account.Quests.Quests = []);
        }
        return seen;
    }

    /// <summary>Players who avoid duels never complete quests for duels, so they get at most one such quest.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 1)]
    public async Task Quests_MatchTheGameModesThatThePlayerUses(int morePlaces, int invitations)
    {
        using var player = await fixture.Enter();
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            foreach (var park in QuestSlotRules.UnlockingParks.Take(morePlaces))
                account.Parks.Trophies[park] = 0;
        });
        var room = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0];
        fixture.Servers.Matches.RoyaleAccounts.Settle(player.Suid, new() { StadiumId = room.StadiumId, Rank = 2 });

        var draws = new List<List<string>>();
        for (var draw = 0; draw < Draws / 4; draw++)
        {
            draws.Add((await player.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!.ConvertAll(
                static quest => $"{(QuestType)GameFiles.Tables.QuestTable.Item(quest.QuestId)!.QuestType}"));
            fixture.Servers.Store.Change(player.Suid, static account => account.Quests.Quests = []);
        }
        Assert.Equal(invitations, draws.Max(static quests => quests.Count(static quest => quest.Contains("BattleMatch"))));
        Assert.Contains(draws, static quests => quests.Contains(nameof(QuestType.BattleRoyalePlay)));
    }
}
