using Swingvale;
using SwingvaleTable;

/// <summary>The rankings whose best players get boxes.</summary>
public enum Ranking { None, World, Challenge }

/// <summary>Prizes and goals that only servers know: the game shows what their answers say.</summary>
public sealed class ServerTables
{
    readonly DataTable[] all;
    readonly ListTable<LobbyRules> rules = new();

    public ServerTables() => all =
    [
        QuestGoals, DailyGifts, AttendanceGifts, Letters, QuestStarBoxPoints, Packages, PackageTerms, PackageContents,
        TournamentWincountRewards,
        BattleRoyaleWincountRewards, ChallengeModes, ChallengeGoldBuffs, RankRewards, FriendCountRewards, AdFreegolds,
        BallPrices, ForbiddenWords, rules,
    ];

    public KeyedTable<QuestGoal> QuestGoals { get; } = new();
    public ListTable<DailyGift> DailyGifts { get; } = new();

    /// <summary>The gifts of the board, from the first day on.</summary>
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

    /// <summary>Gold for a video, by the highest park that a player owns.</summary>
    public ListTable<AdFreegold> AdFreegolds { get; } = new();

    public KeyedTable<BallPrice> BallPrices { get; } = new();

    public ListTable<ForbiddenWords> ForbiddenWords { get; } = new();

    /// <summary>The values that stand alone.</summary>
    public LobbyRules Rules => rules.Container[0];

    public IReadOnlyList<DataTable> Tables => all;

    public void Load(TableSource source) => DataTable.LoadAll(all, source);
}

/// <summary>A table without look-ups of its own, as a list.</summary>
public sealed class ListTable<T> : ListDataBase<T> where T : class;

/// <summary>A table without look-ups of its own, by id.</summary>
public sealed class KeyedTable<T> : DictionaryDataBase<T, int> where T : class;
