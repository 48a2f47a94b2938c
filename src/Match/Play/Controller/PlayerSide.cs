/// <summary>The figures and the pitched ball of one player: their own at the plate, or an opponent's, seen from afar.</summary>
public sealed record PlayerSide(Hitter Hitter, Pitcher Pitcher, PitchingBallControl PitchingBall);
