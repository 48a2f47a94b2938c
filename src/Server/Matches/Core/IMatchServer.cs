using G.Network;

namespace Server;

/// <summary>A match server, as the lobby and the program use it.</summary>
public interface IMatchServer : IDisposable
{
    /// <summary>Returns the address and key with which a player can connect.</summary>
    Invitation Invite(long suid);

    /// <summary>
    /// Settles matches that a player has abandoned. It is called when the player logs in again, so that the
    /// lobby shows the right balance.
    /// </summary>
    void SettleAbandoned(long suid);

    /// <summary>
    /// Returns whether no messages are in transit between this server and a player. Tests use this before they advance the clock.
    /// </summary>
    bool IsSettledWith(FrameConnection player);

    bool IsOtherEndOf(FrameConnection player);
}
