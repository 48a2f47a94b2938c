/*
 * Answers requests about quests, daily gifts and the quest box by reading and changing the
 * player's QuestProgress. Register binds the request types to private handlers, which refuse a
 * request when a rule on slot, day or points fails, and otherwise change the account and build the
 * answer. Quest lists go through QuestService.Renew, so even a request that only reads can assign
 * quests. Claimed quests add points until MaxPoint is reached; OpenBox then pays out the stored
 * box, and GetNextBox draws its successor.
 */
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles requests about quests, daily gifts and their reward box.</summary>
static class QuestRequestHandler
{
    public static void Register(RequestRouter routes)
    {
        routes.On<QuestInfoReq>(Show);
        routes.On<QuestChangeReq>(Swap);
        routes.On<QuestRewardGetReq>(TakeReward);
        routes.On<DailyRewardGetReq>(TakeGift);
        routes.On<QuestBoxGetReq>(OpenBox);
        routes.On<QuestBoxRewardInfoReq>(ShowBox);
        routes.On<QuestUpdateInfoReq>(ShowUpdates);
    }

    /// <summary>
    /// Fills in the quest part of the player's complete data. A waiting slot is sent with quest ID
    /// -1 but keeps its times, while the padding entries at the end have only the ID.
    /// </summary>
    public static void Describe(RequestContext context, UserDataLoadRes answer)
    {
        var box = GetNextBox(context);
        answer.QuestBoxRewardBasicId = BoxId(context);
        answer.QuestBoxPoint = context.Account.Quests.Points;
        answer.QuestBoxMaxPoint = MaxPoint(context);
        answer.QuestBoxStadiumId = box.StadiumId;
        answer.QuestSlimInfos = [.. QuestService.Renew(context).Select(slot => new QuestSlimInfo
        {
            QuestId = slot.QuestId == 0 ? -1 : slot.QuestId,
            UpdateTimeTick = slot.Since.Ticks,
            NextQuestTime = context.Until(slot.Since),
        })];
        // MaxSlots is one more than the number of parks that unlock a slot. If three parks do, a
        // player with 2 slots gets two padding entries, which makes 4.
        while (answer.QuestSlimInfos.Count < QuestService.MaxSlots)
            answer.QuestSlimInfos.Add(new() { QuestId = -1 }); // this entry stands for a locked slot
    }

    static ProtocolRes Show(RequestContext context, QuestInfoReq request) =>
        new QuestInfoRes { QuestInfos = List(context), IsQuestChange = context.Account.Quests.SwappedOn != context.GiftDay };

    /// <summary>
    /// Replaces a quest at most once per gift day. A slot that is waiting has quest ID 0 and is
    /// refused like an unknown index. For a completed quest, the answer is the unchanged choice of
    /// quests, and the day's swap is not used up.
    /// </summary>
    static ProtocolRes Swap(RequestContext context, QuestChangeReq request)
    {
        var progress = context.Account.Quests;
        var slot = progress.Quests.Find(slot => slot.Index == request.QuestIndex);
        if (progress.SwappedOn == context.GiftDay || slot is not { QuestId: > 0 })
            return RequestRouter.Refuse(Result.QuestNotExists);
        // Don't replace a quest that is already completed, so that the player can still claim its reward.
        if (!QuestService.IsDone(context, slot))
        {
            progress.SwappedOn = context.GiftDay;
            // Fill works on the slot in place: the index stays and the progress restarts at 0. If
            // no quest suits the player, the slot is left waiting, and the swap is spent all the
            // same.
            QuestService.Fill(context, slot);
        }
        return new QuestChangeRes { QuestInfos = List(context) };
    }

    static ProtocolRes TakeReward(RequestContext context, QuestRewardGetReq request)
    {
        var progress = context.Account.Quests;
        if (progress.Quests.Find(slot => slot.Index == request.QuestIndex) is not { QuestId: > 0 } slot)
            return RequestRouter.Refuse(Result.QuestNotExists);
        // The box is tested before the points are added, so a claim can overshoot. With a maximum
        // of 10, a player at 9 who claims 3 points ends at 12 and must open the box before
        // claiming again.
        if (!QuestService.IsDone(context, slot) || IsBoxFull(context))
            return RequestRouter.Refuse(Result.QuestInsufficientConditionValue);
        var goal = QuestService.GoalOf(context, slot);
        progress.Points += goal.StarPoint;
        // The slot must go first, because AddEmpty does nothing while the player has their full
        // number of slots. The index goes with it, so a repeated request is refused instead of
        // paid twice.
        progress.Quests.Remove(slot);
        QuestService.AddEmpty(context);
        // Only Card is mapped by name. Other values keep their number, so both enums must agree on
        // those.
        var type = (QuestRewardType)goal.RewardType == QuestRewardType.Card ? RewardType.NormalCard : (RewardType)goal.RewardType;
        var items = ItemGranter.Give(
            context, WalletChangeReason.Quest, RewardToItemConverter.ToItems(context, type, 0, goal.RewardValue));
        return context.WithItems(new QuestRewardGetRes { QuestInfos = List(context), QuestBoxPoint = progress.Points }, items);
    }

