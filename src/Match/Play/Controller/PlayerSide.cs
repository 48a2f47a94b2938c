/// <summary>The batter, pitcher and pitched ball of one player in the match.</summary>
public sealed record PlayerSide(Hitter Hitter, Pitcher Pitcher, PitchingBallControl PitchingBall);
