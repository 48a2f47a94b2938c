using Swingvale;
using SwingvaleGame;

/// <summary>The sources of all numbers on the lobby pages. Each new number needs an entry.</summary>
static class NumberSources
{
    /// <summary>Nested widgets come before the widgets that contain them.</summary>
    public static readonly NumberSource[] All =
    [
        new("TopUI", static known => [new()
        {
            ["Gold/Amount"] = known.Player.AllGold,
            ["Jewel/Amount"] = known.Player.AllGems,
            ["Profile/Content/Trophies"] = known.Player.Trophy,
            ["Mail/Content/New/Label"] = known.Mail.Mails!.Count,
        }]),
        .. Badges, .. Home, .. Shop, .. Cards, .. Ranking, .. Modes, .. Goals, .. Windows,
    ];

    static NumberSource[] Badges =>
    [
        new("BottomUI/Edge/0", static known => [Badge(
            (known.Player.WinBoxStarCount >= WinBoxLimits.Stars ? 1 : 0)
            + known.Player.RewardBoxes!.Count(static box => !box.IsLocked && box.RemainTime <= TimeSpan.Zero)
            + QuestNews(known))]),
        new("BottomUI/Edge/1", static known => [Badge(known.Shop.DailyFreeGoods is { Purchased: false }
            ? 1
            : Enum.GetValues<ShopItemType>().Count(User.ShopNotice.GetNotice))]),
        new("BottomUI/Edge/2", static known =>
            [Badge(CardNews(known) is > 0 and var news ? news : known.Fresh.LevelUpCardCount)]),
        new("BottomUI/Edge/4", static known => [Badge(Steps(known).Count(static goal => goal.IsDone))]),
    ];

    static NumberSource[] Home =>
    [
        new("LobbyHomeUI/*/*/Boxes/*", static known => known.Player.RewardBoxes!.Select(static box => new ExpectedNumbers
        {
            ["LockTime/Label"] = box.RemainTime,
            ["Strip/Words"] = box.RemainTime,
        })),
        new("LobbyHomeUI/*/*/Card", static known => known.Player.Stadiums!.Select(own =>
        {
            var park = known.Parks.PvpStadiums!.Find(park => park.StadiumId == own.StadiumId);
            return park is null ? [] : new ExpectedNumbers
            {
                ["Front/Name"] = NameOf(own.StadiumId),
                ["WinTrophy"] = TrophiesToWin(known, park) is > 0 and var trophies
                    ? (ExpectedNumber)trophies
                    : TextOf(SysMessageType.Common_Max),
                ["PrizeLine/Amount"] = park.WinGold,
                ["Start/Content/Row/Price"] = park.EntranceFee,
            };
        })),
        new("LobbyHomeUI", static known => [new()
        {
            ["Ball/Content/Count/Label"] = known.Fresh.BallItems.Find(known.Player.CurrentBall)?.TotalCount ?? 0,
            ["FreeGold/Tile/Content/Face/Gauge/Figures"] =
                ExpectedNumber.Of(known.Load.HomeAdRewardedGold, known.Load.HomeAdMaxGold),
            ["FreeGold/Tile/Content/Face/Time/Label"] = known.Load.HomeAdRemainTime,
            ["Friends/Content/Face/Gauge/Figures"] = Friends(known),
            ["Missions/Content/Gauge/Figures"] = Missions(known),
            ["Quests/Tile/Content/Face/Gauge/Figures"] = ExpectedNumber.Of(known.Load.QuestBoxPoint, known.Load.QuestBoxMaxPoint),
            ["Quests/Tile/Content/Notice/Label"] = QuestNews(known),
            ["Filling/Count"] = ExpectedNumber.Of(known.Player.WinBoxStarCount, WinBoxLimits.Stars),
            ["WinBox/Btn/Content/Remain/Label"] = known.Player.WinBoxRemainTime,
        }]),
    ];

