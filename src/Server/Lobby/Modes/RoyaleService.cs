using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A reward box that a player fills with stars by playing battle royales.</summary>
sealed class RoyaleBox
{
    public int Stars { get; set; }

    /// <summary>When the player can start to fill the next box.</summary>
    public DateTimeOffset NextBox { get; set; }
}

/// <summary>Handles battle royale, which is played in three different ballparks.</summary>
static class RoyaleService
{
    public static void Register(RequestRouter routes)
    {
        routes.On<BattleRoyaleInfoGetReq>((context, _) => new BattleRoyaleInfoGetRes
        {
            BattleRoyaleInfos = [.. GetChannels(context).Select(park => Describe(context, park))],
        });
        routes.On<BattleRoyaleStarBoxOpenReq>(OpenBox);
    }

    public static bool IsBoxFull(RequestContext context) =>
        context.Account.Modes.RoyaleBoxes.Values.Any(box => box.Stars >= context.Rules.RoyaleBoxStars);

    /// <summary>Returns whether the player has unlocked a battle royale ballpark.</summary>
    /// <param name="channel">The index of the ballpark. The one that unlocks first has index 0.</param>
    public static bool IsOpen(RequestContext context, int channel) => !IsLocked(context, GetChannels(context)[channel]);

    /// <summary>
    /// Adds the stars from a match to the reward box. Stars are lost if the box is full, or during the waiting time after the
    /// player has opened a box.
    /// </summary>
    public static void AddStars(RequestContext context, int stadiumId, int stars)
    {
        var box = GetBox(context, stadiumId);
        box.Stars += box.NextBox > context.Now ? 0 : Math.Min(stars, context.Rules.RoyaleBoxStars - box.Stars);
    }

    /// <summary>Returns whether a ballpark is still locked. An unlocked ballpark stays unlocked.</summary>
    public static bool IsLocked(RequestContext context, BaseballStadium park) =>
        !context.Account.Parks.Has(park.StadiumId) && context.Account.Parks.AllTrophies < park.StadiumOpenTrophy;

    static ProtocolRes OpenBox(RequestContext context, BattleRoyaleStarBoxOpenReq request)
    {
        if (!GetChannels(context).Exists(park => park.StadiumId == request.StadiumId))
            return RequestRouter.Refuse(Result.BattleRoyaleNotExists);
        var box = GetBox(context, request.StadiumId);
        if (box.Stars < context.Rules.RoyaleBoxStars)
            return RequestRouter.Refuse(Result.BattleStarInsufficient);
        (box.Stars, box.NextBox) = (0, context.Now.AddHours(context.Rules.RoyaleBoxHours));
        QuestService.Count(context, QuestType.BattleRoyaleStarBoxOpen);
        var kind = RewardBoxService.GetBoxId(context, RewardBoxType.BattleStar_Box, RewardBoxOccasion.Royale);
        return context.WithItems(
            new BattleRoyaleStarBoxOpenRes
            {
                StarMaxCount = context.Rules.RoyaleBoxStars,
                BoxRemainTime = context.Until(box.NextBox),
            },
            RewardBoxContents.Draw(context, kind, ParkProgression.GetLastParkId(context)).Open(context));
    }

    public static BattleRoyaleInfo Describe(RequestContext context, BaseballStadium park)
    {
        var index = GetChannels(context).IndexOf(park);
        var box = GetBox(context, park.StadiumId);
        var steps = context.ServerTables.BattleRoyaleWincountRewards.Container.FindAll(row => row.ChannelType == index + 1);
        return new()
        {
            Lock = IsLocked(context, park),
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
            StarMaxCount = context.Rules.RoyaleBoxStars,
            BoxRemainCount = box.NextBox > context.Now ? 0 : 1,
            BoxRemainTime = context.Until(box.NextBox),
        };
    }

    static List<BaseballStadium> GetChannels(RequestContext context) =>
        context.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale);

    static RoyaleBox GetBox(RequestContext context, int stadiumId)
    {
        if (!context.Account.Modes.RoyaleBoxes.TryGetValue(stadiumId, out var box))
            context.Account.Modes.RoyaleBoxes.Add(stadiumId, box = new());
        return box;
    }
}
