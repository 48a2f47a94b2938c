using Swingvale;

namespace SwingvaleBattle;

/// <summary>Base of every message of a duel's server, in both directions.</summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
