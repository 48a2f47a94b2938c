/// <summary>
/// The reason why a well-hit ball stayed in the ballpark. <see cref="TooFarLeft"/> and <see cref="TooFarRight"/> refer to the aim
/// of the player.
/// </summary>
public enum MissedHomeRunReason { None, TooLow, TooHigh, TooEarly, TooLate, TooShort, TooFarLeft, TooFarRight }
