using SwingvaleTable;

/// <summary>Gems for victories in the cups, the three steps of each cup in order.</summary>
public sealed class TournamentWincountRewardTable : ListDataBase<TournamentWincountReward>;

/// <summary>Gems for victories in battle royale, the three steps of each channel in order.</summary>
public sealed class BattleRoyaleWincountRewardTable : ListDataBase<BattleRoyaleWincountReward>;

/// <summary>What a play of the challenge costs, by its number on the day.</summary>
public sealed class ChallengeModeTable : DictionaryDataBase<ChallengeMode, int>;

/// <summary>More gold in the challenge for players with many trophies.</summary>
public sealed class ChallengeGoldBuffTable : ListDataBase<SwingvaleTable.ChallengeGoldBuff>;

// The modes take the following from their parks, so no file holds rows for these tables yet.

public sealed class TournamentTable : ListDataBase<Tournament>;

public sealed class TournamentRankRewardTable : ListDataBase<TournamentRankReward>;

public sealed class BattleRoyaleTable : ListDataBase<BattleRoyale>;

public sealed class ChallengeObjTable : ListDataBase<ChallengeObj>;
