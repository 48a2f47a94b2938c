using Swingvale;
using SwingvaleTable;

/// <summary>The rankings for which the table of <see cref="RankReward"/> contains rewards.</summary>
public enum Ranking { None, World, Challenge }

/// <summary>The tables that only the servers read, such as rewards, prices and forbidden words.</summary>
public sealed class ServerOnlyTables
{
    readonly DataTable[] all;
    readonly ListTable<LobbyRules> rules = new();

    public ServerOnlyTables() => all =
    [
        QuestGoals, DailyGifts, AttendanceGifts, Letters, QuestStarBoxPoints, Packages, PackageTerms, PackageContents,
        TournamentWincountRewards,
        BattleRoyaleWincountRewards, ChallengeModes, ChallengeGoldBuffs, RankRewards, FriendCountRewards, AdFreegolds,
        BallPrices, ForbiddenWords, rules,
    ];

    public KeyedTable<QuestGoal> QuestGoals { get; } = new();
    public ListTable<DailyGift> DailyGifts { get; } = new();

    public ListTable<AttendanceGift> AttendanceGifts { get; } = new();

    public ListTable<Letter> Letters { get; } = new();
    public QuestStarBoxPointTable QuestStarBoxPoints { get; } = new();
    public PackageBasicTable Packages { get; } = new();
    public KeyedTable<PackageTerms> PackageTerms { get; } = new();
    public ListTable<PackageContent> PackageContents { get; } = new();
    public TournamentWincountRewardTable TournamentWincountRewards { get; } = new();
    public BattleRoyaleWincountRewardTable BattleRoyaleWincountRewards { get; } = new();
    public ChallengeModeTable ChallengeModes { get; } = new();
    public ChallengeGoldBuffTable ChallengeGoldBuffs { get; } = new();
    public ListTable<RankReward> RankRewards { get; } = new();
    public FriendCountRewardTable FriendCountRewards { get; } = new();

    public ListTable<AdFreegold> AdFreegolds { get; } = new();

    public KeyedTable<BallPrice> BallPrices { get; } = new();

    public ListTable<ForbiddenWords> ForbiddenWords { get; } = new();

    public LobbyRules Rules => rules.Container[0];

    public IReadOnlyList<DataTable> Tables => all;

    public void Load(TableFileReader source) => DataTable.LoadAll(all, source);
}

/// <summary>A list table without any special lookups.</summary>
public sealed class ListTable<T> : ListDataBase<T> where T : class;

/// <summary>A table with rows by ID, without any special lookups.</summary>
public sealed class KeyedTable<T> : DictionaryDataBase<T, int> where T : class;
