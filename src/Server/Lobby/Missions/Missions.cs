using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>The missions of a player's first days. They are played without a server; the lobby only opens and pays them.</summary>
static class Missions
{
    const int Pitches = 20;
    const int Cells = 9;

    /// <summary>The mission number of the box at the end.</summary>
    const int LastBox = 0;

    public static void Register(Routes routes)
    {
        routes.On<OpeningMissionGameStartReq>(Start);
        routes.On<OpeningMissionClearReq>(Clear);
        routes.On<OpeningMissionRewardReq>(TakeReward);
    }

    static ProtocolRes Start(Visit visit, OpeningMissionGameStartReq request)
    {
        if (visit.Tables.OpeningmissionTable.Get(request.OpMissionType) is not { } mission || request.OpMissionType == LastBox)
            return Routes.Refuse(Result.OpeningMissionWrongId);
        var park = visit.Tables.BaseballStadiumTable.Get(mission.StadiumId)!;
        var pitcher = visit.Tables.PitcherBasicTable.Item(park.PitcherId1)!;
        var balls = Duel.BallKinds(pitcher).Count;
        return new OpeningMissionGameStartRes
        {
            PitcherId = park.PitcherId1,
            PitcherDifficulty = Math.Max(1, park.Pitcher1Difficulty),
            PitchingBalls = [.. Enumerable.Range(0, Pitches).Select(_ => new PitchingBallData
            {
                StrikeZoneId = visit.Random.Next(1, Cells + 1),
                BallType = visit.Random.Next(1, balls + 1),
            })],
        };
    }

    /// <summary>The player may tell it again when he heard no answer; a reward that was taken stays taken.</summary>
    static ProtocolRes Clear(Visit visit, OpeningMissionClearReq request)
    {
        if (visit.Tables.OpeningmissionTable.Get(request.Id) is null || request.Id == LastBox)
            return Routes.Refuse(Result.OpeningMissionWrongId);
        if (visit.Account.Missions.GetValueOrDefault(request.Id) == OpeningMissionState.None)
            visit.Account.Missions[request.Id] = OpeningMissionState.Cleared;
        return new OpeningMissionClearRes();
    }

    static ProtocolRes TakeReward(Visit visit, OpeningMissionRewardReq request)
    {
        if (visit.Tables.OpeningmissionTable.Get(request.Id) is not { } mission)
            return Routes.Refuse(Result.OpeningMissionWrongId);
        var state = visit.Account.Missions.GetValueOrDefault(request.Id);
        if (state == OpeningMissionState.Rewarded)
            return Routes.Refuse(Result.OpeningMissionAlreadyRewarded);
        if (state != OpeningMissionState.Cleared && !(request.Id == LastBox && AreAllRewarded(visit)))
            return Routes.Refuse(Result.OpeningMissionNotCleared);

        visit.Account.Missions[request.Id] = OpeningMissionState.Rewarded;
        return new OpeningMissionRewardRes { Rewards = Pay(visit, mission) };
    }

    /// <summary>This answer alone tells gold and gems as amounts to add.</summary>
    static GoldCashItems Pay(Visit visit, Openingmission mission)
    {
        var (gold, gems) = (visit.Wallet.FreeGold, visit.Wallet.FreeCash);
        var prize = mission.BoxId > 0
            ? new ItemData { ItemType = ItemKind.Box, BesBasicId = mission.BoxId, Count = 1 }
            : new ItemData { ItemType = (ItemKind)mission.RewardItemType, Count = mission.RewardItemCount };
        var shown = Grants.Give(visit, Reason.Mission, prize);
        return new()
        {
            Gold = visit.Wallet.FreeGold - gold,
            Cash = visit.Wallet.FreeCash - gems,
            Items = mission.BoxId > 0 ? shown : [],
        };
    }

    static bool AreAllRewarded(Visit visit) => visit.Tables.OpeningmissionTable.Container
        .TrueForAll(row => row.OpmissionType == LastBox
            || visit.Account.Missions.GetValueOrDefault(row.OpmissionType) == OpeningMissionState.Rewarded);
}
