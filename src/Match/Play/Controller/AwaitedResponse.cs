/// <summary>The messages that a match server must answer.</summary>
public enum AwaitedResponse { LoadingEnd, GameStart, TurnStart, Score, TurnEnd, GameEnd, GameResult }
