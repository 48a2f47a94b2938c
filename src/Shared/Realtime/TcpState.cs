/*
 * Tracks the phase of a TcpClient, which gates Connect and Disconnect.
 */
namespace G.Network;

public enum TcpState
{
    /// <summary>
    /// This is the default value, so fields need explicit initialization.
    /// </summary>
    Connecting = 0,
    Connected = 1,
    Disconnecting = 2,
    Disconnected = 3,
}
