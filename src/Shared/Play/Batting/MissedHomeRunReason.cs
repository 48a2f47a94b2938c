/// <summary>The reason why a well-hit ball stayed in the ballpark. Left and right refer to the player's aim.</summary>
public enum MissedHomeRunReason { None, TooLow, TooHigh, TooEarly, TooLate, TooShort, TooFarLeft, TooFarRight }
