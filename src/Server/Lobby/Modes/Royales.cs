using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A player's star box for one battle royale channel.</summary>
sealed class RoyaleBox
{
    public int Stars { get; set; }

    /// <summary>When the player can start to fill the next box.</summary>
    public DateTimeOffset NextBox { get; set; }
}

/// <summary>Battle royale. It has three channels, each with a reward box that fills with the stars won there.</summary>
static class Royales
{
    public static void Register(Routes routes)
    {
        routes.On<BattleRoyaleInfoGetReq>((visit, _) => new BattleRoyaleInfoGetRes
        {
            BattleRoyaleInfos = [.. Channels(visit).Select(park => Describe(visit, park))],
        });
        routes.On<BattleRoyaleStarBoxOpenReq>(OpenBox);
    }

    public static bool IsBoxFull(RequestContext visit) =>
        visit.Account.Modes.RoyaleBoxes.Values.Any(box => box.Stars >= visit.Rules.RoyaleBoxStars);

    /// <param name="channel">The index of the channel, starting with the one that unlocks first.</param>
    public static bool IsOpen(RequestContext visit, int channel) => !IsLocked(visit, Channels(visit)[channel]);

    /// <summary>Adds the stars of a match to the box. They are lost if the next box isn't available yet.</summary>
    public static void AddStars(RequestContext visit, int stadiumId, int stars)
    {
        var box = Of(visit, stadiumId);
        box.Stars += box.NextBox > visit.Now ? 0 : Math.Min(stars, visit.Rules.RoyaleBoxStars - box.Stars);
    }

    /// <summary>
    /// Returns whether the player still needs more trophies for a channel. Like all ballparks, a channel stays
    /// unlocked if trophies are lost later.
    /// </summary>
    public static bool IsLocked(RequestContext visit, BaseballStadium park) =>
        !visit.Account.Parks.Has(park.StadiumId) && visit.Account.Parks.AllTrophies < park.StadiumOpenTrophy;

    static ProtocolRes OpenBox(RequestContext visit, BattleRoyaleStarBoxOpenReq request)
    {
        if (!Channels(visit).Exists(park => park.StadiumId == request.StadiumId))
            return Routes.Refuse(Result.BattleRoyaleNotExists);
        var box = Of(visit, request.StadiumId);
        if (box.Stars < visit.Rules.RoyaleBoxStars)
            return Routes.Refuse(Result.BattleStarInsufficient);
        (box.Stars, box.NextBox) = (0, visit.Now.AddHours(visit.Rules.RoyaleBoxHours));
        Quests.Count(visit, QuestType.BattleRoyaleStarBoxOpen);
        var kind = Boxes.IdOf(visit, RewardBoxType.BattleStar_Box, BoxSource.Royale);
        return visit.Granted(
            new BattleRoyaleStarBoxOpenRes
            {
                StarMaxCount = visit.Rules.RoyaleBoxStars,
                BoxRemainTime = visit.Until(box.NextBox),
            },
            BoxContents.Draw(visit, kind, ParkRules.Farthest(visit)).Open(visit));
    }

    public static BattleRoyaleInfo Describe(RequestContext visit, BaseballStadium park)
    {
        var place = Channels(visit).IndexOf(park);
        var box = Of(visit, park.StadiumId);
        var steps = visit.Prizes.BattleRoyaleWincountRewards.Container.FindAll(row => row.ChannelType == place + 1);
        return new()
        {
            Lock = IsLocked(visit, park),
            EntryFee = park.EntranceFee,
            WinningPrize = park.WinGold,
            WinCount1 = steps[0].Wincount,
            WinCount2 = steps[1].Wincount,
            WinCount3 = steps[2].Wincount,
            RewardCash1 = steps[0].WincountReward,
            RewardCash2 = steps[1].WincountReward,
            RewardCash3 = steps[2].WincountReward,
            OpenTrophy = park.StadiumOpenTrophy,
            LimitStatus = park.LimitStatus,
            StarCount = box.Stars,
            StarMaxCount = visit.Rules.RoyaleBoxStars,
            BoxRemainCount = box.NextBox > visit.Now ? 0 : 1,
            BoxRemainTime = visit.Until(box.NextBox),
        };
    }

    static List<BaseballStadium> Channels(RequestContext visit) =>
        visit.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale);

    static RoyaleBox Of(RequestContext visit, int stadiumId)
    {
        if (!visit.Account.Modes.RoyaleBoxes.TryGetValue(stadiumId, out var box))
            visit.Account.Modes.RoyaleBoxes.Add(stadiumId, box = new());
        return box;
    }
}
