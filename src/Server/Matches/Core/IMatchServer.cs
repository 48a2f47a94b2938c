using G.Network;

namespace Server;

/// <summary>A match server, as the lobby and the program see it.</summary>
public interface IMatchServer : IDisposable
{
    /// <summary>The lobby's answer to a player who looks for a match.</summary>
    Invitation Invite(long suid);

    /// <summary>
    /// The player comes into the lobby again: a match that they have lost on the way is over for them, and booked before they see
    /// their purse.
    /// </summary>
    void SettleLost(long suid);

    /// <summary>
    /// Whether nothing is on its way: every message of this player was handled, and every answer has reached them; or the
    /// end of their connection was noticed.
    /// </summary>
    bool IsSettledWith(FrameConnection player);

    bool IsOtherEndOf(FrameConnection player);
}
