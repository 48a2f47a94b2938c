namespace Server;

/// <summary>Replies to the bytes of one request.</summary>
delegate WebReply WebAnswer(ReadOnlySpan<byte> request);

/// <param name="Bytes">None: the caller hears nothing.</param>
/// <param name="Delay">How long the reply is held back.</param>
readonly record struct WebReply(byte[]? Bytes, TimeSpan Delay = default)
{
    public static implicit operator WebReply(byte[] bytes) => new(bytes);
}
