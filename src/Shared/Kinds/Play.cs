/// <summary>How well the bat met the ball.</summary>
public enum HitSpot { None, CRITICAL, PERFECT, GREAT, GOOD, BAD, Miss }

/// <summary>What the opponent's hit comes to, as the view of the opponent shows it.</summary>
public enum EnemyScreenType { Foul, Hit, Homerun, CyclingHR, AnnouncedHR, CYAnHR, Max }

/// <summary>The third of the field into which a predicted home run must go.</summary>
public enum PredictedHomerunArea { None = -1, Left = 0, Center = 1, Right = 2, End = 3 }
