using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>Unlocks and rewards the missions of a player's first days.</summary>
static class MissionService
{
    /// <summary>The mission number that stands for the final reward box.</summary>
    const int FinalBox = 0;

    public static void Register(RequestRouter routes)
    {
        routes.On<OpeningMissionGameStartReq>(Start);
        routes.On<OpeningMissionClearReq>(Clear);
        routes.On<OpeningMissionRewardReq>(TakeReward);
    }

    static ProtocolRes Start(RequestContext context, OpeningMissionGameStartReq request)
    {
        if (FindOpen(context, request.OpMissionType) is not { } mission)
        {
            return RequestRouter.Refuse(context.Tables.OpeningmissionTable.Get(request.OpMissionType) is null
                ? Result.OpeningMissionUnknownType
                : Result.OpeningMissionWrongId);
        }
        var park = context.Tables.BaseballStadiumTable.Get(mission.StadiumId)!;
        var pitcher = context.Tables.PitcherBasicTable.Item(park.PitcherId1)!;
        return new OpeningMissionGameStartRes
        {
            PitcherId = park.PitcherId1,
            PitcherDifficulty = Math.Max(1, park.Pitcher1Difficulty),
            PitchingBalls = pitcher.DrawPitches(context.Random),
        };
    }

    /// <summary>Marks a mission as completed. A repeated request doesn't make a claimed reward available again.</summary>
    static ProtocolRes Clear(RequestContext context, OpeningMissionClearReq request)
    {
        if (FindOpen(context, request.Id) is null)
            return RequestRouter.Refuse(Result.OpeningMissionWrongId);
        if (context.Account.Missions.GetValueOrDefault(request.Id) == OpeningMissionState.None)
            context.Account.Missions[request.Id] = OpeningMissionState.Cleared;
        return new OpeningMissionClearRes();
    }

    static ProtocolRes TakeReward(RequestContext context, OpeningMissionRewardReq request)
    {
        if (context.Tables.OpeningmissionTable.Get(request.Id) is not { } mission)
            return RequestRouter.Refuse(Result.OpeningMissionWrongId);
        var state = context.Account.Missions.GetValueOrDefault(request.Id);
        if (state == OpeningMissionState.Rewarded)
            return RequestRouter.Refuse(Result.OpeningMissionAlreadyRewarded);
        if (state != OpeningMissionState.Cleared && !(request.Id == FinalBox && AreAllRewarded(context)))
            return RequestRouter.Refuse(Result.OpeningMissionNotCleared);

        context.Account.Missions[request.Id] = OpeningMissionState.Rewarded;
        var prize = mission.BoxId > 0
            ? RewardToItemConverter.Box(mission.BoxId)
            : new() { ItemType = (ItemKind)mission.RewardItemType, Count = mission.RewardItemCount };
        return new OpeningMissionRewardRes
        {
            Rewards = ItemGranter.GiveAndReturnAmounts(context, WalletChangeReason.Mission, prize),
        };
    }

    /// <summary>Returns a mission, or null if unavailable. The rewards of all earlier missions must be claimed first.</summary>
    static Openingmission? FindOpen(RequestContext context, int type)
    {
        var missions = context.Tables.OpeningmissionTable.Container;
        var index = missions.FindIndex(mission => mission.OpmissionType == type);
        var isOpen = type != FinalBox && index >= 0
            && missions.Take(index).All(
                previous => context.Account.Missions.GetValueOrDefault(previous.OpmissionType) == OpeningMissionState.Rewarded);
        return isOpen ? missions[index] : null;
    }

    static bool AreAllRewarded(RequestContext context) => context.Tables.OpeningmissionTable.Container
        .TrueForAll(row => row.OpmissionType == FinalBox
            || context.Account.Missions.GetValueOrDefault(row.OpmissionType) == OpeningMissionState.Rewarded);
}
