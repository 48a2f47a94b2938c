using Swingvale;

namespace SwingvaleChallenge;

/// <summary>Base of every message of a challenge's server, in both directions.</summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
