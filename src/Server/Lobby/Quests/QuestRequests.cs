/*
 * Serves the quest screen's requests from the QuestSlot list, points and stored box in the
 * player's account. Handlers registered in Register validate first, then change the account, and
 * build their answer last so that it shows the new state. List and the public Describe call
 * Quests.Renew, which can fill slots that are due, so they are more than plain reads. Points link
 * the two halves: rewards raise them, a full box blocks further rewards and gifts, and OpenBox
 * lowers them again.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles requests about quests, daily gifts, and the quest box that both fill with points.</summary>
static class QuestRequests
{
    public static void Register(Routes routes)
    {
        routes.On<QuestInfoReq>(Show);
        routes.On<QuestChangeReq>(Swap);
        routes.On<QuestRewardGetReq>(TakeReward);
        routes.On<DailyRewardGetReq>(TakeGift);
        routes.On<QuestBoxGetReq>(OpenBox);
        routes.On<QuestBoxRewardInfoReq>(ShowBox);
        routes.On<QuestUpdateInfoReq>(ShowNews);
    }

    /// <summary>Adds the quests to the response with the player's complete data.</summary>
    public static void Describe(RequestContext visit, UserDataLoadRes answer)
    {
        // NextBox may draw and store a box here, if the player has none yet.
        var box = NextBox(visit);
        answer.QuestBoxRewardBasicId = BoxId(visit);
        answer.QuestBoxPoint = visit.Account.Quests.Points;
        answer.QuestBoxMaxPoint = MaxPoint(visit);
        answer.QuestBoxStadiumId = box.StadiumId;
        // Quest ID 0 marks a waiting slot in the account, but the client is sent -1 for it. Since
        // then holds the time at which the next quest is due.
        answer.QuestSlimInfos = [.. Quests.Renew(visit).Select(place => new QuestSlimInfo
        {
            QuestId = place.QuestId == 0 ? -1 : place.QuestId,
            UpdateTimeTick = place.Since.Ticks,
            NextQuestTime = visit.Until(place.Since),
        })];
        // Pads the list up to MostPlaces: with 4 places and 3 slots, one entry is added. A list
        // that is already longer is left as it is.
        while (answer.QuestSlimInfos.Count < Quests.MostPlaces)
            answer.QuestSlimInfos.Add(new() { QuestId = -1 }); // locked slot
    }

    /// <summary>
    /// IsQuestChange is true as long as the player has not swapped a quest on the current gift day.
    /// </summary>
    static ProtocolRes Show(RequestContext visit, QuestInfoReq request) =>
        new QuestInfoRes { QuestInfos = List(visit), IsQuestChange = visit.Account.Quests.SwappedOn != visit.GiftDay };

    static ProtocolRes Swap(RequestContext visit, QuestChangeReq request)
    {
        var book = visit.Account.Quests;
        var place = book.Quests.Find(place => place.Index == request.QuestIndex);
        // The pattern covers both a missing slot and one with quest ID 0, which has nothing to
        // swap.
        if (book.SwappedOn == visit.GiftDay || place is not { QuestId: > 0 })
            return Routes.Refuse(Result.QuestNotExists);
        // A match or a new card may have completed the quest while this request was on its way. The
        // player can then claim the reward.
        if (!Quests.IsDone(visit, place))
        {
            // The day is marked only in this branch, so a request that meets a completed quest
            // leaves the swap available.
            book.SwappedOn = visit.GiftDay;
            Quests.Fill(visit, place);
        }
        return new QuestChangeRes { QuestInfos = List(visit) };
    }

    /// <summary>
    /// Turns a completed quest into points and items. The slot is looked up without renewing the
    /// list first, so the index must belong to a slot that the account still has.
    /// </summary>
    static ProtocolRes TakeReward(RequestContext visit, QuestRewardGetReq request)
    {
        var book = visit.Account.Quests;
        if (book.Quests.Find(place => place.Index == request.QuestIndex) is not { QuestId: > 0 } place)
            return Routes.Refuse(Result.QuestNotExists);
        // IsDone is true only if the quest has a goal, so GoalOf below does not throw. While the
        // box is full, the quest stays in its slot and can be claimed once the box has been
        // opened.
        if (!Quests.IsDone(visit, place) || IsBoxFull(visit))
            return Routes.Refuse(Result.QuestInsufficientConditionValue);
        var goal = Quests.GoalOf(visit, place);
        book.Points += goal.StarPoint;
        // AddEmpty compares the number of slots with the player's allowance, so it adds a
        // replacement only after this removal. The replacement gets a new index and waits for the
        // pause set in the rules.
        book.Quests.Remove(place);
        Quests.AddEmpty(visit);
        // Card becomes NormalCard; other reward types are cast by number and rely on equal values
        // in both enums.
        var type = (QuestRewardType)goal.RewardType == QuestRewardType.Card ? RewardType.NormalCard : (RewardType)goal.RewardType;
        var items = Grants.Give(visit, Reason.Quest, Gift.Unwrap(visit, type, 0, goal.RewardValue));
        return visit.Granted(new QuestRewardGetRes { QuestInfos = List(visit), QuestBoxPoint = book.Points }, items);
    }

    static ProtocolRes TakeGift(RequestContext visit, DailyRewardGetReq request)
    {
        // The order matters: Take runs only if the box has room, so a refusal for a full box does
        // not cost the player a gift.
        if (IsBoxFull(visit) || DailyGifts.Take(visit) is not { } items)
            return Routes.Refuse(Result.DailyPresentCoolTime);
        return visit.Granted(
            new DailyRewardGetRes
            {
                Rewards = DailyGifts.Describe(visit),
                DailyRewardRemainTime = visit.UntilGiftDay,
                IsQuestReward = IsRewardWaiting(visit),
                QuestBoxPoint = visit.Account.Quests.Points,
            },
            items);
    }

    static ProtocolRes OpenBox(RequestContext visit, QuestBoxGetReq request)
    {
        var book = visit.Account.Quests;
        if (!IsBoxFull(visit))
            return Routes.Refuse(Result.QuestBoxInsufficientPoint);
        // Open the box before resetting it, since NextBox would otherwise draw a different one
        // from that shown to the player.
        var items = NextBox(visit).Open(visit);
        // Subtracts the price of one box instead of setting 0, so a surplus counts towards the
        // next: 13 points at a price of 10 leave 3.
        book.Points -= MaxPoint(visit);
        book.NextBox = null;
        return visit.Granted(
            new QuestBoxGetRes
            {
                RewardBasicId = BoxId(visit),
                Point = book.Points,
                MaxPoint = MaxPoint(visit),
                StadiumId = NextBox(visit).StadiumId,
            },
            items);
    }

    static ProtocolRes ShowBox(RequestContext visit, QuestBoxRewardInfoReq request) => new QuestBoxRewardInfoRes
    {
        QuestBoxRewardInfo = NextBox(visit).FillPreview(new QuestBoxRewardInfo { RewardBasicId = BoxId(visit) }),
    };

    static ProtocolRes ShowNews(RequestContext visit, QuestUpdateInfoReq request) => new QuestUpdateInfoRes
    {
        DailyRewards = DailyGifts.Describe(visit),
        DailyRewardRemainTime = visit.UntilGiftDay,
        IsQuestReward = IsRewardWaiting(visit),
    };

    static List<QuestInfo> List(RequestContext visit) => [.. Quests.Renew(visit).Select(place => Describe(visit, place))];

    static QuestInfo Describe(RequestContext visit, QuestSlot place)
    {
        var info = new QuestInfo
        {
            Index = place.Index,
            UpdateTimeTick = place.Since.Ticks,
            NextQuestTime = visit.Until(place.Since),
        };
        // Returns before GoalOf, which throws for an ID without a goal. The quest fields keep
        // their defaults.
        if (place.QuestId == 0)
            return info;
        var goal = Quests.GoalOf(visit, place);
        info.QuestId = place.QuestId;
        info.Value = place.Value;
        info.ConditionValue = goal.Goal;
        info.QuestStarPoint = goal.StarPoint;
        info.RewardType = (QuestRewardType)goal.RewardType;
        info.RewardValue = goal.RewardValue;
        return info;
    }

    /// <summary>
    /// Checks the current slots only; unlike List, it does not assign quests.
    /// </summary>
    static bool IsRewardWaiting(RequestContext visit) => visit.Account.Quests.Quests.Exists(place => Quests.IsDone(visit, place));

    static bool IsBoxFull(RequestContext visit) => visit.Account.Quests.Points >= MaxPoint(visit);

    /// <summary>
    /// The entry at index 0 sets the price for all players, so the table must contain it.
    /// </summary>
    static int MaxPoint(RequestContext visit) => visit.Prizes.QuestStarBoxPoints.Container[0].QuestBoxPoint;

    static int BoxId(RequestContext visit) => Boxes.IdOf(visit, RewardBoxType.Star_Box, BoxSource.Quests);

    /// <summary>
    /// Contents are drawn on first use and stay until OpenBox clears them, even if the player
    /// reaches a farther park in the meantime.
    /// </summary>
    static BoxContents NextBox(RequestContext visit) =>
        visit.Account.Quests.NextBox ??= BoxContents.Draw(visit, BoxId(visit), ParkRules.Farthest(visit));
}