    static NumberSource[] Shop =>
    [
        new("ShopCardItemUI", static known => known.Shop.ShopCardInfos!.Select(offer =>
        {
            var card = known.Fresh.FindCard(offer.CardType, offer.BesBasicId)!;
            return new ExpectedNumbers
            {
                ["Name"] = card.GetName(),
                ["Window/Amount"] = offer.CardCount,
                ["Gauge/Figures"] = ExpectedNumber.Of(card.Count, card.NextLevelCards),
            }.For(offer.PriceType, offer.PriceValue, offer.PriceBasicValue);
        }).Append(new()
        {
            ["Name"] = Common.GetItemName((ItemKind)known.Shop.DailyFreeGoods!.RewardType, known.Shop.DailyFreeGoods.RewardId),
            ["Window/Amount"] = known.Shop.DailyFreeGoods.Count,
        })),
        new("ShopChestItemUI", static known => Products(known, static box => box.AcquisitionNormal + box.AcquisitionMinor
            + box.AcquisitionMajor + box.AcquisitionAllStar + box.AcquisitionLegend)),
        new("ShopGemGoldItemUI", static known => Products(known, static money => money.ProductBasicValue)),
        new("ShopBallItemUI", static known => known.Shop.ShopBallInfos!.Select(static ball => new ExpectedNumbers
        {
            ["Name"] = Common.GetItemName(ItemKind.Ball, ball.BasicId),
            ["Window/Amount"] = ball.ProductValue,
        }.For(ball.PriceType, ball.PriceValue, ball.PriceBasicValue))),
        new("ShopFreeGoldItemUI", static known => [new()
        {
            ["Window/Amount"] = Tables.ShopBasicTable.ForVideo!.ProductValue,
            ["Time/Label"] = known.Load.ShopAdRemainTime,
        }]),
        new("ShopPackageItemUI", static known => known.Shop.PackageInfos!.Select(Package)),
        new("ShopMonthlyPackageItemUI", static known => known.Shop.PackageInfos!.Select(Package)),
        new("LobbyShopUI", static known => [new()
        {
            ["Refresh/Label"] = known.Shop.RefreshRemainTime,
            ["NationSale/Line/Time"] = known.Shop.NationalSaleRemainTime,
        }]),
    ];

    static NumberSource[] Cards =>
    [
        new("UserCardItemUI", static known => known.Fresh.AllCards.Select(static card => new ExpectedNumbers
        {
            ["Name"] = card.GetName(),
            ["Disc/Level"] = card.Level,
            ["Gauge/Figures"] = ExpectedNumber.Of(card.Count, card.NextLevelCards),
            ["Window/Cards"] = ExpectedNumber.Of(card.Count, card.NextLevelCards),
            ["Price/Value"] = card.GetLevelUpGold(),
        })),
        new("UserBallItemUI", static known => known.Fresh.BallItems.Select(static ball => new ExpectedNumbers
        {
            ["Name"] = Common.GetItemName(ItemKind.Ball, ball.Id),
            ["Count"] = ball.TotalCount,
            ["Stock"] = ball.Pack > 0
                ? ExpectedNumber.Of(ball.Pack, ball.ShareCount, ball.GetData()!.OnePackCount)
                : ExpectedNumber.Of(ball.ShareCount, ball.GetData()!.OnePackCount),
        })),
        new("LobbyCardUI/Left/Safe/Status", static known => known.Fresh.GetCurrentBatterCard()!.Abilities is var sums
            ? [new() { ["Plate/Sum"] = ExpectedNumber.AnyOf(sums.Power, sums.Contact, sums.Impact, sums.BallflightTime) }]
            : []),
        new("LobbyCardUI/Left/Safe/*", static known => known.Fresh.GetCurrentBatterCard() is { } batter
            ? batter.EquipmentCards.Select(static gear => gear?.EquipCardLevelUpInfo)
                .Concat(batter.SkillCards.Select(static skill => skill?.SkillLv))
                .Select(static level => new ExpectedNumbers { ["Disc/Level"] = level ?? 0 })
            : []),
        new("LobbyCardUI/Right/Safe/Panel/*/List/Frame/Content/*", static known =>
            known.Fresh.AllCards.GroupBy(ShelfOf).Select(static shelf =>
                new ExpectedNumbers { ["Sum"] = ExpectedNumber.Of(shelf.Count(static card => !card.Lock), shelf.Count()) })),
        new("LobbyCardUI/Right/Safe/Panel", static known => [new()
        {
            ["New0/Label"] = known.Fresh.BatterCards.Count(User.CheckNewItem),
            ["New1/Label"] = known.Fresh.EquipmentCards.Count(User.CheckNewItem),
            ["New2/Label"] = known.Fresh.SkillCards.Count(User.CheckNewItem),
            ["New3/Label"] = User.BallItemNotice.GetNewItemCount(),
        }]),
    ];

