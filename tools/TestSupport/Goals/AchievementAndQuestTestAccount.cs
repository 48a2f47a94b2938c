using Server;
using Swingvale;

/// <summary>A player's account with all achievements and quests at once, each starting at 0, to test what they count.</summary>
public sealed class AchievementAndQuestTestAccount
{
    readonly OnlinePlayer player;
    readonly long suid = User.Suid;

    public AchievementAndQuestTestAccount(OnlinePlayer player)
    {
        this.player = player;
        Clear();
    }

    public void Clear() => player.Servers.Store.Change(suid, static account =>
    {
        account.Achievements = [.. Tables.AchievementTable.Container.Values.GroupBy(static level => level!.AchievementBasicId)
            .Select(static goal => new Swingvale.AchievementData
            {
                Id = goal.Key,
                // Use the highest level, which has the highest target. A winning streak is only counted up to the target.
                Level = goal.Max(static level => level!.AchievementLevel),
            })];
        account.Quests.Quests = [.. Tables.QuestTable.Container.Keys
            .Select(static (quest, place) => new QuestSlot { Index = place + 1, QuestId = quest })];
        account.Boxes.Held = [];
    });

    public void FillStarBoxes() => player.Servers.Store.Change(suid, static account =>
    {
        account.Boxes.WinBox.Stars = DuelWinBoxLimits.StarsPerBox;
        var room = MatchStarter.ParksOf(GameMode.BattleRoyale)[0].StadiumId;
        account.Modes.RoyaleBoxes[room] = new() { Stars = GameFiles.Rules.RoyaleBoxStars };
    });

    public int CountOf(SwingvaleTable.Achievement goal) =>
        Account.Achievements.Find(own => own.Id == goal.AchievementBasicId)!.Count;

    public int CountOf(SwingvaleTable.Quest quest) => Account.Quests.Quests.Find(own => own.QuestId == quest.QuestId)!.Value;

    /// <summary>Returns the number at which a quest is completed and stops counting.</summary>
    public static int GetTarget(SwingvaleTable.Quest quest) => GameFiles.ServerTables.QuestGoals.Item(quest.QuestId)!.Goal;

    public static RewardBoxType GetBoxType(int box) => (RewardBoxType)GameFiles.Tables.RewardBasicTable.Item(box)!.RewardBoxType;

    Account Account => player.Servers.Store.Find(suid)!;
}
