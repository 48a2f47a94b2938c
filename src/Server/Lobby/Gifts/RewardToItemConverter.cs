using Swingvale;

namespace Server;

/// <summary>Converts rewards, such as those for quests and daily gifts, into items. Cards are drawn at random.</summary>
static class RewardToItemConverter
{
    public static ItemData Box(int id, int count = 1) => new() { ItemType = ItemKind.Box, BesBasicId = id, Count = count };

    /// <param name="id">The ID of the box or ball. Ignored for other rewards.</param>
    public static IEnumerable<ItemData> ToItems(RequestContext context, RewardType type, int id, int count) => type switch
    {
        RewardType.Gold => [new() { ItemType = ItemKind.Gold, Count = count }],
        RewardType.Jewel => [new() { ItemType = ItemKind.Cash, Count = count }],
        RewardType.Box => [Box(id, count)],
        RewardType.Ball => [new() { ItemType = ItemKind.Ball, BesBasicId = id, Count = count }],
        RewardType.NormalCard => RandomCardDraw.Draw(context, GradeType.Normal, count, ParkProgression.GetLastParkId(context)),
        RewardType.MinorCard => RandomCardDraw.Draw(context, GradeType.Minor, count, ParkProgression.GetLastParkId(context)),
        RewardType.MajorCard => RandomCardDraw.Draw(context, GradeType.Major, count, ParkProgression.GetLastParkId(context)),
        RewardType.AllStarCard => RandomCardDraw.Draw(context, GradeType.Allstar, count, ParkProgression.GetLastParkId(context)),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "This type of reward isn't supported."),
    };

    public static RewardType TypeOf(DailyRewardType type) => type switch
    {
        DailyRewardType.Box => RewardType.Box,
        >= DailyRewardType.NormalCard => RewardType.NormalCard + (type - DailyRewardType.NormalCard),
        _ => (RewardType)type,
    };

    public static RewardType TypeOf(AttendanceRewardType type) =>
        type == AttendanceRewardType.Ball ? RewardType.Ball : TypeOf((DailyRewardType)type);
}
