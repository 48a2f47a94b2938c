/// <summary>Thrown when the player's files were written by a newer version of the game. This version would damage them.</summary>
public sealed class NewerFilesException() : Exception("The game's files come from a newer version.");
