public enum AwaitedServerResponse { LoadingEnd, GameStart, TurnStart, Score, TurnEnd, GameEnd, GameResult }
