using MessagePack;
using MessagePack.Formatters;

namespace Swingvale;

/// <summary>Times travel in UTC. One that doesn't say what it is counts as local, except "no time at all".</summary>
sealed class UtcDateTimeFormatter : IMessagePackFormatter<DateTime>
{
    public void Serialize(ref MessagePackWriter writer, DateTime value, MessagePackSerializerOptions options) =>
        writer.Write(value == default ? DateTime.SpecifyKind(value, DateTimeKind.Utc) : value.ToUniversalTime());

    public DateTime Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => reader.ReadDateTime();
}
