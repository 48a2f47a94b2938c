namespace Swingvale;

// These interfaces describe messages that several match protocols have in common. The protocols implement them with their own IDs
// and fields. Code that works with all protocols uses the interfaces, and creates the messages with MessageFactory.

/// <summary>A message from the server about one of the players.</summary>
public interface IPlayerMessage : IMessage
{
    /// <summary>The player's ID. In a match of two players, it can be 0 in messages about the opponent.</summary>
    long PlayerId { get; set; }
}

/// <summary>Sent every two seconds, so that the server doesn't close the connection.</summary>
public interface IKeepAliveMessage : IMessage;

/// <summary>A message that identifies its sender.</summary>
public interface ILoginMessage : IMessage
{
    string? AccountPass { get; set; }

    long Suid { get; set; }
}

/// <summary>Requests to rejoin a match after the connection was lost.</summary>
public interface IReconnectRequest : ILoginMessage
{
    int BattleId { get; set; }

    string? BattleKey { get; set; }
}

public interface IReconnectResponse : IPlayerMessage
{
    Result Result { get; set; }

    string? RemoteKey { get; set; }
}

/// <summary>Announces that another player has reconnected.</summary>
public interface IPlayerReconnectedNotification : IPlayerMessage;

/// <summary>Reports whether certain players are connected.</summary>
public interface IConnectionStatusNotification : IMessage
{
    IEnumerable<AliveInfo> Players { get; set; }
}

/// <summary>Announces that a player has left the match and won't return.</summary>
public interface IPlayerDisconnectedNotification : IPlayerMessage;

/// <summary>Reports why a player can't enter or continue a match.</summary>
public interface IError : IMessage
{
    Result Result { get; set; }
}