    static ProtocolRes TakeGift(RequestContext context, DailyRewardGetReq request)
    {
        // The full box is tested first, so that no gift is taken when the request is refused for
        // it. A null from Take leads to the same refusal.
        if (IsBoxFull(context) || DailyGifts.Take(context) is not { } items)
            return RequestRouter.Refuse(Result.DailyPresentCoolTime);
        return context.WithItems(
            new DailyRewardGetRes
            {
                Rewards = DailyGifts.Describe(context),
                DailyRewardRemainTime = context.UntilGiftDay,
                IsQuestReward = IsRewardWaiting(context),
                QuestBoxPoint = context.Account.Quests.Points,
            },
            items);
    }

    static ProtocolRes OpenBox(RequestContext context, QuestBoxGetReq request)
    {
        var progress = context.Account.Quests;
        if (!IsBoxFull(context))
            return RequestRouter.Refuse(Result.QuestBoxInsufficientPoint);
        // The stored box must be opened before NextBox is cleared, or the player would get other
        // contents than ShowBox previewed.
        var items = GetNextBox(context).Open(context);
        // Points above the maximum are kept: 12 points with a maximum of 10 leave 2 for the next
        // box.
        progress.Points -= MaxPoint(context);
        progress.NextBox = null;
        // The items come from the opened box, but the other values describe the next one, which
        // GetNextBox draws here because NextBox is null.
        return context.WithItems(
            new QuestBoxGetRes
            {
                RewardBasicId = BoxId(context),
                Point = progress.Points,
                MaxPoint = MaxPoint(context),
                StadiumId = GetNextBox(context).StadiumId,
            },
            items);
    }

    static ProtocolRes ShowBox(RequestContext context, QuestBoxRewardInfoReq request) => new QuestBoxRewardInfoRes
    {
        QuestBoxRewardInfo = GetNextBox(context).FillPreview(new QuestBoxRewardInfo { RewardBasicId = BoxId(context) }),
    };

    static ProtocolRes ShowUpdates(RequestContext context, QuestUpdateInfoReq request) => new QuestUpdateInfoRes
    {
        DailyRewards = DailyGifts.Describe(context),
        DailyRewardRemainTime = context.UntilGiftDay,
        IsQuestReward = IsRewardWaiting(context),
    };

    static List<QuestInfo> List(RequestContext context) =>
        [.. QuestService.Renew(context).Select(slot => Describe(context, slot))];

    static QuestInfo Describe(RequestContext context, QuestSlot slot)
    {
        var info = new QuestInfo
        {
            Index = slot.Index,
            UpdateTimeTick = slot.Since.Ticks,
            NextQuestTime = context.Until(slot.Since),
        };
        // A waiting slot has no goal, and GoalOf would throw for it, so only its index and times
        // are sent.
        if (slot.QuestId == 0)
            return info;
        var goal = QuestService.GoalOf(context, slot);
        info.QuestId = slot.QuestId;
        info.Value = slot.Value;
        info.ConditionValue = goal.Goal;
        info.QuestStarPoint = goal.StarPoint;
        info.RewardType = (QuestRewardType)goal.RewardType;
        info.RewardValue = goal.RewardValue;
        return info;
    }

    /// <summary>
    /// Looks at the slots as they are, without renewing them. IsDone is false for a slot without a
    /// goal, because a comparison with null is false.
    /// </summary>
    static bool IsRewardWaiting(RequestContext context) =>
        context.Account.Quests.Quests.Exists(slot => QuestService.IsDone(context, slot));

    static bool IsBoxFull(RequestContext context) => context.Account.Quests.Points >= MaxPoint(context);

    static int MaxPoint(RequestContext context) => context.ServerTables.QuestStarBoxPoints.Container[0].QuestBoxPoint;

    static int BoxId(RequestContext context) =>
        RewardBoxService.GetBoxId(context, RewardBoxType.Star_Box, RewardBoxOccasion.Quests);

    /// <summary>
    /// Draws the box once and keeps it in the account, so previews and opening agree. The park
    /// counts at the time of the draw: progress made later affects only the box after this one.
    /// </summary>
    static RewardBoxContents GetNextBox(RequestContext context) =>
        context.Account.Quests.NextBox ??=
            RewardBoxContents.Draw(context, BoxId(context), ParkProgression.GetLastParkId(context));
}
