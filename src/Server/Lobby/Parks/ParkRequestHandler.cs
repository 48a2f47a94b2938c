/*
 * Lists the duel ballparks with the state of their trophy reward, and pays that reward when the
 * player claims it. Register connects both requests to the router. The list, the claim and
 * IsRewardWaiting all get the state from StateOf, which derives it from the account's Parks, so
 * they agree. A claim is recorded in Rewarded here, while Filled is written by
 * ParkProgression.AddTrophies.
 */
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Handles requests about the ballparks for duels.</summary>
static class ParkRequestHandler
{
    public static void Register(RequestRouter routes)
    {
        routes.On<PvpStadiumGetReq>((context, _) =>
            new PvpStadiumGetRes { PvpStadiums = [.. context.DuelParks.Select(park => Describe(context, park))] });
        routes.On<StadiumMaxTrophyRewardGetReq>(TakeReward);
    }

    public static bool IsRewardWaiting(RequestContext context) =>
        context.DuelParks.Exists(park => StateOf(context, park) == StadiumRewardState.Cleared);

    static ProtocolRes TakeReward(RequestContext context, StadiumMaxTrophyRewardGetReq request)
    {
        // An unknown ID and a ballpark of a type other than Pvp get the same refusal.
        if (context.Tables.BaseballStadiumTable.Get(request.StadiumId) is not { StadiumType: (int)StadiumType.Pvp } park)
            return RequestRouter.Refuse(Result.StadiumNotExists);
        switch (StateOf(context, park))
        {
            case StadiumRewardState.None:
                return RequestRouter.Refuse(Result.MaxTrophyRewardInsufficientTrophy);
            case StadiumRewardState.Rewarded:
                return RequestRouter.Refuse(Result.MaxTrophyRewardRewarded);
        }
        // Only the state Cleared gets this far. From this entry on, StateOf returns Rewarded, so a
        // second claim is refused.
        context.Account.Parks.Rewarded.Add(park.StadiumId);
        // The prizes go out by mail, one message for each, and the reply itself carries none of
        // them.
        foreach (var prize in PrizesOf(context, park))
            MailService.Send(context, MailTitle.MaxTrophyReward, prize.ItemType, prize.ItemId, prize.ItemCount);
        return new StadiumMaxTrophyRewardGetRes();
    }

    static PvpStadium Describe(RequestContext context, BaseballStadium park) => new()
    {
        StadiumId = park.StadiumId,
        EntranceFeeType = park.EntranceFeeType,
        EntranceFee = park.EntranceFee,
        StadiumOpenTrophy = park.StadiumOpenTrophy,
        MaxTrophy = park.MaxTrophy,
        WinGold = park.WinGold,
        WinTrophy = park.WinTrophy,
        DefeatTrophy = park.DefeatTrophy,
        RewardState = StateOf(context, park),
        RewardItems = PrizesOf(context, park),
    };

    static StadiumRewardState StateOf(RequestContext context, BaseballStadium park)
    {
        var own = context.Account.Parks;
        // Rewarded is tested first, because a claimed ballpark can still be full or listed in
        // Filled. Filled keeps the reward available after a loss: if the maximum is 100 and a
        // player with 100 trophies drops to 90, AddTrophies has noted the ballpark before
        // subtracting.
        return own.Rewarded.Contains(park.StadiumId) ? StadiumRewardState.Rewarded
            : own.Filled.Contains(park.StadiumId) || ParkProgression.IsFull(context, park) ? StadiumRewardState.Cleared
            : StadiumRewardState.None;
    }

    /// <summary>Returns the reward for reaching the maximum number of trophies in a ballpark: a box and some gems.</summary>
    static List<ItemData2> PrizesOf(RequestContext context, BaseballStadium park) =>
    [
        new()
        {
            ItemType = ItemKind.Box,
            ItemId = RewardBoxService.GetBoxId(context, RewardBoxType.TrophyMax_Box, RewardBoxOccasion.General),
            ItemCount = 1
        },
        new() { ItemType = ItemKind.Cash, ItemCount = park.MaxTrophy / context.Rules.TrophiesForAGem },
    ];
}
