using G.Network;

namespace Server;

/// <summary>The part of a match server that the lobby uses.</summary>
public interface IMatchServer : IDisposable
{
    MatchConnectionDetails IssueLogin(long suid);

    /// <summary>Settles matches that a player has abandoned. Called at login, so the lobby shows the right balance.</summary>
    void SettleAbandoned(long suid);

    /// <summary>Returns whether no messages between this server and a player are in transit. Used by tests.</summary>
    bool HasNoMessagesInTransit(SocketFrameConnection player);

    bool IsConnectedTo(SocketFrameConnection player);
}
