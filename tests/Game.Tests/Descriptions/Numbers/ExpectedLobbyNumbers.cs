using Swingvale;
using SwingvaleGame;

/// <summary>Defines which numbers the test expects on the lobby pages. Each new number needs an entry.</summary>
static class ExpectedLobbyNumbers
{
    /// <summary>The expected numbers of all widgets. For each widget, the first entry with a matching path is used.</summary>
    public static readonly ExpectedWidgetTexts[] All =
    [
        new("TopUI", static data => [new()
        {
            ["Gold/Amount"] = data.Player.AllGold,
            ["Jewel/Amount"] = data.Player.AllGems,
            ["Profile/Content/Trophies"] = data.Player.Trophy,
            ["Mail/Content/New/Label"] = data.Mail.Mails!.Count,
        }]),
        .. Badges, .. Home, .. Shop, .. Cards, .. Ranking, .. Modes, .. Goals, .. Windows,
    ];

    static ExpectedWidgetTexts[] Badges =>
    [
        new("BottomUI/Edge/0", static data => [Badge(
            (data.Player.WinBoxStarCount >= DuelWinBoxLimits.StarsPerBox ? 1 : 0)
            + data.Player.RewardBoxes!.Count(static box => !box.IsLocked && box.RemainTime <= TimeSpan.Zero)
            + CountNewQuests(data))]),
        new("BottomUI/Edge/1", static data => [Badge(data.Shop.DailyFreeGoods is { Purchased: false }
            ? 1
            : Enum.GetValues<ShopItemType>().Count(User.ShopNotice.GetNotice))]),
        new("BottomUI/Edge/2", static data =>
            [Badge(CountNewCards(data) is > 0 and var count ? count : data.Fresh.LevelUpCount)]),
        new("BottomUI/Edge/4", static data => [Badge(Steps(data).Count(static goal => goal.IsDone))]),
    ];

    static ExpectedWidgetTexts[] Home =>
    [
        new("LobbyHomeUI/*/*/Boxes/*", static data => data.Player.RewardBoxes!.Select(static box => new ExpectedLabelTexts
        {
            ["LockTime/Label"] = box.RemainTime,
            ["Strip/Words"] = box.RemainTime,
        })),
        new("LobbyHomeUI/*/*/Card", static data => data.Player.Stadiums!.Select(own =>
        {
            var park = data.Parks.PvpStadiums!.Find(park => park.StadiumId == own.StadiumId);
            return park is null ? [] : new ExpectedLabelTexts
            {
                ["Front/Name"] = NameOf(own.StadiumId),
                ["WinTrophy"] = TrophiesToWin(data, park) is > 0 and var trophies
                    ? (LabelTextMatcher)trophies
                    : TextOf(SysMessageType.Common_Max),
                ["PrizeLine/Amount"] = park.WinGold,
                ["Start/Content/Row/Price"] = park.EntranceFee,
            };
        })),
        new("LobbyHomeUI", static data => [new()
        {
            ["Ball/Content/Count/Label"] = data.Fresh.BallItems.Find(data.Player.CurrentBall)?.TotalCount ?? 0,
            ["FreeGold/Tile/Content/Face/Gauge/Figures"] =
                LabelTextMatcher.Of(data.Load.HomeAdRewardedGold, data.Load.HomeAdMaxGold),
            ["FreeGold/Tile/Content/Face/Time/Label"] = data.Load.HomeAdRemainTime,
            ["Friends/Content/Face/Gauge/Figures"] = Friends(data),
            ["Missions/Content/Gauge/Figures"] = Missions(data),
            ["Quests/Tile/Content/Face/Gauge/Figures"] = LabelTextMatcher.Of(data.Load.QuestBoxPoint, data.Load.QuestBoxMaxPoint),
            ["Quests/Tile/Content/Notice/Label"] = CountNewQuests(data),
            ["Filling/Count"] = LabelTextMatcher.Of(data.Player.WinBoxStarCount, DuelWinBoxLimits.StarsPerBox),
            ["WinBox/Btn/Content/Remain/Label"] = data.Player.WinBoxRemainTime,
        }]),
    ];

