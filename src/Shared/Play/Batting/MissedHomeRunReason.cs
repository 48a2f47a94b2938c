/// <summary>The reason why a hit wasn't a home run. Left and right refer to the player's aim.</summary>
public enum MissedHomeRunReason { None, TooLow, TooHigh, TooEarly, TooLate, TooShort, TooFarLeft, TooFarRight }
