/// <summary>The messages that a match server must answer.</summary>
public enum Awaited { LoadingEnd, GameStart, TurnStart, Score, TurnEnd, GameEnd, GameResult }
