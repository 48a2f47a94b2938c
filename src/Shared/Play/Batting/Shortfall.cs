/// <summary>What keeps a ball in the park that was met well.</summary>
public enum Shortfall { None, TooLow, TooHigh, TooEarly, TooLate, TooShort }
