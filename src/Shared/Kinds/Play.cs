public enum HitSpot { None, CRITICAL, PERFECT, GREAT, GOOD, BAD, Miss }
public enum EnemyScreenType { Foul, Hit, Homerun, CyclingHR, AnnouncedHR, CYAnHR, Max }
public enum PredictedHomerunArea { None = -1, Left = 0, Center = 1, Right = 2, End = 3 }
