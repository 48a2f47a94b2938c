using Server;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;
using LeagueGrade = Swingvale.LeagueGrade;

/// <summary>Tests prices and rewards by comparing a player's money, balls and trophies before and after a request.</summary>
public sealed class PriceAndRewardTests : IDisposable
{
    /// <summary>The gold and gems that each player has earned. A duel costs more gold than this.</summary>
    const int Earned = 10;

    /// <summary>The gold and gems that each player has bought.</summary>
    const int Bought = 1000;

    /// <summary>A league that pays a bonus for victories.</summary>
    const LeagueGrade League = LeagueGrade.Major1;

    static readonly (string What, Func<LobbyFixture, LobbyClient, Task> Deed, OwnedItems Change)[] prices =
    [
        ("a lost duel", static (fixture, player) => Duel(fixture, player, DuelOutcome.Lost), DuelFee),
        ("a draw with three balls", static (fixture, player) => Duel(fixture, player, DuelOutcome.Draw, thrown: 3),
            DuelFee with { FreeGold = DuelPark.EntranceFee - Earned, Balls = -3 }),
        ("a won duel", static (fixture, player) => Duel(fixture, player, DuelOutcome.Won),
            DuelFee with { FreeGold = WithBonus(DuelPark.WinGold) - Earned, Trophies = DuelPark.WinTrophy }),
        ("a duel that was won for a park's last trophy", static (fixture, player) =>
        {
            fixture.Servers.Store.Change(player.Suid, static account =>
                account.Parks.Trophies[DuelPark.StadiumId] = DuelPark.MaxTrophy - 1);
            return Duel(fixture, player, DuelOutcome.Won);
        }, DuelFee with { FreeGold = WithBonus(DuelPark.WinGold) - Earned, Trophies = DuelPark.MaxTrophy }),
        ("a duel and a masters' last round that never began", static (fixture, player) =>
        {
            var last = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament)[^1];
            foreach (var (accounts, park) in new (IMatchEntryService, BaseballStadium)[]
                { (fixture.Servers.Matches.DuelAccounts, DuelPark), (fixture.Servers.Matches.CupAccounts, last) })
            {
                accounts.Refund(player.Suid, accounts.PayEntrance(player.Suid, park.StadiumId)!.Value);
            }
            return Task.CompletedTask;
        }, default),
        ("a royale's first place", static (fixture, player) => Royale(fixture, player, rank: 1),
            new(FreeGold: WithBonus(RoyalePark.WinGold))),
        ("its second, with two balls", static (fixture, player) => Royale(fixture, player, rank: 2, thrown: 2),
            new(FreeGold: RoyalePark.EntranceFee, Balls: -2)),
        ("its third", static (fixture, player) => Royale(fixture, player, rank: 3), default),
        ("all gems for the cups that were won, with one too few for the second step", static async (fixture, player) =>
        {
            fixture.Servers.Store.Change(player.Suid, static account =>
                account.Modes.Cups[TournamentType.Ace] = new() { Wins = CupSteps[1].Wincount - 1 });
            foreach (var _ in CupSteps)
                await player.Send(new(player.Suid, new TournamentWinCountRewardTapReq { TournamentType = TournamentType.Ace }));
        }, new(FreeGems: CupSteps[0].WincountReward)),
        ("a goal's first step, with one too few for the second", static async (fixture, player) =>
        {
            foreach (var (goal, missing) in new[] { (Goal(1), 0), (Goal(2), 1) })
            {
                fixture.Servers.Matches.CupAccounts.Count(player.Suid, default, new SwingvaleTournament.GameResultQ
                {
                    AchievementCounts = new() { [AchievementType.PerfectHomerun] = goal.AchievementCondition - missing },
                });
                await player.Send(new(player.Suid, new AchievementRewardReq { AchievementId = goal.AchievementId }));
            }
        }, new(FreeGold: Goal(1).RewardValue)),
        ("the gems for all trophies of a park", static async (fixture, player) =>
        {
            fixture.Servers.Store.Change(player.Suid, static account =>
                account.Parks.Trophies[DuelPark.StadiumId] = DuelPark.MaxTrophy);
            await player.Ask<StadiumMaxTrophyRewardGetRes>(new StadiumMaxTrophyRewardGetReq { StadiumId = DuelPark.StadiumId });
            var gems = (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!
                .Single(static mail => mail.ItemType == ItemKind.Cash);
            await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = gems.Seq });
        }, new(FreeGems: DuelPark.MaxTrophy / GameFiles.Rules.TrophiesForAGem, Trophies: DuelPark.MaxTrophy)),
        ("three cards more than levels can use", static async (fixture, player) =>
        {
            var cards = CardLevelCalculator.GetCardsToMaxLevel(GameFiles.Tables, CardType.Skill, Skill, level: 1) + 3;
            fixture.Servers.Store.Change(player.Suid, account =>
            {
                account.Mails.Add(
                    new() { Seq = 1, Kind = MailTitle.Event, Item = ItemKind.Skill, ItemId = Skill, Count = cards });
                return account.LastMail = 1;
            });
            await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = 1 });
        }, new(FreeGold: 3 * GameFiles.Tables.CardMaxLevelTable.Get(
            CardInfo.Of(GameFiles.Tables, CardType.Skill, Skill).Grade)!.Reward)),
        ("gold for who can't pay a park any more", static async (fixture, player) =>
        {
            fixture.Servers.Store.Change(player.Suid, static account => account.Parks.Trophies[Endless.StadiumId] = 0);
            await player.Ask<InducePurchaseCheckRes>(new InducePurchaseCheckReq { StadiumId = Endless.StadiumId });
            await player.Ask<InducePurchaseBuyRes>(new InducePurchaseBuyReq { StadiumId = Endless.StadiumId });
        }, new(FreeGold: RescueGold, FreeGems: -Earned, Gems: Earned
            - (RescueGold / GameFiles.Rules.RescueGoldForAGem * (100 - GameFiles.Rules.RescueDiscountPercent) / 100))),
        ("a second name", static async (_, player) =>
        {
            foreach (var name in new[] { "Ann", "Anna" })
                await player.Ask<NicknameChangeRes>(new NicknameChangeReq { Nickname = name });
        }, new(Gems: Earned - GameFiles.Tables.GameModifier.GetInt(GMType.NicknameChangePrice), FreeGems: -Earned)),
        ("a second and a third flag", static async (_, player) =>
        {
            foreach (var country in new[] { "SE", "TR", "KR" })
                await player.Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = country });
        }, new(Gems: Earned - 300 - 600, FreeGems: -Earned)),
        ("a season that ended with more trophies than the last park has", static async (fixture, player) =>
        {
            await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
            fixture.Servers.Store.Change(player.Suid, static account =>
                account.Parks.Trophies[Endless.StadiumId] = Endless.MaxTrophy + 500);
            fixture.Clock.Advance((await player.Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
            await player.Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        }, new(Trophies: Endless.MaxTrophy)),
    ];

    readonly LobbyFixture fixture = new();

    static BaseballStadium DuelPark => DuelFixture.Park;

    static BaseballStadium RoyalePark => RoyaleFixture.Park;

    static List<TournamentWincountReward> CupSteps => GameFiles.ServerTables.TournamentWincountRewards.Container
        .FindAll(static row => row.ChannelType == (int)TournamentType.Ace);

    static BaseballStadium Endless => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1];

    static int RescueGold => Endless.EntranceFee * GameFiles.Rules.RescueDuels;

    /// <summary>The ID of a skill card. New players don't own any skill cards.</summary>
    static int Skill => GameFiles.Tables.SkillBasicTable.Container.Keys.First();

    static OwnedItems DuelFee => new(Gold: Earned - DuelPark.EntranceFee, FreeGold: -Earned);

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task EachPurchaseAndReward_ChangesBalanceByListedAmount()
    {
        var faults = new List<string>();
        var season = LeagueService.SeasonOf(fixture.Clock.GetUtcNow());
        foreach (var (name, action, change) in prices)
        {
            using var player = await fixture.Enter();
            var before = fixture.Servers.Store.Change(player.Suid, account =>
            {
                var wallet = account.Wallet;
                wallet.Pay(WalletChangeReason.Start, wallet.FreeGold - Earned, wallet.FreeCash - Earned);
                wallet.AddBought(WalletChangeReason.RealMoney, Bought, Bought);
                account.Collection.Balls[FakeResultService.OwnBall] = 5;
                (account.League.Date, account.League.Grade) = (season, League);
                return OwnedItems.Of(account);
            });
            await action(fixture, player);
            var made = OwnedItems.Of(fixture.Servers.Store.Find(player.Suid)!) - before;
            if (made != change)
                faults.Add($"{name}: {made} instead of {change}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static Achievement Goal(int step) => GameFiles.Tables.AchievementTable.Container.Values.Single(row =>
        row!.AchievementType == (int)AchievementType.PerfectHomerun && row.AchievementLevel == step)!;

    static int WithBonus(int prize) => prize + (int)(prize * GameFiles.Tables.LeagueGradeTable.Get(League)!.BonusGold);

    static Task Duel(LobbyFixture fixture, LobbyClient player, DuelOutcome outcome, int thrown = 0)
    {
        var accounts = fixture.Servers.Matches.DuelAccounts;
        accounts.Settle(player.Suid, new()
        {
            StadiumId = DuelPark.StadiumId,
            EntranceFee = accounts.PayEntrance(player.Suid, DuelPark.StadiumId)!.Value,
            Outcome = outcome,
            Score = 0,
            OpponentScore = 0,
            Trophies = outcome == DuelOutcome.Won ? DuelPark.WinTrophy : 0,
            Balls = new Dictionary<int, int> { [FakeResultService.OwnBall] = thrown },
        });
        return Task.CompletedTask;
    }

    static Task Royale(LobbyFixture fixture, LobbyClient player, int rank, int thrown = 0)
    {
        fixture.Servers.Matches.RoyaleAccounts.Settle(player.Suid, new()
        {
            StadiumId = RoyalePark.StadiumId,
            Rank = rank,
            Balls = new Dictionary<int, int> { [FakeResultService.OwnBall] = thrown },
        });
        return Task.CompletedTask;
    }

    /// <summary>What a player owns, or a change of it. Gold and Gems were bought, FreeGold and FreeGems earned.</summary>
    readonly record struct OwnedItems(
        long Gold = 0, long FreeGold = 0, long Gems = 0, long FreeGems = 0, int Balls = 0, int Trophies = 0)
    {
        public static OwnedItems Of(Account account) => new(
            account.Wallet.Gold, account.Wallet.FreeGold, account.Wallet.Cash, account.Wallet.FreeCash,
            account.Collection.Balls[FakeResultService.OwnBall], account.Parks.AllTrophies);

        public static OwnedItems operator -(OwnedItems after, OwnedItems before) => new(
            after.Gold - before.Gold, after.FreeGold - before.FreeGold, after.Gems - before.Gems,
            after.FreeGems - before.FreeGems, after.Balls - before.Balls, after.Trophies - before.Trophies);
    }
}
