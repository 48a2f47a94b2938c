namespace Native;

/// <summary>The game can't begin on this computer, and nothing in it is broken. The text says what the player can do.</summary>
public sealed class NoStartException(string message) : Exception(message);
