using MessagePack;
using MessagePack.Formatters;

namespace Swingvale;

/// <summary>Serializes times in UTC. Times of an unspecified kind are treated as local, except the default value.</summary>
sealed class UtcDateTimeFormatter : IMessagePackFormatter<DateTime>
{
    public void Serialize(ref MessagePackWriter writer, DateTime value, MessagePackSerializerOptions options) =>
        writer.Write(value == default ? DateTime.SpecifyKind(value, DateTimeKind.Utc) : value.ToUniversalTime());

    public DateTime Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => reader.ReadDateTime();
}
