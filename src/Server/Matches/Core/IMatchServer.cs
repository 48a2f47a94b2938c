using G.Network;

namespace Server;

/// <summary>The part of a match server that the lobby uses.</summary>
public interface IMatchServer : IDisposable
{
    MatchConnectionDetails IssueLogin(long suid);

    /// <summary>Saves the results of matches that a player has abandoned, so that the lobby shows the right balance.</summary>
    void SettleAbandoned(long suid);

    /// <summary>Returns whether this server and a player have handled all messages between them. Used by tests.</summary>
    bool HasNoMessagesInTransit(SocketFrameConnection player);

    bool IsConnectedTo(SocketFrameConnection player);
}
