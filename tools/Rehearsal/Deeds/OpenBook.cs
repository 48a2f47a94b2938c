using Server;
using Swingvale;

/// <summary>
/// An account with all goals and all quests at once, each at its beginning: whatever they count from then on can be read here.
/// </summary>
public sealed class OpenBook
{
    readonly OnlinePlayer player;
    readonly long suid = User.Suid;

    public OpenBook(OnlinePlayer player)
    {
        this.player = player;
        Clear();
    }

    /// <summary>Begins anew.</summary>
    public void Clear() => player.Servers.Store.Change(suid, static account =>
    {
        account.Achievements = [.. Tables.AchievementTable.Container.Values.GroupBy(static level => level!.AchievementBasicId)
            .Select(static goal => new Swingvale.AchievementData
            {
                Id = goal.Key,
                Level = goal.Max(static level => level!.AchievementLevel), // it takes the most
            })];
        account.Quests.Quests = [.. Tables.QuestTable.Container.Keys
            .Select(static (quest, place) => new QuestPlace { Index = place + 1, QuestId = quest })];
        account.Boxes.Held = [];
        return true;
    });

    /// <summary>The boxes that stars fill are full.</summary>
    public void FillStarBoxes() => player.Servers.Store.Change(suid, static account =>
    {
        account.Boxes.WinBox.Stars = WinBoxLimits.Stars;
        var room = WaysIn.ParksOf(GameMode.BattleRoyale)[0].StadiumId;
        account.Modes.RoyaleBoxes[room] = new() { Stars = GameFiles.Rules.RoyaleBoxStars };
        return true;
    });

    public int CountOf(SwingvaleTable.Achievement goal) =>
        Account.Achievements.Find(own => own.Id == goal.AchievementBasicId)!.Count;

    public int CountOf(SwingvaleTable.Quest quest) => Account.Quests.Quests.Find(own => own.QuestId == quest.QuestId)!.Value;

    /// <summary>More is never counted.</summary>
    public static int MostOf(SwingvaleTable.Quest quest) => GameFiles.ServerTables.QuestGoals.Item(quest.QuestId)!.Goal;

    public static RewardBoxType KindOf(int box) => (RewardBoxType)GameFiles.Tables.RewardBasicTable.Item(box)!.RewardBoxType;

    Account Account => player.Servers.Store.Find(suid)!;
}
