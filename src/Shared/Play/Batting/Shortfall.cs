/// <summary>What keeps a ball in the park. The last two: the bat met it beside its middle.</summary>
public enum Shortfall { None, TooLow, TooHigh, TooEarly, TooLate, TooShort, TooFarLeft, TooFarRight }
