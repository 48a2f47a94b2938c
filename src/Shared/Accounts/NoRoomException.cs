/// <summary>Nothing can be saved where the game keeps its files: the disk is full, or the place is protected.</summary>
public sealed class NoRoomException(Exception cause) : IOException("The game's own files can't be written.", cause);
