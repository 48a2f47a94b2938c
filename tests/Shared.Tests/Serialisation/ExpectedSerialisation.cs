/*
 * Builds test objects and, independently of the real serialiser, the bytes they should become. The
 * constructor reads the class descriptions, Fill creates an object from one of them, and Make
 * creates each field's value while writing the same value to the MessagePack writer. Nested
 * classes, lists and maps call back into Fill and Make, so object and bytes grow in step. The
 * counter behind the values is shared by these calls and isn't reset, so filling a class twice
 * gives different values.
 */
using System.Collections;
using MessagePack;
using Swingvale;

/// <summary>
/// The expected serialised form of each class, as listed in Keys.txt. The line of a class contains its message ID or 0, and its
/// fields with their types, such as "Score:i32". "-" stands for an unused field, "*" for a list, "%" for a map with numeric keys,
/// and "!" for a request with its message ID.
/// </summary>
sealed class ExpectedSerialisation
{
    readonly Dictionary<string, (int Id, string[] Keys)> classes = [];
    /// <summary>
    /// Raised by each call of Make, also for lists, maps and nested objects themselves.
    /// </summary>
    int running;

    public ExpectedSerialisation()
    {
        using var file = typeof(ExpectedSerialisation).Assembly.GetManifestResourceStream("Keys.txt")!;
        var space = "";
        foreach (var line in new StreamReader(file).ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // A line in brackets sets the namespace for the lines below it. Under "[Space]", the
            // line "Name 12 Score:i32 -" becomes "Space.Name" with ID 12 and two keys. Add throws
            // if a class is listed twice.
            if (line[0] == '[')
            {
                space = line.Trim('[', ']');
                continue;
            }
            var words = line.Split(' ');
            classes.Add($"{space}.{words[0]}", (int.Parse(words[1]), words[2..]));
        }
    }

    public IEnumerable<string> Names => classes.Keys;

    public int Id(string name) => classes[name].Id;

    /// <summary>Creates an object with a different value in each field, and returns the object with its expected bytes.</summary>
    public (object Value, byte[] Bytes) Fill(string name)
    {
        var buffer = new System.Buffers.ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        var value = Fill(TypeOf(name), ref writer);
        // The writer holds back its last bytes until Flush, so WrittenSpan would be incomplete
        // without it.
        writer.Flush();
        return (value, buffer.WrittenSpan.ToArray());
    }

    public static Type TypeOf(string name) =>
        typeof(MessageSerializer).Assembly.GetType(name) ?? throw new InvalidOperationException($"No class {name}");

    /// <summary>
    /// Writes the class as an array in the order of its keys. A positive ID comes first and counts
    /// as an element, so two keys with an ID give a header of 3. The ID isn't set on the object,
    /// which must supply it by itself.
    /// </summary>
    object Fill(Type type, ref MessagePackWriter writer)
    {
        var (id, keys) = classes[type.FullName!];
        var target = Activator.CreateInstance(type)!;
        writer.WriteArrayHeader(keys.Length + (id > 0 ? 1 : 0));
        if (id > 0)
            writer.Write(id);
        foreach (var key in keys)
        {
            // An unused field still takes its place in the array, or later fields would move.
            if (key == "-")
            {
                writer.WriteNil();
                continue;
            }
            var (name, form) = (key[..key.IndexOf(':')], key[(key.IndexOf(':') + 1)..]);
            var property = type.GetProperty(name) ?? throw new InvalidOperationException($"{type} has no {name}");
            property.SetValue(target, Make(property.PropertyType, form, ref writer));
        }
        return target;
    }

    object Make(Type type, string form, ref MessagePackWriter writer)
    {
        running++;
        // Gives large values, with each third one negative: 7919, 15838, -23757. The casts below
        // wrap around, so -23757 becomes 41779 as u16.
        var wide = running * 7919L * (running % 3 == 0 ? -1 : 1);
        switch (form)
        {
            case "bool":
                writer.Write(running % 2 == 0);
                return running % 2 == 0;
            case "u8":
                writer.Write((byte)running);
                return (byte)running;
            case "u16":
                writer.Write((ushort)wide);
                return (ushort)wide;
            case "u32":
                writer.Write((uint)wide);
                return (uint)wide;
            case "u64":
                writer.Write((ulong)wide);
                return (ulong)wide;
            case "i32":
                writer.Write((int)wide);
                return (int)wide;
            case "i64":
                // The shift takes even the first value beyond 32 bits: 7919 becomes 8,303,673,344.
                writer.Write(wide << 20);
                return wide << 20;
            case "f32":
                // Eighths are exact in binary, so no rounding can disturb the comparison.
                writer.Write(running / 8f);
                return running / 8f;
            case "string":
                writer.Write($"text {running}");
                return $"text {running}";
            case "bytes":
                writer.Write(new byte[] { 1, (byte)running });
                return new byte[] { 1, (byte)running };
            case "decimal":
                // Decimals are sent as text, so 5 gives the string "5.25".
                writer.Write($"{running}.25");
                return running + 0.25m;
            case "timespan":
                writer.Write(wide);
                return TimeSpan.FromTicks(wide);
            case "datetime":
                var time = DateTime.UnixEpoch.AddSeconds(running);
                writer.Write(time);
                return time;
            case "e8":
                // Stays between 0 and 99, which fits an enum based on a signed or unsigned byte.
                writer.Write(running % 100);
                return Enum.ToObject(type, running % 100);
            case "enum":
                writer.Write(running);
                return Enum.ToObject(type, running);
            case "!":
                // A request held as its base type is wrapped in an array of ID and body. Fill then
                // writes the body.
                writer.WriteArrayHeader(2);
                writer.Write(Id("SwingvaleGame.AliveReq"));
                return Fill(typeof(SwingvaleGame.AliveReq), ref writer);
            case ['*', .. var element]:
                writer.WriteArrayHeader(2);
                var elementType = type.GetElementType() ?? type.GetGenericArguments()[0];
                var array = Array.CreateInstance(elementType, 2);
                array.SetValue(Make(elementType, element, ref writer), 0);
                array.SetValue(Make(elementType, element, ref writer), 1);
                // The variable has type Array, so CreateInstance passes it as one argument, the
                // collection to copy, and doesn't spread its elements over the parameters.
                return type.IsArray ? array : Activator.CreateInstance(type, array)!;
            case ['%', .. var element]:
                var types = type.GetGenericArguments();
                var map = (IDictionary)Activator.CreateInstance(type)!;
                writer.WriteMapHeader(1);
                writer.Write(running);
                // The key is evaluated before Make raises the counter, so it equals the number
                // just written. Creating the value first would break this.
                map.Add(Enum.ToObject(types[0], running), Make(types[1], element, ref writer));
                return map;
            default:
                // The form must name the property's exact class, so a changed property type is
                // noticed here.
                return type == TypeOf(form)
                    ? Fill(type, ref writer)
                    : throw new InvalidOperationException($"{type} is no {form}");
        }
    }
}
