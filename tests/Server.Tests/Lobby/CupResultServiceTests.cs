using Server;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

public sealed class CupResultServiceTests
{
    static List<BaseballStadium> Parks => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament);

    [Fact]
    public async Task WinningMastersCupRound1_GivesAFreeEntryToRound2()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        var (accounts, first, last) = (fixture.Servers.Matches.CupAccounts, Parks[2], Parks[3]);
        Assert.Null(accounts.PayEntrance(player.Suid, last.StadiumId));

        Settle(first, TournamentStep.Semi, WinLoseType.Win, default);
        Assert.Equal((false, 0), await Masters());
        var gold = Settle(first, TournamentStep.Final, WinLoseType.Win, default).TotalFreeGold;
        Assert.Equal((true, 0), await Masters());

        var entrance = accounts.PayEntrance(player.Suid, last.StadiumId)!.Value;
        Assert.Equal(gold, entrance.Purse.FreeGold);
        Assert.Equal((false, 0), await Masters());
        accounts.Refund(player.Suid, entrance);
        accounts.Refund(player.Suid, entrance);
        Assert.Equal((true, 0), await Masters());

        entrance = accounts.PayEntrance(player.Suid, last.StadiumId)!.Value;
        Assert.Equal(last.WinGold / 2, Settle(last, TournamentStep.Final, WinLoseType.Draw, entrance).WinningPrize);
        Assert.Equal(first.EntranceFee, Settle(first, TournamentStep.Final, WinLoseType.Lose, default).WinningPrize);
        accounts.Refund(player.Suid, entrance);
        Assert.Equal((false, 0), await Masters());
        Settle(last, TournamentStep.Final, WinLoseType.Win, default);
        Assert.Equal((false, 1), await Masters());

        SwingvaleTournament.TournamentResult Settle(
            BaseballStadium park, TournamentStep step, WinLoseType outcome, PaidEntranceFee paid) =>
            accounts.Settle(player.Suid, new(park.StadiumId, step, outcome, paid));

        async Task<(bool HasTicket, int Wins)> Masters()
        {
            var info = (await player.Ask<TournamentInfoGetRes>(new TournamentInfoGetReq())).TournamentInfos![2];
            return (info.Round2Ticket, info.WinCount);
        }
    }

    [Fact]
    public async Task HomeRunsInACup_AdvanceQuestsThatAllowAnyGameMode()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        var quest = GameFiles.Tables.QuestTable.Container.Values.First(row => row!.QuestType == (int)QuestType.AllModeHomerun)!;
        fixture.Servers.Store.Change(player.Suid, account => account.Quests.Quests =
            [new QuestSlot { Index = 1, QuestId = quest.QuestId, Since = fixture.Clock.GetUtcNow() }]);
        fixture.Servers.Matches.CupAccounts.Count(player.Suid, default, new SwingvaleTournament.GameResultQ
        {
            AchievementCounts = new() { [AchievementType.TotalAllHomerun] = 2 },
        });
        Assert.Equal(2, fixture.Servers.Store.Find(player.Suid)!.Quests.Quests[0].Value);
    }
}
