using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Defines how often and when rewards can be claimed. Each new request that can give a reward needs an entry.</summary>
static class ExpectedRewardLimits
{
    /// <summary>Number of times that the test requests each reward.</summary>
    public const int Attempts = 4;

    /// <summary>Used for purchases without a limit, which must succeed in every attempt of the test.</summary>
    const int Unlimited = Attempts;

    public static readonly (string What, int Allowed, Func<Account, RewardConditionTestData, Protocol> Prepare)[] All =
    [
        ("the calendar's gift", 1, static (_, _) => new AttendanceRewardGetReq()),
        ("the shop's gift", 1, static (_, _) => new ShopDailyFreeGoodsBuyReq()),
        ("the first gift of the day", 1, static (_, _) => new DailyRewardGetReq()),
        ("a letter", 1, static (account, due) =>
        {
            account.Mails.Add(new()
            {
                Seq = ++account.LastMail, Kind = MailTitle.Event, Item = ItemKind.Gold, Count = 5, Expires = due.Until,
            });
            return new MailBoxRewardAcceptReq { Seq = account.LastMail };
        }),
        ("a package's part of the day, after days away", 1, static (account, _) =>
        {
            account.Customer.Allowances.Add(new() { Item = ItemKind.Gold, Count = 5, DaysLeft = 9, NextDay = default });
            return new AccessRewardReq();
        }),
        ("a friend's reward", 1, static (account, due) =>
        {
            var step = GameFiles.ServerTables.FriendCountRewards.Container[0];
            account.Friends = [.. Enumerable.Range(1, due.Require(step.FriendCount)).Select(static friend => (long)friend)];
            return new FriendInviteRewardGetReq { Id = step.FriendCountRewardId };
        }),
        ("one's own invitation", 0, static (account, _) =>
            new FriendAcceptReq { InvitationToken = FriendInviteLink.ExtractToken(FriendInviteLink.Create(account.Suid)) }),

        ("another quest", 1, static (account, _) => new QuestChangeReq { QuestIndex = account.Quests.Quests[0].Index }),
        ("a quest's reward", 1, static (account, due) =>
        {
            var quest = account.Quests.Quests[0];
            quest.Value = due.Require(GameFiles.ServerTables.QuestGoals.Item(quest.QuestId)!.Goal);
            return new QuestRewardGetReq { QuestIndex = quest.Index };
        }),
        ("the quests' box", 1, static (account, due) =>
        {
            account.Quests.Points = due.Require(GameFiles.ServerTables.QuestStarBoxPoints.Container[0].QuestBoxPoint);
            return new QuestBoxGetReq();
        }),
        ("a goal's reward", 1, static (account, due) =>
        {
            var goal = GameFiles.Tables.AchievementTable.Container.Values.First(static row => row!.AchievementLevel == 1)!;
            account.Achievements =
                [new() { Id = goal.AchievementBasicId, Level = 1, Count = due.Require(goal.AchievementCondition) }];
            return new AchievementRewardReq { AchievementId = goal.AchievementId };
        }),
        ("a mission's reward", 1, static (account, _) =>
        {
            account.Missions[1] = OpeningMissionState.Cleared;
            return new OpeningMissionRewardReq { Id = 1 };
        }),
        ("the box for the first practice", 1, static (account, _) =>
        {
            (account.Tutorial, account.Boxes.Held) = (TutorialStepServer.BatterCardUseEnd, []);
            return new IncreaseTutorialStepReq { CurrentTutorialStep = (int)account.Tutorial };
        }),

        ("a park's reward", 1, static (account, due) =>
        {
            account.Parks.Trophies[DuelFixture.Park.StadiumId] = due.Require(DuelFixture.Park.MaxTrophy);
            return new StadiumMaxTrophyRewardGetReq { StadiumId = DuelFixture.Park.StadiumId, Language = "English" };
        }),
        ("a win box", 1, static (account, due) =>
        {
            account.Boxes.WinBox.Stars = due.Require(DuelWinBoxLimits.StarsPerBox);
            return new WinBoxOpenReq();
        }),
        ("a royale's box", 1, static (account, due) =>
        {
            var park = RoyaleFixture.Park.StadiumId;
            account.Modes.RoyaleBoxes[park] = new() { Stars = due.Require(GameFiles.Rules.RoyaleBoxStars) };
            return new BattleRoyaleStarBoxOpenReq { StadiumId = park };
        }),
        ("the gems for won cups", 1, static (account, due) =>
        {
            var step = GameFiles.ServerTables.TournamentWincountRewards.Container
                .Find(static row => row.ChannelType == (int)TournamentType.Ace)!;
            account.Modes.Cups[TournamentType.Ace] = new() { Wins = due.Require(step.Wincount) };
            return new TournamentWinCountRewardTapReq { TournamentType = TournamentType.Ace };
        }),
        ("the challenge's reward", 1, static (account, _) =>
        {
            account.Modes.Challenge.Finished = new(default, 1, 100, 901);
            return new ChallengeRewardGetReq();
        }),
        ("the box for a league's season", 1, static (account, due) =>
        {
            var season = LeagueService.SeasonOf(due.Now);
            (account.League.Date, account.League.Grade) = (season, LeagueGrade.Rookie);
            account.League.Finished = new(season - LeagueService.Season, LeagueGrade.Rookie, Rank: 1, BoxKind.RareBox);
            return new LeagueRankGetReq();
        }),
        ("the box for a season of the world", 1, static (account, due) =>
        {
            account.World.Date = due.Now.UtcDateTime.AddMonths(-2);
            account.Parks.Trophies[DuelFixture.Park.StadiumId] = 100_000;
            return new GlobalRankEndCheckReq();
        }),

        ("a box", 1, static (account, due) =>
        {
            account.Boxes.Held = [Box(1, opensAt: due.From)];
            return new RewardBoxOpenReq { RewardBoxSeq = 1 };
        }),
        ("a box that is opened for gems", 1, static (account, _) =>
        {
            account.Boxes.Held = [Box(1)];
            return new RewardBoxOpenCashReq { RewardBoxSeq = 1 };
        }),
        ("a second box's clock", 0, static (account, due) =>
        {
            account.Boxes.Held = [Box(1, opensAt: due.Now.AddHours(1)), Box(2)];
            return new RewardBoxUnlockReq { RewardBoxSeq = 2 };
        }),
        ("the time that a film takes off a box", 1, static (account, due) =>
        {
            account.Boxes.Held = [Box(1, opensAt: due.Now.AddDays(1))];
            account.Videos.BoxShowing.Began = due.From.AddSeconds(-GameFiles.Rules.VideoSeconds);
            return new BoxAdRewardGetReq { BoxSeq = 1 };
        }),
        ("the gold for a film", 1, static (account, due) =>
        {
            account.Videos.HomeShowing.Began = due.From.AddSeconds(-GameFiles.Rules.VideoSeconds);
            return new HomeAdRewardGetReq();
        }),
        ("the gems for a film", 1, static (account, due) =>
        {
            account.Videos.ShopShowing.Began = due.From.AddSeconds(-GameFiles.Rules.VideoSeconds);
            return new ShopAdRewardGetReq();
        }),
        ("a film that nobody saw", 0, static (_, _) => new HomeAdRewardGetReq()),

        ("a card of the day", 2, static (account, _) =>
        {
            var skill = GameFiles.Tables.SkillBasicTable.Container.Keys.First();
            account.Customer.Cards = [new() { Type = CardType.Skill, CardId = skill, Count = 1, Price = 10, Limit = 2 }];
            return new ShopCardBuyReq { BesBasicId = skill, Price = 10 };
        }),
        ("a package for gems", Bundle.BuyLimitCount, static (_, _) =>
            new ShopProductBuyReq { ProductId = Bundle.ProductId, Price = (int)Bundle.PriceValue }),
        ("a box of the shop", Unlimited, static (_, due) =>
        {
            var chest = due.Shop.ProductInfos!.Find(static product => product.ProductType == ProductType.Chest)!;
            return new ShopProductBuyReq { ProductId = chest.ProductId, Price = (int)chest.PriceValue };
        }),
        ("a pack of balls", Unlimited, static (_, due) =>
        {
            var balls = due.Shop.ShopBallInfos![0];
            return new ShopBallBuyReq { ProductId = balls.ProductId, Price = balls.PriceValue };
        }),
        ("the cheap gold of the day", 1, static (account, _) =>
        {
            account.Customer.RescuePark = LastDuelPark;
            return new InducePurchaseBuyReq { StadiumId = LastDuelPark };
        }),
        ("an offer of gold for a park that is closed", 0, static (account, _) =>
        {
            account.Wallet.Pay(WalletChangeReason.Start, gold: account.Wallet.AllGold);
            return new InducePurchaseCheckReq { StadiumId = LastDuelPark };
        }),
        ("what is sold for toy money", 1, static (account, due) =>
        {
            account.Customer.Orders = [new() { Id = 1, Code = "swingvale.gems1", Cents = 99 }];
            account.Customer.Cents = due.Require(99);
            return new SteamFinalizeTransactionReq { OrderId = 1 };
        }),
        ("a card's level", 1, static (account, due) =>
        {
            var card = account.Collection.Find(CardType.Batter, account.Collection.Batter)!;
            card.Count = due.Require(
                CardLevelCalculator.GetCost(GameFiles.Tables, card.Type, card.Id, card.Level + 1)!.Value.Cards);
            return new CardLevelUpReq { CardType = card.Type, BasicId = card.Id };
        }),
        ("another name", 1, static (account, _) => new NicknameChangeReq { Nickname = "Q" + account.Profile.Nickname }),
        ("another flag", 1, static (account, _) =>
        {
            account.Profile.CountryChanges = 1;
            return new WorldFlagChangeReq { Country = "SE" };
        }),
    ];