    static ExpectedWidgetTexts[] Shop =>
    [
        new("ShopCardItemUI", static data => data.Shop.ShopCardInfos!.Select(offer =>
        {
            var card = data.Fresh.FindCard(offer.CardType, offer.BesBasicId)!;
            return new ExpectedLabelTexts
            {
                ["Name"] = card.GetName(),
                ["Window/Amount"] = offer.CardCount,
                ["Gauge/Figures"] = LabelTextMatcher.Of(card.Count, card.NextLevelCards),
            }.For(offer.PriceType, offer.PriceValue, offer.PriceBasicValue);
        }).Append(new()
        {
            ["Name"] = Common.GetItemName((ItemKind)data.Shop.DailyFreeGoods!.RewardType, data.Shop.DailyFreeGoods.RewardId),
            ["Window/Amount"] = data.Shop.DailyFreeGoods.Count,
        })),
        new("ShopChestItemUI", static data => Products(data, static box => box.AcquisitionNormal + box.AcquisitionMinor
            + box.AcquisitionMajor + box.AcquisitionAllStar + box.AcquisitionLegend)),
        new("ShopGemGoldItemUI", static data => Products(data, static money => money.ProductBasicValue)),
        new("ShopBallItemUI", static data => data.Shop.ShopBallInfos!.Select(static ball => new ExpectedLabelTexts
        {
            ["Name"] = Common.GetItemName(ItemKind.Ball, ball.BasicId),
            ["Window/Amount"] = ball.ProductValue,
        }.For(ball.PriceType, ball.PriceValue, ball.PriceBasicValue))),
        new("ShopFreeGoldItemUI", static data => [new()
        {
            ["Window/Amount"] = Tables.ShopBasicTable.VideoReward!.ProductValue,
            ["Time/Label"] = data.Load.ShopAdRemainTime,
        }]),
        new("ShopPackageItemUI", static data => data.Shop.PackageInfos!.Select(Package)),
        new("ShopMonthlyPackageItemUI", static data => data.Shop.PackageInfos!.Select(Package)),
        new("LobbyShopUI", static data => [new()
        {
            ["Refresh/Label"] = data.Shop.RefreshRemainTime,
            ["NationSale/Line/Time"] = data.Shop.NationalSaleRemainTime,
        }]),
    ];

    static ExpectedWidgetTexts[] Cards =>
    [
        new("UserCardItemUI", static data => data.Fresh.AllCards.Select(static card => new ExpectedLabelTexts
        {
            ["Name"] = card.GetName(),
            ["Disc/Level"] = card.Level,
            ["Gauge/Figures"] = LabelTextMatcher.Of(card.Count, card.NextLevelCards),
            ["Window/Cards"] = LabelTextMatcher.Of(card.Count, card.NextLevelCards),
            ["Price/Value"] = card.GetLevelUpGold(),
        })),
        new("UserBallItemUI", static data => data.Fresh.BallItems.Select(static ball => new ExpectedLabelTexts
        {
            ["Name"] = Common.GetItemName(ItemKind.Ball, ball.Id),
            ["Count"] = ball.TotalCount,
            ["Stock"] = ball.Pack > 0
                ? LabelTextMatcher.Of(ball.Pack, ball.ShareCount, ball.GetData()!.OnePackCount)
                : LabelTextMatcher.Of(ball.ShareCount, ball.GetData()!.OnePackCount),
        })),
        new("LobbyCardUI/Left/Safe/Status", static data => data.Fresh.GetCurrentBatterCard()!.Abilities is var sums
            ? [new() { ["Plate/Sum"] = LabelTextMatcher.AnyOf(sums.Power, sums.Contact, sums.Impact, sums.BallflightTime) }]
            : []),
        new("LobbyCardUI/Left/Safe/*", static data => data.Fresh.GetCurrentBatterCard() is { } batter
            ? batter.EquipmentCards.Select(static gear => gear?.EquipCardLevelUpInfo)
                .Concat(batter.SkillCards.Select(static skill => skill?.SkillLv))
                .Select(static level => new ExpectedLabelTexts { ["Disc/Level"] = level ?? 0 })
            : []),
        new("LobbyCardUI/Right/Safe/Panel/*/List/Frame/Content/*", static data =>
            data.Fresh.AllCards.GroupBy(SectionOf).Select(static section =>
                new ExpectedLabelTexts
                {
                    ["Sum"] = LabelTextMatcher.Of(section.Count(static card => !card.Lock), section.Count()),
                })),
        new("LobbyCardUI/Right/Safe/Panel", static data => [new()
        {
            ["New0/Label"] = data.Fresh.BatterCards.Count(User.CheckNewItem),
            ["New1/Label"] = data.Fresh.EquipmentCards.Count(User.CheckNewItem),
            ["New2/Label"] = data.Fresh.SkillCards.Count(User.CheckNewItem),
            ["New3/Label"] = User.BallItemNotice.GetNewItemCount(),
        }]),
    ];

