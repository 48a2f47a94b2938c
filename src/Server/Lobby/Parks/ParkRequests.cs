/*
 * Answers two requests: one for the list of duel ballparks, and one to claim the reward for
 * filling a ballpark with trophies. No reward state is stored as such; StateOf works it out from
 * the Rewarded and Filled lists and the current trophies. ParkRules.Score maintains Filled, and
 * TakeReward adds to Rewarded, which moves a ballpark from Cleared to Rewarded.
 */
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Handles requests about the ballparks for duels, including the reward for winning all trophies of one.</summary>
static class ParkRequests
{
    public static void Register(Routes routes)
    {
        routes.On<PvpStadiumGetReq>((visit, _) =>
            new PvpStadiumGetRes { PvpStadiums = [.. visit.DuelParks.Select(park => Describe(visit, park))] });
        routes.On<StadiumMaxTrophyRewardGetReq>(TakeReward);
    }

    /// <summary>
    /// True while at least one duel ballpark is Cleared, so it turns false once the last waiting
    /// reward is claimed.
    /// </summary>
    public static bool IsRewardWaiting(RequestContext visit) =>
        visit.DuelParks.Exists(park => StateOf(visit, park) == StadiumRewardState.Cleared);

    static ProtocolRes TakeReward(RequestContext visit, StadiumMaxTrophyRewardGetReq request)
    {
        if (visit.Tables.BaseballStadiumTable.Get(request.StadiumId) is not { StadiumType: (int)StadiumType.Pvp } park)
            return Routes.Refuse(Result.StadiumNotExists);
        // Cleared has no case here, so it leaves the switch and is paid below.
        switch (StateOf(visit, park))
        {
            case StadiumRewardState.None:
                return Routes.Refuse(Result.MaxTrophyRewardInsufficientTrophy);
            case StadiumRewardState.Rewarded:
                return Routes.Refuse(Result.MaxTrophyRewardRewarded);
        }
        // Without this entry the ballpark would stay Cleared, and each further request would send
        // the prizes again.
        visit.Account.Parks.Rewarded.Add(park.StadiumId);
        foreach (var prize in PrizesOf(visit, park))
            Mailbox.Send(visit, MailTitle.MaxTrophyReward, prize.ItemType, prize.ItemId, prize.ItemCount);
        return new StadiumMaxTrophyRewardGetRes();
    }

    /// <summary>
    /// RewardItems is filled in whatever the state, from the same PrizesOf that TakeReward mails,
    /// so the list shows what a claim brings.
    /// </summary>
    static PvpStadium Describe(RequestContext visit, BaseballStadium park) => new()
    {
        StadiumId = park.StadiumId,
        EntranceFeeType = park.EntranceFeeType,
        EntranceFee = park.EntranceFee,
        StadiumOpenTrophy = park.StadiumOpenTrophy,
        MaxTrophy = park.MaxTrophy,
        WinGold = park.WinGold,
        WinTrophy = park.WinTrophy,
        DefeatTrophy = park.DefeatTrophy,
        RewardState = StateOf(visit, park),
        RewardItems = PrizesOf(visit, park),
    };

    /// <summary>
    /// The order of the tests matters: a claimed ballpark may still be full, and would be Cleared
    /// again if Rewarded came later. A ballpark whose MaxTrophy is 0 is never full, so it stays at
    /// None unless Filled lists it.
    /// </summary>
    static StadiumRewardState StateOf(RequestContext visit, BaseballStadium park)
    {
        var own = visit.Account.Parks;
        return own.Rewarded.Contains(park.StadiumId) ? StadiumRewardState.Rewarded
            : own.Filled.Contains(park.StadiumId) || ParkRules.IsFull(visit, park) ? StadiumRewardState.Cleared
            : StadiumRewardState.None;
    }

    /// <summary>Returns the reward for all trophies of a ballpark: a box, and gems in proportion to its trophies.</summary>
    static List<ItemData2> PrizesOf(RequestContext visit, BaseballStadium park) =>
    [
        new()
        {
            ItemType = ItemKind.Box,
            ItemId = Boxes.IdOf(visit, RewardBoxType.TrophyMax_Box, BoxSource.Shelf),
            ItemCount = 1
        },
        new() { ItemType = ItemKind.Cash, ItemCount = park.MaxTrophy / visit.Rules.TrophiesForAGem },
    ];
}