    static NumberSource[] Ranking =>
    [
        new("Row/Player", static known =>
        [
            .. known.League.CurrentLeagueInfo!.Ranks!.Select(static (one, place) => Ranked(one.Nickname, place + 1, one.Gold)),
            .. new[] { known.World.TopRanks, known.World.MyRanks, known.Friends.Ranks }.SelectMany(static ranks => ranks ?? [])
                .Select(static one => Ranked(one.Nickname, one.Rank, one.Trophy)),
        ]),
        new("Row/Nation", static known => known.Nations.TopRanks!.Select(static one => new ExpectedNumbers
        {
            ["Name"] = CountriesFlags.NameOf(one.Country!),
            ["Place"] = one.Rank,
            ["Trophy"] = one.Trophy,
        })),
        new("Row/Line", static known => LeftOut(
            known.World.TopRanks!.Concat(known.World.MyRanks ?? []).Select(static one => one.Rank))),
        new("LobbyRankingUI/*/Invite/Steps/Step", static known =>
            known.Invitations.Rewards!.Select(static step => new ExpectedNumbers
            {
                ["Count"] = step.RewardCount,
                ["Tag/Number"] = step.FriendCount,
            })),
        new("LobbyRankingUI/*/Invite", static known => [new() { ["Count"] = Friends(known) }]),
        new("LobbyRankingUI/Tabs/Ranking_League", static known => [new() { ["Place"] = known.League.CurrentLeagueInfo!.Rank }]),
        new("LobbyRankingUI/Tabs/Ranking_World", static known => [new() { ["Place"] = known.World.MyRank }]),
        new("LobbyRankingUI/Tabs/*", static known =>
        [
            new()
            {
                ["Place"] = RankOfNation(known),
                ["Own"] = known.Nations.MyRanking > 0 ? known.Nations.MyRanking : ExpectedNumber.Nothing,
            },
            new() { ["Place"] = known.Friends.Ranks!.Find(static one => one.Suid == User.Suid)!.Rank },
        ]),
        new("LobbyRankingUI", static known =>
        [
            new()
            {
                ["Standing/Place"] = known.League.CurrentLeagueInfo!.Rank,
                ["Standing/Note/Label"] = PlacesToGo(known.League.CurrentLeagueInfo!),
                ["Foot/Time"] = known.League.CurrentLeagueRemainTime,
            },
            new() { ["Standing/Place"] = known.World.MyRank, ["Foot/Time"] = known.World.RemainTime },
            new()
            {
                ["Standing/Place"] = RankOfNation(known),
                ["Standing/Note/Label"] = known.Nations.MyRanking,
                ["Foot/Time"] = known.Nations.RemainTime,
            },
        ]),
    ];

    static NumberSource[] Modes =>
    [
        new("StadiumItemUI", static known => known.Parks.PvpStadiums!.Select(park => new ExpectedNumbers
        {
            ["Back/Name"] = NameOf(park.StadiumId),
            ["Play/Content/Row/Price"] = park.EntranceFee,
            ["Foot/Prize/Amount"] = park.WinGold,
            ["Trophies/Win"] = TrophiesToWin(known, park),
            ["Trophies/Lose"] = park.DefeatTrophy,
            ["Trophies/Figures"] = TrophiesIn(known, park) > park.MaxTrophy
                ? TrophiesIn(known, park)
                : ExpectedNumber.Of(TrophiesIn(known, park), park.MaxTrophy),
            ["Gems/Count"] = park.RewardItems!.Find(static item => item.ItemType == ItemKind.Cash)!.ItemCount,
            ["Locked/Line/Missing"] = park.StadiumOpenTrophy - known.Player.Trophy,
        })),
        .. new[] { "Ace", "Veteran", "Master" }.Select(static (cup, place) =>
            new NumberSource($"Content/{cup}", known => [Cup(known.Cups.TournamentInfos![place])])),
        .. new[] { "Light", "Super", "Royal" }.Select(static (room, place) =>
            new NumberSource($"Content/{room}", known => [Royale(known, known.Royales.BattleRoyaleInfos![place])])),
        new("LobbyModeSelectUI", static known => [new()
        {
            ["Locked/Info"] = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount
                - known.Profile.BattleGameCount,
            ["Time/Label"] = Midnight,
        }]),
    ];

