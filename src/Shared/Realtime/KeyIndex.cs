namespace G.Util;

/// <summary>Identifies the key with which the body of a frame is encrypted.</summary>
public enum KeyIndex
{
    /// <summary>The body isn't encrypted.</summary>
    None = 0,

    /// <summary>The key for the login, which the lobby sends together with the server's address.</summary>
    Common = 1,

    /// <summary>The player's own key, which the server sends after the login.</summary>
    Remote = 2,

    /// <summary>A key that all players of a match share.</summary>
    Group1 = 3,
    Group2 = 4,
    Max = 5,
}
