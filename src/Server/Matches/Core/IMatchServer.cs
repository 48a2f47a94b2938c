using G.Network;

namespace Server;

/// <summary>A match server, as the lobby and the program see it.</summary>
public interface IMatchServer : IDisposable
{
    /// <summary>The lobby's answer to a player who looks for a match.</summary>
    Invitation Invite(long suid);

    /// <summary>
    /// The player comes into the lobby again: a match that he has lost on the way is over for him, and booked before he sees
    /// his purse.
    /// </summary>
    void SettleLost(long suid);

    /// <summary>
    /// Whether nothing is on its way: every message of this player was handled, and every answer has reached him; or the
    /// end of his connection was noticed.
    /// </summary>
    bool IsSettledWith(FrameConnection player);

    bool IsOtherEndOf(FrameConnection player);
}
