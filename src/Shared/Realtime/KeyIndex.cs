namespace G.Util;

/// <summary>Identifies the key with which a message is encrypted.</summary>
public enum KeyIndex
{
    /// <summary>The message isn't encrypted.</summary>
    None = 0,

    /// <summary>The key for the login and a few other messages. The lobby sends it with the server's address.</summary>
    Common = 1,

    /// <summary>The key for most messages after the login. The match server creates a new one for each login.</summary>
    Remote = 2,

    /// <summary>The key with which a player can rejoin the current match or cup. No message is encrypted with it.</summary>
    Group1 = 3,
    Group2 = 4,
    Max = 5,
}
