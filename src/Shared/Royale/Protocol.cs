using Swingvale;

namespace SwingvaleBattleRoyale;

/// <summary>Base of every message of a battle royale's server, in both directions.</summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
