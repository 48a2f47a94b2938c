using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>
/// The missions of a player's first days. They are played without a match server. The lobby only unlocks and rewards them.
/// </summary>
static class Missions
{
    /// <summary>The mission number that stands for the final reward box.</summary>
    const int LastBox = 0;

    public static void Register(Routes routes)
    {
        routes.On<OpeningMissionGameStartReq>(Start);
        routes.On<OpeningMissionClearReq>(Clear);
        routes.On<OpeningMissionRewardReq>(TakeReward);
    }

    static ProtocolRes Start(RequestContext visit, OpeningMissionGameStartReq request)
    {
        if (FindOpen(visit, request.OpMissionType) is not { } mission)
        {
            return Routes.Refuse(visit.Tables.OpeningmissionTable.Get(request.OpMissionType) is null
                ? Result.OpeningMissionUnknownType
                : Result.OpeningMissionWrongId);
        }
        var park = visit.Tables.BaseballStadiumTable.Get(mission.StadiumId)!;
        var pitcher = visit.Tables.PitcherBasicTable.Item(park.PitcherId1)!;
        return new OpeningMissionGameStartRes
        {
            PitcherId = park.PitcherId1,
            PitcherDifficulty = Math.Max(1, park.Pitcher1Difficulty),
            PitchingBalls = pitcher.DrawPitches(visit.Random),
        };
    }

    /// <summary>
    /// Marks a mission as completed. If the game repeats this request after a lost response, a reward that was
    /// claimed in between stays claimed.
    /// </summary>
    static ProtocolRes Clear(RequestContext visit, OpeningMissionClearReq request)
    {
        if (FindOpen(visit, request.Id) is null)
            return Routes.Refuse(Result.OpeningMissionWrongId);
        if (visit.Account.Missions.GetValueOrDefault(request.Id) == OpeningMissionState.None)
            visit.Account.Missions[request.Id] = OpeningMissionState.Cleared;
        return new OpeningMissionClearRes();
    }

    static ProtocolRes TakeReward(RequestContext visit, OpeningMissionRewardReq request)
    {
        if (visit.Tables.OpeningmissionTable.Get(request.Id) is not { } mission)
            return Routes.Refuse(Result.OpeningMissionWrongId);
        var state = visit.Account.Missions.GetValueOrDefault(request.Id);
        if (state == OpeningMissionState.Rewarded)
            return Routes.Refuse(Result.OpeningMissionAlreadyRewarded);
        if (state != OpeningMissionState.Cleared && !(request.Id == LastBox && AreAllRewarded(visit)))
            return Routes.Refuse(Result.OpeningMissionNotCleared);

        visit.Account.Missions[request.Id] = OpeningMissionState.Rewarded;
        var prize = mission.BoxId > 0
            ? Gift.Box(mission.BoxId)
            : new() { ItemType = (ItemKind)mission.RewardItemType, Count = mission.RewardItemCount };
        return new OpeningMissionRewardRes { Rewards = Grants.GiveAsAmounts(visit, Reason.Mission, prize) };
    }

    /// <summary>
    /// Returns a mission if it can be played, or null. A mission is unlocked when the rewards of all
    /// missions before it have been claimed.
    /// </summary>
    static Openingmission? FindOpen(RequestContext visit, int type)
    {
        var track = visit.Tables.OpeningmissionTable.Container;
        var place = track.FindIndex(mission => mission.OpmissionType == type);
        var isOpen = type != LastBox && place >= 0
            && track.Take(place).All(
                before => visit.Account.Missions.GetValueOrDefault(before.OpmissionType) == OpeningMissionState.Rewarded);
        return isOpen ? track[place] : null;
    }

    static bool AreAllRewarded(RequestContext visit) => visit.Tables.OpeningmissionTable.Container
        .TrueForAll(row => row.OpmissionType == LastBox
            || visit.Account.Missions.GetValueOrDefault(row.OpmissionType) == OpeningMissionState.Rewarded);
}