    static SwingvaleTable.PackageBasic Bundle =>
        GameFiles.ServerTables.Packages.Container.Find(static row => row.PriceType == (int)PriceType.Jewel)!;

    static int LastDuelPark => GameFiles.Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId();

    static OwnedRewardBox Box(long seq, DateTimeOffset? opensAt = null) => new()
    {
        Seq = seq,
        BoxId = GameFiles.Tables.RewardBasicTable.Get(RewardBoxType.Silver_Box, RewardBoxOccasion.General)!.RewardBasicId,
        Contents = new(),
        OpensAt = opensAt,
    };
}

/// <summary>Provides times and amounts that either meet a reward's condition, or miss it by some minutes or items.</summary>
sealed class RewardConditionTestData(DateTimeOffset now, int missing, ShopProductListGetRes shop)
{
    /// <summary>Whether the test has used a time or an amount of this object. The reward then has a condition.</summary>
    public bool IsUsed { get; private set; }

    public DateTimeOffset Now => now;

    /// <summary>The time from which the reward can be claimed.</summary>
    public DateTimeOffset From => now.AddMinutes(-Require(0));

    /// <summary>The time until which the reward can be claimed.</summary>
    public DateTimeOffset Until => now.AddMinutes(Require(1));

    public ShopProductListGetRes Shop => shop;

    public int Require(int count)
    {
        IsUsed = true;
        return count - missing;
    }
}
