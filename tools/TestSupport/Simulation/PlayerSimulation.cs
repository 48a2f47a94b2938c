using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Simulates a player's days on the real servers. The same profile leads to the same result.</summary>
public sealed partial class PlayerSimulation : IDisposable
{
    /// <summary>The player chooses ballparks and buys cards so that the remaining gold covers this many entry fees.</summary>
    const int FeesKept = 10;

    /// <summary>The player only buys boxes if this many gems remain.</summary>
    const int GemsKept = 10;

    readonly FakeTimeProvider clock = new(new(2026, 3, 16, 8, 0, 0, TimeSpan.Zero));
    readonly LocalServers servers;
    readonly Random random;
    readonly List<SimulationLogEntry> diary = [];

    PlayerSimulation(SimulatedPlayerProfile habit, string accounts)
    {
        Profile = habit;
        random = new(7 * habit.Seed);
        servers = new(new()
        {
            ContentFolder = GameFiles.Folder,
            AccountsFile = accounts,
            Settings = GameFiles.Settings,
            Clock = clock,
            Seed = habit.Seed,
            SkipsTutorial = true,
            Country = "ES",
        });
        var content = GameFiles.CreateMatchContent(Tables, clock, seed: habit.Seed, NullLogger.Instance);
        services = new(
            content with
            {
                // Use this simulation's own opponents. A cache shared by all simulations would be too small for their dates.
                SelectSimulatedPlayer = (present, trophies) =>
                    servers.Services.SimulatedPlayers.SelectOpponent(present, trophies, content.Random, clock.GetUtcNow()),
            },
            new());
    }

    public SimulatedPlayerProfile Profile { get; }

    public LobbyClient Client { get; private set; } = null!;

    public int Day { get; private set; }

    public IReadOnlyList<SimulationLogEntry> Diary => diary;

    /// <summary>Number of duels that the player couldn't afford.</summary>
    public int UnaffordableDuels { get; private set; }

    public int Played { get; private set; }

    public int Purchases { get; private set; }

    static TableManager Tables => GameFiles.Tables;

    public static async Task<PlayerSimulation> Begin(SimulatedPlayerProfile habit, string accounts = ":memory:")
    {
        var simulation = new PlayerSimulation(habit, accounts);
        simulation.Client = await LobbyClient.Connect(GameFiles.Settings, simulation.servers.GateAddress);
        await simulation.Client.LogIn();
        await simulation.Client.Ask<NicknameChangeRes>(new NicknameChangeReq { Nickname = "Wanderer" });
        return simulation;
    }

    /// <param name="seen">Called at the end of each session.</param>
    public async Task PlayDay(Func<Task>? seen = null)
    {
        Day++;
        if ((Day - 1) % Profile.DayInterval > 0)
        {
            clock.Advance(TimeSpan.FromDays(1));
            return;
        }
        for (var visit = 0; visit < Profile.SessionsPerDay; visit++)
        {
            await RecordNews();
            await Play(Profile.DuelsPerSession);
            await ClaimRewards();
            await LevelUpCards();
            await EquipBestCards();
            await Shop();
            if (seen is not null)
                await seen();
            clock.Advance(TimeSpan.FromHours(24.0 / Profile.SessionsPerDay));
        }
    }

    public string SummarizeDay(int day)
    {
        var lines = diary.FindAll(line => line.Day == day);
        var cards = lines.FindAll(line => line.Kind == SimulationLogEntryKind.Card);
        var goals = lines.FindAll(line => line.Kind == SimulationLogEntryKind.Goal);
        var texts = lines.Except(cards).Except(goals).Select(line => line.Text).ToList();
        if (cards.Count > 0)
            texts.Add(cards[0].Text + (cards.Count > 1 ? $", and {cards.Count - 1} more rise" : ""));
        if (goals.Count > 0)
            texts.Add(goals[0].Text + (goals.Count > 1 ? $", and {goals.Count - 1} more" : ""));
        return $"Day {day}. {(texts.Count == 0 ? "Nothing new" : string.Join(". ", texts))}.";
    }

