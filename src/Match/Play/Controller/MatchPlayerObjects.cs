public sealed record MatchPlayerObjects(Hitter Hitter, Pitcher Pitcher, PitchingBallControl PitchingBall);