    static ExpectedWidgetTexts[] Ranking =>
    [
        new("Row/Player", static data =>
        [
            .. data.League.CurrentLeagueInfo!.Ranks!.Select(static (one, place) => Ranked(one.Nickname, place + 1, one.Gold)),
            .. new[] { data.World.TopRanks, data.World.MyRanks, data.Friends.Ranks }.SelectMany(static ranks => ranks ?? [])
                .Select(static one => Ranked(one.Nickname, one.Rank, one.Trophy)),
        ]),
        new("Row/Nation", static data => data.Nations.TopRanks!.Select(static one => new ExpectedLabelTexts
        {
            ["Name"] = CountriesFlags.GetName(one.Country!),
            ["Place"] = one.Rank,
            ["Trophy"] = one.Trophy,
        })),
        new("Row/Line", static data => SkippedPlaces(
            data.World.TopRanks!.Concat(data.World.MyRanks ?? []).Select(static one => one.Rank))),
        new("LobbyRankingUI/*/Invite/Steps/Step", static data =>
            data.Invitations.Rewards!.Select(static step => new ExpectedLabelTexts
            {
                ["Count"] = step.RewardCount,
                ["Tag/Number"] = step.FriendCount,
            })),
        new("LobbyRankingUI/*/Invite", static data => [new() { ["Count"] = Friends(data) }]),
        new("LobbyRankingUI/Tabs/Ranking_League", static data => [new() { ["Place"] = data.League.CurrentLeagueInfo!.Rank }]),
        new("LobbyRankingUI/Tabs/Ranking_World", static data => [new() { ["Place"] = data.World.MyRank }]),
        new("LobbyRankingUI/Tabs/*", static data =>
        [
            new()
            {
                ["Place"] = RankOfNation(data),
                ["Own"] = data.Nations.MyRanking > 0 ? data.Nations.MyRanking : LabelTextMatcher.Nothing,
            },
            new() { ["Place"] = data.Friends.Ranks!.Find(static one => one.Suid == User.Suid)!.Rank },
        ]),
        new("LobbyRankingUI", static data =>
        [
            new()
            {
                ["Standing/Place"] = data.League.CurrentLeagueInfo!.Rank,
                ["Standing/Note/Label"] = PlacesToGo(data.League.CurrentLeagueInfo!),
                ["Foot/Time"] = data.League.CurrentLeagueRemainTime,
            },
            new() { ["Standing/Place"] = data.World.MyRank, ["Foot/Time"] = data.World.RemainTime },
            new()
            {
                ["Standing/Place"] = RankOfNation(data),
                ["Standing/Note/Label"] = data.Nations.MyRanking,
                ["Foot/Time"] = data.Nations.RemainTime,
            },
        ]),
    ];

