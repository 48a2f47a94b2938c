/*
 * Answers three read requests that Register connects to their handlers. Load first brings the
 * account up to date and then describes all of it, while ShowClocks reports only counters and
 * remaining times, and ShowProfile looks up one player by ID. Load and ShowClocks also change the
 * account, because both renew the win box before they read it. Describe builds the player's own
 * record, with Dressed adding the outfit of each batter.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles requests for a player's complete data, countdowns and profiles.</summary>
static class PlayerData
{
    /// <summary>
    /// The remaining time reported for cups and practice, which never close. The game shows no countdown for times this long.
    /// </summary>
    static readonly TimeSpan alwaysOpen = TimeSpan.FromDays(7);

    public static void Register(Routes routes)
    {
        routes.On<UserDataLoadReq>(Load);
        routes.On<RemainTimeGetReq>(ShowClocks);
        routes.On<ProfileInfoGetReq>(ShowProfile);
    }

    /// <summary>
    /// The first three calls change the account and must stay ahead of Describe. For example,
    /// MissingItemReplacement can select another batter and picture and swap box IDs, and Describe
    /// reports all of these. If it ran later, the game would receive IDs that no longer exist.
    /// </summary>
    static UserDataLoadRes Load(RequestContext visit, UserDataLoadReq request)
    {
        Tutorial.SkipForExperienced(visit.Account);
        StarterGear.Give(visit.Tables, visit.Account.Collection);
        MissingItemReplacement.Send(visit);
        // IsJapanIP depends on the country in Services, not on the flag in the profile, which the
        // player can change.
        var answer = new UserDataLoadRes
        {
            Player = Describe(visit),
            TourRemainTime = alwaysOpen,
            MegaRemainTime = alwaysOpen,
            OpeningMissions = [.. visit.Account.Missions.Select(mission =>
                new OpeningMissionData { MissionId = mission.Key, State = mission.Value })],
            IsJapanIP = visit.Services.Country == "JP",
            IsChallengeReward = Challenges.IsRewardWaiting(visit),
            IsBattleRoyaleReward = Royales.IsBoxFull(visit),
            IsMaxTrophyReward = ParkRequests.IsRewardWaiting(visit),
        };
        // These calls receive the answer that was just created and fill in more of it, so they
        // must run before it is returned.
        Videos.Describe(visit, answer);
        QuestRequests.Describe(visit, answer);
        Attendance.Describe(visit, answer);
        return answer;
    }

    static RemainTimeGetRes ShowClocks(RequestContext visit, RemainTimeGetReq request)
    {
        var winBox = visit.Account.Boxes.WinBox;
        // The box is renewed before its stars, remaining count and period end are read, so that
        // all three describe the same period.
        winBox.Renew(visit.Now);
        return new()
        {
            TourRemainTime = alwaysOpen,
            MegaRemainTime = alwaysOpen,
            HomeAdRewardAbleCount = Videos.HomeLeft(visit),
            HomeAdRemainTime = visit.UntilGiftDay,
            ShopAdRewardAbleCount = Videos.ShopLeft(visit),
            ShopAdRemainTime = visit.UntilGiftDay,
            BoxAdRewardAbleCount = Videos.BoxLeft(visit),
            BoxAdRemainTime = visit.UntilGiftDay,
            WinBoxStarCount = winBox.Stars,
            WinBoxRemainCount = winBox.Left,
            WinBoxRemainTime = visit.Until(winBox.PeriodEnd),
            RewardBoxes = Boxes.DescribeAll(visit),
            CurrentLeagueRemainTime = Leagues.Left(visit),
            ShopRefreshRemainTime = visit.UntilGiftDay,
        };
    }

    /// <summary>
    /// A stored player gets a new context around their own account. With the requester's context,
    /// the profile would show the requester instead. An ID that Find doesn't know is treated as a
    /// simulated player's.
    /// </summary>
    static ProfileInfoGetRes ShowProfile(RequestContext visit, ProfileInfoGetReq request) => new()
    {
        ProfileInfo = visit.Find(request.Suid) is { } player ? PublicProfiles.Profile(new(visit.Services, player))
            : visit.SimulatedPlayers.Profile(request.Suid, visit.Now),
    };

    static PlayerInfo Describe(RequestContext visit)
    {
        var account = visit.Account;
        var winBox = account.Boxes.WinBox;
        winBox.Renew(visit.Now);
        // No gold or gems are set in this initializer. The finished record goes through Balanced,
        // like the answers to paid changes.
        return visit.Balanced(new PlayerInfo
        {
            PlayerId = account.Suid,
            Equipments = Cards(CardType.Equipment),
            Skills = Cards(CardType.Skill),
            Batters = [.. account.Collection.Of(CardType.Batter).Select(card => Dressed(account, card))],
            Balls = [.. account.Collection.Balls.Select(ball => new BallItemData { BasicId = ball.Key, Count = ball.Value })],
            CurrentBatter = account.Collection.Batter,
            CurrentBall = account.Collection.Ball,
            RewardBoxes = Boxes.DescribeAll(visit),
            WinBoxStarCount = winBox.Stars,
            WinBoxRemainCount = winBox.Left,
            WinBoxRemainTime = visit.Until(winBox.PeriodEnd),
            Nickname = account.Profile.Nickname,
            NicknameChangeCount = account.Profile.NicknameChanges,
            Country = account.Profile.Country,
            CountryChangeCount = account.Profile.CountryChanges,
            Trophy = account.Parks.AllTrophies,
            TutorialStep = (int)account.Tutorial,
            Stadiums = ParkRules.Describe(account),
            PicId = account.Profile.PicId,
            PhotoUrl = "",
        });

        // Serves equipment and skills, which need only ID, level and count. Batters go through
        // Dressed because they also carry an outfit.
        List<CardData> Cards(CardType type) => [.. account.Collection.Of(type)
            .Select(card => new CardData { BesBasicId = card.Id, Level = card.Level, Count = card.Count })];
    }

    /// <summary>
    /// The outfit is looked up by the batter's card ID, so each batter keeps its own. It is passed
    /// on as plain IDs, since the levels are already in the player's equipment and skill lists.
    /// </summary>
    static BatterData Dressed(Account account, OwnedCard card)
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
