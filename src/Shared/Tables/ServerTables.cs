using Swingvale;
using SwingvaleTable;

/// <summary>The rankings whose best players get boxes.</summary>
public enum Ranking { None, World, Challenge }

/// <summary>Prizes and goals that only servers know: the game shows what their answers say.</summary>
public sealed class ServerTables
{
    readonly DataTable[] all;

    public ServerTables() => all =
    [
        QuestGoals, DailyGifts, AttendanceGifts, QuestStarBoxPoints, Packages, PackageContents, TournamentWincountRewards,
        BattleRoyaleWincountRewards, ChallengeModes, ChallengeGoldBuffs, RankRewards, FriendCountRewards, AdFreegolds,
    ];

    public KeyedTable<QuestGoal> QuestGoals { get; } = new();
    public ListTable<DailyGift> DailyGifts { get; } = new();

    /// <summary>The gifts of the board, from the first day on.</summary>
    public ListTable<AttendanceGift> AttendanceGifts { get; } = new();

    /// <summary>Points that fill the quest box.</summary>
    public ListTable<QuestStarBoxPoint> QuestStarBoxPoints { get; } = new();
    public ListTable<PackageBasic> Packages { get; } = new();
    public ListTable<PackageContent> PackageContents { get; } = new();

    /// <summary>Gems for victories in the cups, the three steps of each cup in order.</summary>
    public ListTable<TournamentWincountReward> TournamentWincountRewards { get; } = new();

    /// <summary>Gems for victories in battle royale, the three steps of each channel in order.</summary>
    public ListTable<BattleRoyaleWincountReward> BattleRoyaleWincountRewards { get; } = new();

    /// <summary>How one enters the challenge: the first plays of a day, then the next.</summary>
    public ListTable<ChallengeMode> ChallengeModes { get; } = new();
    public ListTable<SwingvaleTable.ChallengeGoldBuff> ChallengeGoldBuffs { get; } = new();
    public ListTable<RankReward> RankRewards { get; } = new();
    public ListTable<FriendCountReward> FriendCountRewards { get; } = new();

    /// <summary>Gold for a video, by the highest park that a player owns.</summary>
    public ListTable<AdFreegold> AdFreegolds { get; } = new();

    public IReadOnlyList<DataTable> Tables => all;

    public void Load(TableSource source) => DataTable.LoadAll(all, source);
}

/// <summary>A table without look-ups of its own, as a list.</summary>
public sealed class ListTable<T> : ListDataBase<T> where T : class;

/// <summary>A table without look-ups of its own, by id.</summary>
public sealed class KeyedTable<T> : DictionaryDataBase<T, int> where T : class;
