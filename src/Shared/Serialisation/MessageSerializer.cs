using MessagePack;
using MessagePack.Resolvers;

namespace Swingvale;

/// <summary>Serializes messages and records, for both the game and the servers.</summary>
public static class MessageSerializer
{
    public static MessagePackSerializerOptions Options { get; } = CreateUntrustedOptions(CompositeResolver.Create(
        [
            BinaryMessageFormatter<SwingvaleGame.Protocol>.Instance,
            BinaryMessageFormatter<SwingvaleGame.ProtocolRes>.Instance,
            BinaryMessageFormatter<SwingvaleBattle.Protocol>.Instance,
            BinaryMessageFormatter<SwingvaleBattleRoyale.Protocol>.Instance,
            BinaryMessageFormatter<SwingvaleTournament.Protocol>.Instance,
            BinaryMessageFormatter<SwingvaleChallenge.Protocol>.Instance,
            new UtcDateTimeFormatter(),
        ],
        [SwingvaleResolver.Instance, BuiltinResolver.Instance]));

    /// <summary>Serializes a value. For messages, use the protocol's base class as the type. Receivers expect it.</summary>
    public static byte[] Serialize<T>(T value) => MessagePackSerializer.Serialize(value, Options);

    /// <summary>Reads a value from its serialized bytes.</summary>
    /// <exception cref="MessagePackSerializationException">Thrown if the data is invalid. No other exceptions occur.</exception>
    public static T Deserialize<T>(ReadOnlyMemory<byte> bytes) => MessagePackSerializer.Deserialize<T>(bytes, Options);

    /// <summary>Creates options that limit the nesting depth and prevent attacks with hash collisions.</summary>
    internal static MessagePackSerializerOptions CreateUntrustedOptions(IFormatterResolver resolver) =>
        new MessagePackSerializerOptions(resolver)
            .WithSecurity(MessagePackSecurity.UntrustedData.WithMaximumObjectGraphDepth(32));
}
