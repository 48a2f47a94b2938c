/// <summary>The messages that a match server must answer.</summary>
public enum AwaitedServerResponse { LoadingEnd, GameStart, TurnStart, Score, TurnEnd, GameEnd, GameResult }