    static ExpectedWidgetTexts[] Modes =>
    [
        new("StadiumItemUI", static data => data.Parks.PvpStadiums!.Select(park => new ExpectedLabelTexts
        {
            ["Back/Name"] = NameOf(park.StadiumId),
            ["Play/Content/Row/Price"] = park.EntranceFee,
            ["Foot/Prize/Amount"] = park.WinGold,
            ["Trophies/Win"] = TrophiesToWin(data, park),
            ["Trophies/Lose"] = park.DefeatTrophy,
            ["Trophies/Figures"] = TrophiesIn(data, park) > park.MaxTrophy
                ? TrophiesIn(data, park)
                : LabelTextMatcher.Of(TrophiesIn(data, park), park.MaxTrophy),
            ["Gems/Count"] = park.RewardItems!.Find(static item => item.ItemType == ItemKind.Cash)!.ItemCount,
            ["Locked/Line/Missing"] = park.StadiumOpenTrophy - data.Player.Trophy,
        })),
        .. new[] { "Ace", "Veteran", "Master" }.Select(static (cup, place) =>
            new ExpectedWidgetTexts($"Content/{cup}", data => [Cup(data.Cups.TournamentInfos![place])])),
        .. new[] { "Light", "Super", "Royal" }.Select(static (room, place) =>
            new ExpectedWidgetTexts($"Content/{room}", data => [Royale(data, data.Royales.BattleRoyaleInfos![place])])),
        new("LobbyModeSelectUI", static data => [new()
        {
            ["Locked/Info"] = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount
                - data.Profile.BattleGameCount,
            ["Time/Label"] = Midnight,
        }]),
    ];

    static ExpectedWidgetTexts[] Goals =>
    [
        new("LobbyOpeningMissionUI/Row/*", static data =>
            Tables.OpeningmissionTable.Container.Select(static mission => new ExpectedLabelTexts
            {
                ["Number/Digit"] = mission.OpmissionType,
                ["Reward/Count"] = mission.RewardItemCount,
            }).Append(new() { ["Gauge"] = Missions(data) })),
        new("LobbyAchievementUI/Frame/List/Frame/Content/*", static data =>
            Steps(data).Select(static goal => new ExpectedLabelTexts
            {
                ["Explain"] = TextOf(
                    (SysMessageType)goal.Row.AchievementNameDesId, goal.Row.AchievementCondition.ToString("n0"), 0, 0),
                ["Progress/Figures"] = LabelTextMatcher.Of(goal.Count, goal.Row.AchievementCondition),
                ["Reward/Amount"] = goal.Row.RewardValue,
            })),
        new("LobbyAchievementUI", static data => [new() { ["Steps/Count"] = GoalsReached(data) }]),
    ];

    static ExpectedWidgetTexts[] Windows =>
    [
        new("ProfilePopupUI", static data => [new()
        {
            ["Proud0/Caption"] = (long)MathF.Round(Tables.LeagueGradeTable.Get(data.Profile.LeagueGrade)!.BonusCard * 100),
            ["Proud1/Value"] = data.Player.Trophy,
            ["Proud2/Value"] = data.Profile.PreviousGlobalRank,
            ["Userprofile_Games/Value"] = data.Profile.BattleGameCount,
            ["Userprofile_Wins/Value"] = data.Profile.BattleWinCount,
            ["Userprofile_WinRate/Value"] = 100 * data.Profile.BattleWinCount / Math.Max(1, data.Profile.BattleGameCount),
            ["Userprofile_WinStreak/Value"] = data.Profile.BattleContinueWinCount,
            ["Userprofile_Longest/Value"] = (long)data.Profile.BestHitDistance,
            ["Userprofile_BestCombo/Value"] = data.Profile.BestCombo,
            ["Userprofile_BestCritical/Value"] = data.Profile.BestContinueCritical,
            ["Userprofile_RoyalesWon/Value"] = data.Profile.BattleRoyaleVictoryCount,
            ["Userprofile_BestLeague/Value"] = data.Profile.LeagueBestRank,
            ["Userprofile_GoalsReached/Value"] = GoalsReached(data),
        }]),
    ];

