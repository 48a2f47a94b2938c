/*
 * Checks the MessagePack form of the wire classes against KeyTable, which supplies the class
 * names, the message ids and, through Fill, a filled value with the bytes expected for it. One
 * test serialises each value under its own type, another under its base type. The last compares
 * the table's names with the attributed types of the Wire assembly, so a class missing from the
 * table cannot slip past the other two.
 */
using System.Reflection;
using MessagePack;
using Swingvale;

public class WireTests
{
    static readonly KeyTable keys = new();

    [Fact]
    public void EveryClassIsWrittenAsTheKeyTableSaysAndReadsBack()
    {
        foreach (var name in keys.Names)
        {
            var (value, body) = keys.Fill(name);
            var written = MessagePackSerializer.Serialize(value.GetType(), value, Wire.Options);
            Assert.True(body.SequenceEqual(written), $"{name}: {Convert.ToHexString(written)} instead of {Convert.ToHexString(body)}");
            var read = MessagePackSerializer.Deserialize(value.GetType(), written, Wire.Options);
            // Compares bytes, not objects, so the classes need no equality of their own.
            Assert.True(body.SequenceEqual(MessagePackSerializer.Serialize(value.GetType(), read, Wire.Options)), $"{name} reads back otherwise");
        }
    }

    [Fact]
    public void EveryMessageTravelsUnderItsId()
    {
        // Names without a positive id are skipped.
        foreach (var name in keys.Names.Where(name => keys.Id(name) > 0))
        {
            var (value, body) = keys.Fill(name);
            var family = value.GetType().BaseType!;
            var written = MessagePackSerializer.Serialize(family, value, Wire.Options);
            var head = MessagePackSerializer.Serialize(keys.Id(name));
            // 0x92 is MessagePack's header for an array of two: the id, then the unchanged body.
            Assert.Equal(Convert.ToHexString([0x92, .. head, .. body]), Convert.ToHexString(written));
            Assert.IsType(value.GetType(), MessagePackSerializer.Deserialize(family, written, Wire.Options));
        }
    }

    [Fact]
    public void EveryClassIsInTheKeyTable() =>
        Assert.Equal(
            keys.Names.Order(),
            typeof(Wire).Assembly.GetTypes().Where(type => type.GetCustomAttribute<MessagePackObjectAttribute>() is not null)
                .Select(type => type.FullName!).Order());
}
