/// <summary>The batter, pitcher and pitched ball of one player in the match.</summary>
public sealed record MatchPlayerObjects(Hitter Hitter, Pitcher Pitcher, PitchingBallControl PitchingBall);
