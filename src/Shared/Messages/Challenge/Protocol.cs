using Swingvale;

namespace SwingvaleChallenge;

/// <summary>
/// Base of every message between a player and a challenge's server. Names end in Q for what the player sends, in A for what
/// the server answers or passes on to others, in All for what everybody gets at once.
/// </summary>
public abstract class Protocol(ProtocolId id) : Message<ProtocolId>(id);
