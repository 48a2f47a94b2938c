namespace Server;

/// <summary>Handles the body of a request and returns the reply.</summary>
delegate WebResponse WebRequestHandler(ReadOnlySpan<byte> request);

/// <param name="Bytes">The body of the reply, or null to reply with an error instead.</param>
/// <param name="Delay">How long the reply is held back.</param>
readonly record struct WebResponse(byte[]? Bytes, TimeSpan Delay = default)
{
    public static implicit operator WebResponse(byte[] bytes) => new(bytes);
}