    static NumberSource[] Goals =>
    [
        new("LobbyOpeningMissionUI/Row/*", static known =>
            Tables.OpeningmissionTable.Container.Select(static mission => new ExpectedNumbers
            {
                ["Number/Digit"] = mission.OpmissionType,
                ["Reward/Count"] = mission.RewardItemCount,
            }).Append(new() { ["Gauge"] = Missions(known) })),
        new("LobbyAchievementUI/Frame/List/Frame/Content/*", static known =>
            Steps(known).Select(static goal => new ExpectedNumbers
            {
                ["Explain"] = TextOf(
                    (SysMessageType)goal.Row.AchievementNameDesId, goal.Row.AchievementCondition.ToString("n0"), 0, 0),
                ["Progress/Figures"] = ExpectedNumber.Of(goal.Count, goal.Row.AchievementCondition),
                ["Reward/Amount"] = goal.Row.RewardValue,
            })),
        new("LobbyAchievementUI", static known => [new() { ["Steps/Count"] = GoalsReached(known) }]),
    ];

    static NumberSource[] Windows =>
    [
        new("ProfilePopupUI", static known => [new()
        {
            ["Proud0/Caption"] = (long)MathF.Round(Tables.LeagueGradeTable.Get(known.Profile.LeagueGrade)!.BonusCard * 100),
            ["Proud1/Value"] = known.Player.Trophy,
            ["Proud2/Value"] = known.Profile.PreviousGlobalRank,
            ["Userprofile_Games/Value"] = known.Profile.BattleGameCount,
            ["Userprofile_Wins/Value"] = known.Profile.BattleWinCount,
            ["Userprofile_WinRate/Value"] = 100 * known.Profile.BattleWinCount / Math.Max(1, known.Profile.BattleGameCount),
            ["Userprofile_WinStreak/Value"] = known.Profile.BattleContinueWinCount,
            ["Userprofile_Longest/Value"] = (long)known.Profile.BestHitDistance,
            ["Userprofile_BestCombo/Value"] = known.Profile.BestCombo,
            ["Userprofile_BestCritical/Value"] = known.Profile.BestContinueCritical,
            ["Userprofile_RoyalesWon/Value"] = known.Profile.BattleRoyaleVictoryCount,
            ["Userprofile_BestLeague/Value"] = known.Profile.LeagueBestRank,
            ["Userprofile_GoalsReached/Value"] = GoalsReached(known),
        }]),
    ];

    /// <summary>The local time of midnight in UTC, or the text for a waiting reward.</summary>
    static ExpectedNumber Midnight => new("midnight UTC", static text => text == TextOf(SysMessageType.Mode_RewardWaits)
        || text.Contains($"{new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToLocalTime():HH:mm}"));

    static ExpectedNumbers Badge(int count) => new() { ["Notice/Label"] = count };

    static int QuestNews(ServerData known) =>
        (known.Load.QuestBoxPoint >= known.Load.QuestBoxMaxPoint ? 1 : 0) + (known.Quests.IsQuestReward ? 1 : 0)
        + known.Quests.DailyRewards!.Count(static gift => gift.State == DailyRewardState.CanReward) + (User.IsNewQuest ? 1 : 0);

    /// <summary>Returns the section of a card on the card page.</summary>
    static (CardType, int) ShelfOf(UserCardData card) => (card.CardType, card switch
    {
        UserEquipmentCard gear => gear.GetBasic()!.EquipType,
        UserSkillCard skill => skill.GetBasic()!.SkillGrouptypeId,
        _ => 0,
    });

    static int CardNews(ServerData known) =>
        known.Fresh.AllCards.Count(User.CheckNewItem) + User.BallItemNotice.GetNewItemCount();

    static string NameOf(int park) => TextOf(Tables.BaseballStadiumTable.Get(park)!.StadiumNameId);

    static int TrophiesIn(ServerData known, PvpStadium park) =>
        known.Player.Stadiums!.Find(own => own.StadiumId == park.StadiumId)?.Trophy ?? 0;

    /// <summary>Returns the trophies for a win. Only the last ballpark has no limit.</summary>
    static int TrophiesToWin(ServerData known, PvpStadium park) => park == known.Parks.PvpStadiums![^1]
        ? park.WinTrophy
        : Math.Min(park.WinTrophy, park.MaxTrophy - TrophiesIn(known, park));

