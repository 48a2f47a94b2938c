/// <summary>Thrown when the player's files were written by a newer version of the game. This version would damage them.</summary>
public sealed class NewerSaveDataException() : Exception("The game's files were written by a newer version of it.");