    public async Task<PlayerInfo> Load() => (await Client.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!;

    public void Dispose()
    {
        Client.Dispose();
        servers.Dispose();
    }

    /// <summary>Plays a duel in the most advanced ballpark whose entry fee is low compared to the player's gold.</summary>
    /// <returns>Returns 1, because the attempt counts as one duel of the session even if the player couldn't pay.</returns>
    async Task<int> Duel()
    {
        var state = await Load();
        var gold = state.AllGold;
        var parks = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).FindAll(
            park => state.Stadiums!.Exists(own => own.StadiumId == park.StadiumId));
        var park = parks.FindLast(park => park.EntranceFee * FeesKept <= gold) ?? parks[0];
        var accounts = servers.Matches.DuelAccounts;
        if ((gold < park.EntranceFee && !await FindGold())
            || accounts.PayEntrance(Client.Suid, park.StadiumId) is not { } entrance)
        {
            UnaffordableDuels++;
            return 1;
        }
        Played++;
        var player = accounts.FindPlayer(Client.Pass, Client.Suid)!;
        var rival = services.CreateBot([player], park);
        var match = Bat("duels", park, player, rival);
        var outcome = (DuelOutcome)(1 + match.Scores[0].CompareTo(match.Scores[1]));
        accounts.Settle(Client.Suid, new()
        {
            StadiumId = park.StadiumId,
            EntranceFee = entrance,
            Outcome = outcome,
            RatedResult = BattingSkillRating.OfPair(
                rival.Level, outcome == DuelOutcome.Draw ? null : outcome == DuelOutcome.Won, ShareOf(match),
                match.Effort),
            Score = match.Scores[0],
            OpponentScore = match.Scores[1],
            OpponentId = rival.Profile.PlayerId,
            Trophies = outcome switch
            {
                DuelOutcome.Won => park.WinTrophy,
                DuelOutcome.Lost => -park.DefeatTrophy,
                _ => 0,
            },
            Statistics = Statistics(match, QuestType.BattleMatchPerfectHomerun),
        });
        return 1;
    }

    /// <summary>Gets gold for a player who can't afford a duel, by watching a video or exchanging gems.</summary>
    async Task<bool> FindGold()
    {
        await Client.Ask<HomeAdAbleCheckRes>(new HomeAdAbleCheckReq());
        clock.Advance(TimeSpan.FromSeconds(GameFiles.Rules.VideoSeconds));
        if (await Try<HomeAdRewardGetRes>(new HomeAdRewardGetReq()) is not null)
            return true;
        var gems = (await Load()).AllGems;
        var goldPack = Tables.ShopBasicTable.Container.Find(product => product.ProductType == (int)ProductType.Gold)!;
        return gems >= goldPack.PriceValue && await Try<ShopProductBuyRes>(
            new ShopProductBuyReq { ProductId = goldPack.ProductId, Price = (int)goldPack.PriceValue }) is not null;
    }

