using SwingvaleTable;

/// <summary>The gem rewards for tournament victories. Each tournament has three reward steps, in order.</summary>
public sealed class TournamentWincountRewardTable : ListDataBase<TournamentWincountReward>;

/// <summary>The gem rewards for victories in battle royale. Each channel has three reward steps, in order.</summary>
public sealed class BattleRoyaleWincountRewardTable : ListDataBase<BattleRoyaleWincountReward>;

/// <summary>The entrance fees of the challenge, by the number of attempts on that day.</summary>
public sealed class ChallengeModeTable : DictionaryDataBase<ChallengeMode, int>;

/// <summary>The bonus on the gold from challenges, for players with many trophies.</summary>
public sealed class ChallengeGoldBuffTable : ListDataBase<SwingvaleTable.ChallengeGoldBuff>;

// These types define the format of unused tables.

public sealed class TournamentTable : ListDataBase<Tournament>;

public sealed class TournamentRankRewardTable : ListDataBase<TournamentRankReward>;

public sealed class BattleRoyaleTable : ListDataBase<BattleRoyale>;

public sealed class ChallengeObjTable : ListDataBase<ChallengeObj>;
