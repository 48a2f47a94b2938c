/*
 * Serves the game's requests for the player's own state and for the profile of any player ID.
 * Register must run before these requests can be routed here. Load prepares the account with
 * several updating calls and returns a full description, and ShowCountdowns returns the smaller
 * set of values that change with time. Both renew the win box at the current time, so even these
 * reads can modify the account. ShowProfile changes nothing itself and leaves the content to
 * PublicProfileFactory or the simulated players.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles requests for a player's complete data, countdowns and profiles.</summary>
static class PlayerDataRequestHandler
{
    /// <summary>The time left that is reported for modes that never close. The game doesn't show such long countdowns.</summary>
    static readonly TimeSpan alwaysOpen = TimeSpan.FromDays(7);

    public static void Register(RequestRouter routes)
    {
        routes.On<UserDataLoadReq>(Load);
        routes.On<RemainTimeGetReq>(ShowCountdowns);
        routes.On<ProfileInfoGetReq>(ShowProfile);
    }

    /// <summary>
    /// The order matters: the tutorial, the starter equipment and the replacement of items are
    /// handled first, because Describe copies the tutorial step, cards, batter and boxes into the
    /// answer. A change made after that would be missing from the copied lists and values until the
    /// next load.
    /// </summary>
    static UserDataLoadRes Load(RequestContext context, UserDataLoadReq request)
    {
        TutorialService.SkipForExperienced(context.Account);
        StarterEquipment.Give(context.Tables, context.Account.Collection);
        RemovedItemReplacer.ReplaceAll(context);
        // The missions are copied from a dictionary of IDs and states into a list of pairs.
        // IsJapanIP uses the country of the services, so a player who picks another flag doesn't
        // change it.
        var answer = new UserDataLoadRes
        {
            Player = Describe(context),
            TourRemainTime = alwaysOpen,
            MegaRemainTime = alwaysOpen,
            OpeningMissions = [.. context.Account.Missions.Select(mission =>
                new OpeningMissionData { MissionId = mission.Key, State = mission.Value })],
            IsJapanIP = context.Services.Country == "JP",
            IsChallengeReward = ChallengeService.IsRewardWaiting(context),
            IsBattleRoyaleReward = RoyaleService.IsBoxFull(context),
            IsMaxTrophyReward = ParkRequestHandler.IsRewardWaiting(context),
        };
        // Videos, quests and attendance add their own parts to the existing answer object instead
        // of returning a value.
        VideoRewardService.Describe(context, answer);
        QuestRequestHandler.Describe(context, answer);
        AttendanceService.Describe(context, answer);
        return answer;
    }

    static RemainTimeGetRes ShowCountdowns(RequestContext context, RemainTimeGetReq request)
    {
        var winBox = context.Account.Boxes.WinBox;
        // Without this step, a period that has already ended could still be reported, with its old
        // stars and count.
        winBox.Renew(context.Now);
        return new()
        {
            TourRemainTime = alwaysOpen,
            MegaRemainTime = alwaysOpen,
            HomeAdRewardAbleCount = VideoRewardService.GetHomeVideosLeft(context),
            HomeAdRemainTime = context.UntilGiftDay,
            ShopAdRewardAbleCount = VideoRewardService.GetShopVideosLeft(context),
            ShopAdRemainTime = context.UntilGiftDay,
            BoxAdRewardAbleCount = VideoRewardService.GetBoxVideosLeft(context),
            BoxAdRemainTime = context.UntilGiftDay,
            WinBoxStarCount = winBox.Stars,
            WinBoxRemainCount = winBox.Left,
            WinBoxRemainTime = context.Until(winBox.PeriodEnd),
            RewardBoxes = RewardBoxService.DescribeAll(context),
            CurrentLeagueRemainTime = LeagueService.GetTimeLeft(context),
            ShopRefreshRemainTime = context.UntilGiftDay,
        };
    }

    /// <summary>
    /// The profile is built from whatever account its context holds, so a found player needs a
    /// context of their own. If Find returns null, the simulated players supply the profile for the
    /// same ID, using the current time.
    /// </summary>
    static ProfileInfoGetRes ShowProfile(RequestContext context, ProfileInfoGetReq request) => new()
    {
        ProfileInfo = context.Find(request.Suid) is { } player ? PublicProfileFactory.Profile(new(context.Services, player))
            : context.SimulatedPlayers.Profile(request.Suid, context.Now),
    };

    static PlayerInfo Describe(RequestContext context)
    {
        var account = context.Account;
        var winBox = account.Boxes.WinBox;
        winBox.Renew(context.Now);
        // The initializer leaves out the wallet's amounts, and WithBalance receives the record as
        // the last step. Trophy is the total over all parks, while Stadiums describes them
        // separately.
        return context.WithBalance(new PlayerInfo
        {
            PlayerId = account.Suid,
            Equipments = Cards(CardType.Equipment),
            Skills = Cards(CardType.Skill),
            Batters = [.. account.Collection.Of(CardType.Batter).Select(card => DescribeBatter(account, card))],
            Balls = [.. account.Collection.Balls.Select(ball => new BallItemData { BasicId = ball.Key, Count = ball.Value })],
            CurrentBatter = account.Collection.Batter,
            CurrentBall = account.Collection.Ball,
            RewardBoxes = RewardBoxService.DescribeAll(context),
            WinBoxStarCount = winBox.Stars,
            WinBoxRemainCount = winBox.Left,
            WinBoxRemainTime = context.Until(winBox.PeriodEnd),
            Nickname = account.Profile.Nickname,
            NicknameChangeCount = account.Profile.NicknameChanges,
            Country = account.Profile.Country,
            CountryChangeCount = account.Profile.CountryChanges,
            Trophy = account.Parks.AllTrophies,
            TutorialStep = (int)account.Tutorial,
            Stadiums = ParkProgression.Describe(account),
            PicId = account.Profile.PicId,
            PhotoUrl = "",
        });

        // Reads the account of the enclosing method and makes new objects, so the answer doesn't
        // hold the stored cards themselves. A type without cards gives an empty list.
        List<CardData> Cards(CardType type) => [.. account.Collection.Of(type)
            .Select(card => new CardData { BesBasicId = card.Id, Level = card.Level, Count = card.Count })];
    }

    /// <summary>
    /// Adds the equipped items to the card's own values. They stay plain IDs here, unlike in
    /// PublicProfileFactory.Batter, which sends levels too because other players don't receive the
    /// owner's card lists.
    /// </summary>
    static BatterData DescribeBatter(Account account, OwnedCard card)
    {
        var outfit = account.Collection.GetOutfit(card.Id);
        return new()
        {
            BesBasicId = card.Id,
            Level = card.Level,
            Count = card.Count,
            Equipments = outfit.Equipments,
            Skills = outfit.Skills,
        };
    }
}
