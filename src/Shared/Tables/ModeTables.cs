using SwingvaleTable;

/// <summary>The gems for winning tournaments. Each tournament has three rows, for increasing numbers of victories.</summary>
public sealed class TournamentWincountRewardTable : ListDataBase<TournamentWincountReward>;

/// <summary>The gems for winning battle royales. Each ballpark has three rows, for increasing numbers of victories.</summary>
public sealed class BattleRoyaleWincountRewardTable : ListDataBase<BattleRoyaleWincountReward>;

/// <summary>The entrance fees of the challenge, by the number of attempts on that day.</summary>
public sealed class ChallengeModeTable : DictionaryDataBase<ChallengeMode, int>;

/// <summary>The bonus on the gold from challenges, for players with many trophies.</summary>
public sealed class ChallengeGoldBuffTable : ListDataBase<SwingvaleTable.ChallengeGoldBuff>;

// TournamentTable, TournamentRankRewardTable, BattleRoyaleTable and ChallengeObjTable are unused. The game has no files for them.

public sealed class TournamentTable : ListDataBase<Tournament>;

public sealed class TournamentRankRewardTable : ListDataBase<TournamentRankReward>;

public sealed class BattleRoyaleTable : ListDataBase<BattleRoyale>;

public sealed class ChallengeObjTable : ListDataBase<ChallengeObj>;
