using Swingvale;

namespace SwingvaleBattleRoyale;

/// <summary>
/// The base class for messages between the game and a battle royale server. The end of a message's name shows where it comes
/// from: Q from a player, A from the server as an answer or to inform other players, and All from the server to all players.
/// </summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