    async Task ClaimRewards()
    {
        if ((await Try<ChallengeInfoGetRes>(new ChallengeInfoGetReq()))?.IsUpdated == true)
            await Client.Ask<ChallengeRewardGetRes>(new ChallengeRewardGetReq());
        foreach (var park in Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
            await Try<StadiumMaxTrophyRewardGetRes>(new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId });
        await Try<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
        await Try<DailyRewardGetRes>(new DailyRewardGetReq());
        await Try<ShopDailyFreeGoodsBuyRes>(new ShopDailyFreeGoodsBuyReq());
        foreach (var quest in (await Client.Ask<QuestInfoRes>(new QuestInfoReq())).QuestInfos!.Where(IsDone))
            await Try<QuestRewardGetRes>(new QuestRewardGetReq { QuestIndex = quest.Index });
        await Try<QuestBoxGetRes>(new QuestBoxGetReq());
        await Try<WinBoxOpenRes>(new WinBoxOpenReq());
        foreach (var box in (await Load()).RewardBoxes!.Where(box => !box.IsLocked && box.RemainTime <= TimeSpan.Zero))
            await Try<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box.RewardBoxSeq });
        if ((await Load()).RewardBoxes!.Find(box => box.IsLocked) is { } next)
            await Try<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = next.RewardBoxSeq });
        await Client.Ask<AccessRewardRes>(new AccessRewardReq());
        foreach (var mail in (await Client.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!)
            await Try<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = mail.Seq });
        await ClaimGoals();

        static bool IsDone(QuestInfo quest) => quest.ConditionValue > 0 && quest.Value >= quest.ConditionValue;
    }

    async Task ClaimGoals()
    {
        var own = (await Client.Ask<AchievementsGetRes>(new AchievementsGetReq())).Achievements!;
        foreach (var goal in own.Where(goal => !goal.IsRewarded))
        {
            var level = Tables.AchievementTable.Container.Values.FirstOrDefault(
                row => row.AchievementBasicId == goal.Id && row.AchievementLevel == goal.Level);
            if (level is not null && goal.Count >= level.AchievementCondition
                && await Try<AchievementRewardRes>(new AchievementRewardReq { AchievementId = level.AchievementId }) is not null)
            {
                Write(
                    SimulationLogEntryKind.Goal,
                    $"Goal: {string.Format(Text(level.AchievementNameDesId), level.AchievementCondition)}");
            }
        }
    }

    /// <summary>Buys products with toy money, a box with gems, and cards with gold that isn't needed for duels.</summary>
    async Task Shop()
    {
        await PayWithToyMoney();
        var shop = await Client.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
        NoteSales(shop);
        var player = await Load();
        var box = shop.ProductInfos!.Find(product => product.ProductResource == "Thu_Box_Gold")!;
        if (player.AllGems >= box.PriceValue + GemsKept)
        {
            await Client.Ask<ShopProductBuyRes>(
                new ShopProductBuyReq { ProductId = box.ProductId, Price = (int)MathF.Round(box.PriceValue) });
        }

        var spare = SpareGold(player);
        foreach (var cards in shop.ShopCardInfos!)
        {
            var buying = new ShopCardBuyReq { BesBasicId = cards.BesBasicId, Price = cards.PriceValue };
            for (var left = cards.BuyLimit - cards.BuyCount; left > 0 && spare >= cards.PriceValue; left--)
            {
                if (await Try<ShopCardBuyRes>(buying) is null)
                    break;
                spare -= cards.PriceValue;
            }
        }
    }

    /// <summary>Buys the products that the player wants, in order, until the toy money isn't enough for the next one.</summary>
    async Task PayWithToyMoney()
    {
        foreach (var wish in Profile.ProductsToBuy)
        {
            var opening = new SteamInitTransactionReq { Sku = wish };
            while (await Client.Ask<SteamInitTransactionRes>(opening) is { IsSucceeded: true } order)
            {
                if (PaymentPageData.Read(order.SteamUrl!).MissingAmount > 0)
                    return;
                await Client.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
                Purchases++;
            }
        }
    }

    static long SpareGold(PlayerInfo player) => player.AllGold - (FeesKept * FeeOf(player));

    /// <summary>Returns the entry fee of the most advanced ballpark that is open to the player.</summary>
    static int FeeOf(PlayerInfo player) => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
        .Where(park => player.Stadiums!.Exists(own => own.StadiumId == park.StadiumId)).Max(park => park.EntranceFee);

    static string Text(int number) => Tables.SysMessageTable.GetText(number);

    async Task<T?> Try<T>(Protocol request) where T : ProtocolRes =>
        await Client.Send(new ProtocolReq(Client.Suid, request)) is T { Result: Result.OK } answer ? answer : null;

    void Write(SimulationLogEntryKind kind, string text) => diary.Add(new(Day, kind, text));
}
