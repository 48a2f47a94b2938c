using Swingvale;

namespace SwingvaleBattle;

/// <summary>
/// The base class for messages between the game and a duel server. Names ending in Q stand for messages from a player, and names
/// ending in A or All for messages from the server.
/// </summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
