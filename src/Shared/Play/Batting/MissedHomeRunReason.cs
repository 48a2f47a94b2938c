/// <summary>The reason why a hit wasn't a home run. Low and high refer to the flight, left and right to the aim.</summary>
public enum MissedHomeRunReason { None, TooLow, TooHigh, TooEarly, TooLate, TooShort, TooFarLeft, TooFarRight }
