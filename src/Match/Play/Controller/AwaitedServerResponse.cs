/// <summary>The responses that the game waits for from a match server.</summary>
public enum AwaitedServerResponse { LoadingEnd, GameStart, TurnStart, Score, TurnEnd, GameEnd, GameResult }