    static ExpectedNumber Friends(ServerData known) =>
        ExpectedNumber.Of(known.Invitations.InviteCount, known.Invitations.Rewards!.Max(static step => step.FriendCount));

    static ExpectedNumber Missions(ServerData known) => ExpectedNumber.Of(
        known.Load.OpeningMissions!.Count(static mission => mission is { MissionId: > 0, State: OpeningMissionState.Rewarded }),
        Tables.OpeningmissionTable.Container.Count(static mission => mission.OpmissionType > 0));

    static ExpectedNumber GoalsReached(ServerData known) => ExpectedNumber.Of(
        Steps(known).Sum(static goal => goal.Row.AchievementLevel - (goal.IsRewarded || goal.IsDone ? 0 : 1)),
        Tables.AchievementTable.Container.Count);

    static ExpectedNumber PlacesToGo(LeagueInfo league)
    {
        var lines = new LeagueResult(Tables.LeagueGradeTable.Get(league.Grade)!, league.Ranks!.Count);
        return lines.Demotion > 0 && league.Rank > lines.Demotion ? league.Rank - lines.Demotion : league.Rank - lines.Promotion;
    }

    static ExpectedNumbers Ranked(string? name, int place, long value) =>
        new() { ["NickName"] = name, ["Place"] = place, ["Value"] = value };

    /// <summary>Returns the rank of the player's country, or 0 without a country.</summary>
    static int RankOfNation(ServerData known) =>
        known.Nations.TopRanks!.Find(static one => one.Country == User.Country)?.Rank ?? 0;

    /// <summary>Returns the numbers of places that a list skips.</summary>
    static IEnumerable<ExpectedNumbers> LeftOut(IEnumerable<int> places)
    {
        var all = places.Distinct().Order().ToList();
        return all.Zip(all.Skip(1), static (place, next) => new ExpectedNumbers { ["Words"] = next - place - 1 });
    }

    static ExpectedNumbers Cup(TournamentInfo cup)
    {
        var shown = new ExpectedNumbers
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

    static ExpectedNumbers Royale(ServerData known, BattleRoyaleInfo room) => new()
    {
        ["Prize/Amount"] = room.WinningPrize,
        ["Play/Content/Row/Price"] = room.EntryFee,
        ["Limit/Label"] = room.LimitStatus,
        ["Box/Stars/Figures"] = ExpectedNumber.Of(room.StarCount, room.StarMaxCount),
        ["Locked/Line/Missing"] = room.OpenTrophy - known.Player.Trophy,
    };

    /// <summary>Returns all goals at the player's current level.</summary>
    static IEnumerable<(SwingvaleTable.Achievement Row, int Count, bool IsRewarded, bool IsDone)> Steps(ServerData known) =>
        Tables.AchievementTable.Container.Values.GroupBy(static row => row!.AchievementBasicId).Select(steps =>
        {
            var own = known.Goals.Achievements!.Find(goal => goal.Id == steps.Key);
            var row = steps.First(row => row!.AchievementLevel == Math.Max(1, own?.Level ?? 1))!;
            var isDone = own is { IsRewarded: false } && own.Count >= row.AchievementCondition;
            return (row, own?.Count ?? 0, own?.IsRewarded ?? false, isDone);
        });

    static IEnumerable<ExpectedNumbers> Products(ServerData known, Func<ProductInfo, long> amountOf) =>
        known.Shop.ProductInfos!.Select(product => new ExpectedNumbers
        {
            ["Name"] = product.ProductName,
            ["Window/Amount"] = amountOf(product),
            ["Note"] = product.ProductBonus,
            ["Discount/Label"] = product.PriceDiscountRatio,
        }.For(product.PriceType, (decimal)product.PriceValue, (decimal)product.PriceBasicValue));

    static ExpectedNumbers Package(PackageInfo package)
    {
        var (atOnce, daily, days) = package.Payouts;
        var shown = new ExpectedNumbers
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

    /// <summary>Adds the price, and the original price during a sale.</summary>
    static ExpectedNumbers For(this ExpectedNumbers offer, PriceType type, decimal price, decimal before)
    {
        offer["Buy/Content/Price/Value"] = Priced(price);
        if (before > price)
            offer["Price/Before/Label"] = Priced(before);
        return offer;

        ExpectedNumber Priced(decimal amount) =>
            type == PriceType.Cash ? ExpectedNumber.Dollars(amount) : (ExpectedNumber)(long)amount;
    }
}
