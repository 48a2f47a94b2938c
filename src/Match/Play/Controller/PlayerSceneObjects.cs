public sealed record PlayerSceneObjects(Hitter Hitter, Pitcher Pitcher, PitchingBallControl PitchingBall);
