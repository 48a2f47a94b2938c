using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Long roads, in levels: each pays once it is done, and then the next begins.</summary>
static class Achievements
{
    public static void Register(Routes routes)
    {
        routes.On<AchievementsGetReq>((visit, _) => new AchievementsGetRes { Achievements = visit.Account.Achievements });
        routes.On<AchievementRewardReq>(Claim);
    }

    /// <summary>Takes in what a match has brought.</summary>
    /// <param name="counts">The player's own, which <see cref="OwnCount"/> has held to what can have happened.</param>
    public static void Count(Visit visit, Dictionary<AchievementType, int>? counts)
    {
        foreach (var (type, times) in counts ?? [])
        {
            if (type is not (AchievementType.MatchCountWinning or AchievementType.MatchStar or AchievementType.RematchSuccess))
                Count(visit, type, times);
        }
    }

    public static void Count(Visit visit, AchievementType type, int times)
    {
        var levels = visit.Tables.AchievementTable;
        if (levels.Container.Values.FirstOrDefault(row => row!.AchievementType == (int)type) is not { } any)
            return;
        var own = Own(visit, any.AchievementBasicId);
        if (own.IsRewarded || levels.Get(own.Id, own.Level) is not { } level)
            return;
        if (!IsRow(type))
            own.Count += times;
        else if (own.Count < level.AchievementCondition) // a reward that waits outlives a defeat
            own.Count = times;
    }

    static ProtocolRes Claim(Visit visit, AchievementRewardReq request)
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
            own.Level++; // what was done while the reward waited counts for it
            own.Count = IsRow((AchievementType)level.AchievementType)
                ? visit.Account.Profile.Streak
                : own.Count - level.AchievementCondition;
        }
        Grants.Give(visit, Reason.Achievement, new ItemData { ItemType = (ItemKind)level.RewardType, Count = level.RewardValue });
        return visit.Balanced(new AchievementRewardRes());
    }

    static AchievementData Own(Visit visit, int basicId)
    {
        var all = visit.Account.Achievements;
        if (all.Find(one => one.Id == basicId) is { } own)
            return own;
        all.Add(own = new() { Id = basicId, Level = 1 });
        return own;
    }

    /// <summary>It shows how long the present row is, so that each victory brings it on. All others add up.</summary>
    static bool IsRow(AchievementType type) => type is AchievementType.MatchCountWinning;
}
