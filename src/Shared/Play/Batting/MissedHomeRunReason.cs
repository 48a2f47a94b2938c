/// <summary>Why a hit wasn't a home run. Low and high describe the ball's flight, left and right the player's aim.</summary>
public enum MissedHomeRunReason { None, TooLow, TooHigh, TooEarly, TooLate, TooShort, TooFarLeft, TooFarRight }
