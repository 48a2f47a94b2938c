/// <summary>How well the bat hit the ball.</summary>
public enum HitSpot { None, CRITICAL, PERFECT, GREAT, GOOD, BAD, Miss }

/// <summary>
/// The result of an opponent's hit, as displayed to the player. CyclingHR completes home runs to all parts of the field,
/// AnnouncedHR goes to the predicted part, and CYAnHR does both.
/// </summary>
public enum EnemyScreenType { Foul, Hit, Homerun, CyclingHR, AnnouncedHR, CYAnHR, Max }

/// <summary>The parts of the field. The game sometimes predicts a home run to one part, which then earns a bonus.</summary>
public enum PredictedHomerunArea { None = -1, Left = 0, Center = 1, Right = 2, End = 3 }
