namespace Swingvale;

// What all match protocols say, each with numbers and fields of its own. Play and the match servers know only these
// sayings: the classes of the protocols name them, and a vocabulary makes them.

/// <summary>Whose action a message reports.</summary>
public interface IOfPlayer : IMessage
{
    /// <summary>0 where there is only one other player.</summary>
    long PlayerId { get; set; }
}

/// <summary>A sign of life.</summary>
public interface IAliveQ : IMessage;

/// <summary>A message that shows who sends it.</summary>
public interface ILogin : IMessage
{
    string? AccountPass { get; set; }

    long Suid { get; set; }
}

/// <summary>A player who has lost the connection wants to go on.</summary>
public interface IReconnectQ : ILogin
{
    int BattleId { get; set; }

    string? BattleKey { get; set; }
}

public interface IReconnectA : IOfPlayer
{
    Result Result { get; set; }

    string? RemoteKey { get; set; }
}

/// <summary>Another player is back.</summary>
public interface IReconnectB : IOfPlayer;

/// <summary>Whose connection stands, and whose doesn't.</summary>
public interface IAliveA : IMessage
{
    IEnumerable<AliveInfo> Players { get; set; }
}

/// <summary>A player has gone for good.</summary>
public interface IDisconnected : IOfPlayer;

/// <summary>The server refuses to go on.</summary>
public interface IError : IMessage
{
    Result Result { get; set; }
}
