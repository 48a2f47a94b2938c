using MessagePack;
using MessagePack.Resolvers;

namespace Swingvale;

/// <summary>Messages and records to bytes and back, the same for players and servers.</summary>
public static class Wire
{
    public static MessagePackSerializerOptions Options { get; } = Untrusted(CompositeResolver.Create(
        [
            MessageFormatter<SwingvaleGame.Protocol>.Instance,
            MessageFormatter<SwingvaleGame.ProtocolRes>.Instance,
            MessageFormatter<SwingvaleBattle.Protocol>.Instance,
            MessageFormatter<SwingvaleBattleRoyale.Protocol>.Instance,
            MessageFormatter<SwingvaleTournament.Protocol>.Instance,
            MessageFormatter<SwingvaleChallenge.Protocol>.Instance,
            new UtcDateTimeFormatter(),
        ],
        [SwingvaleResolver.Instance, BuiltinResolver.Instance]));

    /// <summary>
    /// Give a message as its protocol's base class: <c>Wire.Write&lt;Protocol&gt;(message)</c> puts its id in front.
    /// </summary>
    public static byte[] Write<T>(T value) => MessagePackSerializer.Serialize(value, Options);

    /// <exception cref="MessagePackSerializationException">
    /// The bytes aren't a value of this type; no other exception comes.
    /// </exception>
    public static T Read<T>(ReadOnlyMemory<byte> bytes) => MessagePackSerializer.Deserialize<T>(bytes, Options);

    /// <summary>Options for bytes that anybody may have made: nesting has a limit, and hash tables can't be flooded.</summary>
    internal static MessagePackSerializerOptions Untrusted(IFormatterResolver resolver) =>
        new MessagePackSerializerOptions(resolver)
            .WithSecurity(MessagePackSecurity.UntrustedData.WithMaximumObjectGraphDepth(32));
}
