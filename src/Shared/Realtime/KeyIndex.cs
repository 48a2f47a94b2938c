namespace G.Util;

/// <summary>Names the key that a frame's body is enciphered with.</summary>
public enum KeyIndex
{
    /// <summary>The body travels in the clear.</summary>
    None = 0,

    /// <summary>Comes from the lobby with the server's address and serves the login.</summary>
    Common = 1,

    /// <summary>This player's own, given at login.</summary>
    Remote = 2,

    /// <summary>Shared by the players of one match.</summary>
    Group1 = 3,
    Group2 = 4,
    Max = 5,
}