    /// <summary>Expects the local time when the challenge ends (midnight UTC), or the text that a reward is waiting.</summary>
    static LabelTextMatcher Midnight => new("midnight UTC", static text => text == TextOf(SysMessageType.Mode_RewardWaits)
        || text.Contains($"{new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToLocalTime():HH:mm}"));

    static ExpectedLabelTexts Badge(int count) => new() { ["Notice/Label"] = count };

    static int CountNewQuests(ServerResponseCache data) =>
        (data.Load.QuestBoxPoint >= data.Load.QuestBoxMaxPoint ? 1 : 0) + (data.Quests.IsQuestReward ? 1 : 0)
        + data.Quests.DailyRewards!.Count(static gift => gift.State == DailyRewardState.CanReward) + (User.IsNewQuest ? 1 : 0);

    static (CardType, int) SectionOf(UserCardData card) => (card.CardType, card switch
    {
        UserEquipmentCard gear => gear.GetBasic()!.EquipType,
        UserSkillCard skill => skill.GetBasic()!.SkillGrouptypeId,
        _ => 0,
    });

    static int CountNewCards(ServerResponseCache data) =>
        data.Fresh.AllCards.Count(User.CheckNewItem) + User.BallItemNotice.GetNewItemCount();

    static string NameOf(int park) => TextOf(Tables.BaseballStadiumTable.Get(park)!.StadiumNameId);

    static int TrophiesIn(ServerResponseCache data, PvpStadium park) =>
        data.Player.Stadiums!.Find(own => own.StadiumId == park.StadiumId)?.Trophy ?? 0;

    static int TrophiesToWin(ServerResponseCache data, PvpStadium park) => park == data.Parks.PvpStadiums![^1]
        ? park.WinTrophy
        : Math.Min(park.WinTrophy, park.MaxTrophy - TrophiesIn(data, park));

    static LabelTextMatcher Friends(ServerResponseCache data) =>
        LabelTextMatcher.Of(data.Invitations.InviteCount, data.Invitations.Rewards!.Max(static step => step.FriendCount));

    static LabelTextMatcher Missions(ServerResponseCache data) => LabelTextMatcher.Of(
        data.Load.OpeningMissions!.Count(static mission => mission is { MissionId: > 0, State: OpeningMissionState.Rewarded }),
        Tables.OpeningmissionTable.Container.Count(static mission => mission.OpmissionType > 0));

    static LabelTextMatcher GoalsReached(ServerResponseCache data) => LabelTextMatcher.Of(
        Steps(data).Sum(static goal => goal.Row.AchievementLevel - (goal.IsRewarded || goal.IsDone ? 0 : 1)),
        Tables.AchievementTable.Container.Count);

    static LabelTextMatcher PlacesToGo(LeagueInfo league)
    {
        var lines = new LeagueSeasonRules(Tables.LeagueGradeTable.Get(league.Grade)!, league.Ranks!.Count);
        return lines.LastSafeRank > 0 && league.Rank > lines.LastSafeRank
            ? league.Rank - lines.LastSafeRank
            : league.Rank - lines.LastPromotedRank;
    }

    static ExpectedLabelTexts Ranked(string? name, int place, long value) =>
        new() { ["NickName"] = name, ["Place"] = place, ["Value"] = value };

    /// <summary>Returns the rank of the player's country, or 0 if the country isn't in the list of the best countries.</summary>
    static int RankOfNation(ServerResponseCache data) =>
        data.Nations.TopRanks!.Find(static one => one.Country == User.Country)?.Rank ?? 0;

    static IEnumerable<ExpectedLabelTexts> SkippedPlaces(IEnumerable<int> places)
    {
        var all = places.Distinct().Order().ToList();
        return all.Zip(all.Skip(1), static (place, next) => new ExpectedLabelTexts { ["Words"] = next - place - 1 });
    }

