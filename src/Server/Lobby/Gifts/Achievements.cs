using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Long-term achievements. Each has several levels, and claiming the reward of one level starts the next.</summary>
static class Achievements
{
    public static void Register(Routes routes)
    {
        routes.On<AchievementsGetReq>((visit, _) => new AchievementsGetRes { Achievements = visit.Account.Achievements });
        routes.On<AchievementRewardReq>(Claim);
    }

    /// <summary>Adds the counts from a match.</summary>
    /// <param name="counts">
    /// The counts reported by the player's game, limited by <see cref="StatisticsValidator"/> to what is possible in a match.
    /// </param>
    public static void Count(RequestContext visit, Dictionary<AchievementType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is not (AchievementType.MatchCountWinning or AchievementType.MatchStar or AchievementType.RematchSuccess))
                Count(visit, type, times);
        }
    }

    public static void Count(RequestContext visit, AchievementType type, int times)
    {
        var levels = visit.Tables.AchievementTable;
        if (levels.Container.Values.FirstOrDefault(row => row!.AchievementType == (int)type) is not { } any)
            return;
        var own = Own(visit, any.AchievementBasicId);
        if (own.IsRewarded || levels.Get(own.Id, own.Level) is not { } level)
            return;
        if (!IsRow(type))
            own.Count += times;
        else if (own.Count < level.AchievementCondition) // a defeat doesn't take back an unclaimed reward
            own.Count = times;
    }

    static ProtocolRes Claim(RequestContext visit, AchievementRewardReq request)
    {
        if (visit.Tables.AchievementTable.Item(request.AchievementId) is not { } level)
            return Routes.Refuse(Result.AchievementInsufficientPoint);
        var own = Own(visit, level.AchievementBasicId);
        if (own.IsRewarded || own.Level > level.AchievementLevel)
            return Routes.Refuse(Result.AchievementAlreadyGetReward);
        if (own.Level < level.AchievementLevel || own.Count < level.AchievementCondition)
            return Routes.Refuse(Result.AchievementInsufficientPoint);

        if (visit.Tables.AchievementTable.Get(own.Id, own.Level + 1) is null)
        {
            own.IsRewarded = true;
        }
        else
        {
            own.Level++; // progress made before the reward was claimed counts for the next level
            own.Count = IsRow((AchievementType)level.AchievementType)
                ? visit.Account.Profile.Streak
                : own.Count - level.AchievementCondition;
        }
        Grants.Give(visit, Reason.Achievement, new ItemData { ItemType = (ItemKind)level.RewardType, Count = level.RewardValue });
        return visit.Balanced(new AchievementRewardRes());
    }

    static AchievementData Own(RequestContext visit, int basicId)
    {
        var all = visit.Account.Achievements;
        if (all.Find(one => one.Id == basicId) is { } own)
            return own;
        all.Add(own = new() { Id = basicId, Level = 1 });
        return own;
    }

    /// <summary>Returns whether an achievement counts the current winning streak. All others add up over time.</summary>
    static bool IsRow(AchievementType type) => type is AchievementType.MatchCountWinning;
}
