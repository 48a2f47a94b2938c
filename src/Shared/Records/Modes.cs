/*
 * Plain enums for match results, tournament progress and battle royale types, each with None as 0.
 */
namespace Swingvale;

public enum WinLoseType { None, Win, Lose, Draw, End }
public enum TournamentStep { None, Quarter, Semi, Final, End }
public enum TournamentType { None, Ace, Veteran, Master, End }
public enum TournamentUserState { None, Ready, Battle, End }
public enum BattleRoyaleType { None, Light, Super, Royal, End }