    static ExpectedLabelTexts Cup(TournamentInfo cup)
    {
        var shown = new ExpectedLabelTexts
        {
            ["Prize/Amount"] = cup.WinningPrize + cup.WinningPrize2,
            ["Play/Content/Row/Price"] = cup.EntryFee,
        };
        (int Wins, int Gems)[] gifts =
            [(cup.WinCount1, cup.RewardCash1), (cup.WinCount2, cup.RewardCash2), (cup.WinCount3, cup.RewardCash3)];
        foreach (var (place, gift) in gifts.Index())
        {
            shown[$"Gift{place}/Disc/Wins"] = gift.Wins;
            shown[$"Gift{place}/ToCome/Gems"] = shown[$"Gift{place}/Take/Content/Row/Gems"] = gift.Gems;
        }
        return shown;
    }

    static ExpectedLabelTexts Royale(ServerResponseCache data, BattleRoyaleInfo room) => new()
    {
        ["Prize/Amount"] = room.WinningPrize,
        ["Play/Content/Row/Price"] = room.EntryFee,
        ["Limit/Label"] = room.LimitStatus,
        ["Box/Stars/Figures"] = LabelTextMatcher.Of(room.StarCount, room.StarMaxCount),
        ["Locked/Line/Missing"] = room.OpenTrophy - data.Player.Trophy,
    };

    /// <summary>Returns the current level of each achievement, with the player's progress.</summary>
    static IEnumerable<(SwingvaleTable.Achievement Row, int Count, bool IsRewarded, bool IsDone)> Steps(
        ServerResponseCache data) =>
        Tables.AchievementTable.Container.Values.GroupBy(static row => row!.AchievementBasicId).Select(steps =>
        {
            var own = data.Goals.Achievements!.Find(goal => goal.Id == steps.Key);
            var row = steps.First(row => row!.AchievementLevel == Math.Max(1, own?.Level ?? 1))!;
            var isDone = own is { IsRewarded: false } && own.Count >= row.AchievementCondition;
            return (row, own?.Count ?? 0, own?.IsRewarded ?? false, isDone);
        });

    static IEnumerable<ExpectedLabelTexts> Products(ServerResponseCache data, Func<ProductInfo, long> amountOf) =>
        data.Shop.ProductInfos!.Select(product => new ExpectedLabelTexts
        {
            ["Name"] = product.ProductName,
            ["Window/Amount"] = amountOf(product),
            ["Note"] = product.ProductBonus,
            ["Discount/Label"] = product.PriceDiscountRatio,
        }.For(product.PriceType, (decimal)product.PriceValue, (decimal)product.PriceBasicValue));

    static ExpectedLabelTexts Package(PackageInfo package)
    {
        var (atOnce, daily, days) = package.Payouts;
        var shown = new ExpectedLabelTexts
        {
            ["Band/Name/Label"] = package.ProductName,
            ["Tail/Discount"] = package.PriceDiscountRatio,
            ["Stamp/Label"] = package.StampValue,
            ["Terms/Limit"] = package.BuyLimit - package.BuyCount,
            ["Terms/Time"] = package.RemainTime,
            ["Terms/Days"] = days,
            ["Running/Time/Label"] = package.PurchaseRemainTime,
            ["AtOnce/Count"] = atOnce,
            ["Daily/Count"] = daily,
        };
        foreach (var (place, item) in package.PackageItemInfos!.Index())
            shown[$"Things/{place}/Amount"] = package.IsMonthly ? package.TotalCount : item.ItemCount;
        return shown.For(package.PriceType, package.PriceValue, package.PriceBasicValue);
    }

    /// <summary>Adds the expected price of an offer, and its original price during a sale.</summary>
    static ExpectedLabelTexts For(this ExpectedLabelTexts offer, PriceType type, decimal price, decimal before)
    {
        offer["Buy/Content/Price/Value"] = Priced(price);
        if (before > price)
            offer["Price/Before/Label"] = Priced(before);
        return offer;

        LabelTextMatcher Priced(decimal amount) =>
            type == PriceType.Cash ? LabelTextMatcher.ToyMoney(amount) : (LabelTextMatcher)(long)amount;
    }
}
