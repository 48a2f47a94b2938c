/// <summary>A newer version of the game has written the player's files: this one would spoil them.</summary>
public sealed class NewerFilesException() : Exception("The game's files come from a newer version.");
