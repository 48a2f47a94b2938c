namespace Swingvale;

// These interfaces describe the messages that the match protocols have in common. Each protocol implements them with its own IDs
// and fields. The gameplay and the match servers only use the interfaces, and MessageFactory creates the messages.

/// <summary>A message about an action of a player.</summary>
public interface IPlayerMessage : IMessage
{
    /// <summary>The player's ID. Can be 0 if there is only one other player.</summary>
    long PlayerId { get; set; }
}

/// <summary>A keep-alive message.</summary>
public interface IAliveQ : IMessage;

/// <summary>A message that identifies its sender.</summary>
public interface ILoginMessage : IMessage
{
    string? AccountPass { get; set; }

    long Suid { get; set; }
}

/// <summary>Requests to rejoin a match after the connection was lost.</summary>
public interface IReconnectQ : ILoginMessage
{
    int BattleId { get; set; }

    string? BattleKey { get; set; }
}

public interface IReconnectA : IPlayerMessage
{
    Result Result { get; set; }

    string? RemoteKey { get; set; }
}

/// <summary>Announces that another player has reconnected.</summary>
public interface IReconnectB : IPlayerMessage;

/// <summary>Reports which players are connected.</summary>
public interface IAliveA : IMessage
{
    IEnumerable<AliveInfo> Players { get; set; }
}

/// <summary>Announces that a player has left the match and won't return.</summary>
public interface IDisconnected : IPlayerMessage;

/// <summary>Reports an error that prevents the server from continuing.</summary>
public interface IError : IMessage
{
    Result Result { get; set; }
}
