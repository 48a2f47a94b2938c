using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Long-term achievements. Each has several levels, and claiming the reward of one level starts the next.</summary>
static class AchievementService
{
    public static void Register(RequestRouter routes)
    {
        routes.On<AchievementsGetReq>((context, _) => new AchievementsGetRes { Achievements = context.Account.Achievements });
        routes.On<AchievementRewardReq>(Claim);
    }

    /// <param name="counts">
    /// The counts reported by the player's game, limited by <see cref="StatisticsValidator"/> to what is possible in a match.
    /// </param>
    public static void Count(RequestContext context, Dictionary<AchievementType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is not (AchievementType.MatchCountWinning or AchievementType.MatchStar or AchievementType.RematchSuccess))
                Count(context, type, times);
        }
    }

    public static void Count(RequestContext context, AchievementType type, int times)
    {
        var levels = context.Tables.AchievementTable;
        if (levels.Container.Values.FirstOrDefault(row => row!.AchievementType == (int)type) is not { } any)
            return;
        var own = GetOrAddProgress(context, any.AchievementBasicId);
        if (own.IsRewarded || levels.Get(own.Id, own.Level) is not { } level)
            return;
        if (!IsStreak(type))
            own.Count += times;
        else if (own.Count < level.AchievementCondition) // a completed streak is kept, even after a defeat
            own.Count = times;
    }

    static ProtocolRes Claim(RequestContext context, AchievementRewardReq request)
    {
        if (context.Tables.AchievementTable.Item(request.AchievementId) is not { } level)
            return RequestRouter.Refuse(Result.AchievementInsufficientPoint);
        var own = GetOrAddProgress(context, level.AchievementBasicId);
        if (own.IsRewarded || own.Level > level.AchievementLevel)
            return RequestRouter.Refuse(Result.AchievementAlreadyGetReward);
        if (own.Level < level.AchievementLevel || own.Count < level.AchievementCondition)
            return RequestRouter.Refuse(Result.AchievementInsufficientPoint);

        if (context.Tables.AchievementTable.Get(own.Id, own.Level + 1) is null)
        {
            own.IsRewarded = true;
        }
        else
        {
            own.Level++;
            // Progress beyond the goal of the completed level counts towards the next level.
            own.Count = IsStreak((AchievementType)level.AchievementType)
                ? context.Account.Profile.Streak
                : own.Count - level.AchievementCondition;
        }
        ItemGranter.Give(
            context, WalletChangeReason.Achievement,
            new ItemData { ItemType = (ItemKind)level.RewardType, Count = level.RewardValue });
        return context.WithBalance(new AchievementRewardRes());
    }

    static AchievementData GetOrAddProgress(RequestContext context, int basicId)
    {
        var all = context.Account.Achievements;
        if (all.Find(one => one.Id == basicId) is { } own)
            return own;
        all.Add(own = new() { Id = basicId, Level = 1 });
        return own;
    }

    /// <summary>Returns whether an achievement counts wins in a row.</summary>
    static bool IsStreak(AchievementType type) => type is AchievementType.MatchCountWinning;
}
