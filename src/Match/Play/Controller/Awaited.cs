/// <summary>The reports that a match server has to answer.</summary>
public enum Awaited { LoadingEnd, GameStart, TurnStart, Score, TurnEnd, GameEnd, GameResult }
