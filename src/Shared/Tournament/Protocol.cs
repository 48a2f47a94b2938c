using Swingvale;

namespace SwingvaleTournament;

/// <summary>Base of every message of a tournament's server, in both directions.</summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
