using System.Numerics;
using System.Text;

/// <summary>Reads binary files in which strings are preceded by a 16-bit length.</summary>
public sealed class CustomBinaryReader : BinaryReader
{
    public CustomBinaryReader(string fileName) : base(File.OpenRead(fileName))
    {
    }

    public CustomBinaryReader(byte[] buffer) : base(new MemoryStream(buffer, writable: false))
    {
    }

    public CustomBinaryReader(byte[] buffer, int index) : this(buffer) => Skip(index);

    public override string ReadString() => ReadString(0);

    /// <summary>Reads a string from a field of fixed size, and skips the unused rest of the field.</summary>
    /// <param name="totalLength">The size of the field in bytes, without the two bytes for the string's length.</param>
    public string ReadString(int totalLength)
    {
        var length = ReadInt16();
        if (length < 0)
            throw new InvalidDataException($"A text has the invalid length {length}");
        var text = Encoding.UTF8.GetString(ReadExactly(length));
        Skip(Math.Max(0, totalLength - length));
        return text;
    }

    public void Skip(int length) => ReadExactly(length);

    public Vector3 ReadVector3() => new(ReadSingle(), ReadSingle(), ReadSingle());

    public void Read(out byte value) => value = ReadByte();

    public void Read(out short value) => value = ReadInt16();

    public void Read(out int value) => value = ReadInt32();

    public void Read(out double value) => value = ReadDouble();

    public void Read(out string value) => value = ReadString();

    /// <summary>Returns all bytes from the start to the end, regardless of the current position.</summary>
    public byte[] ToBytes()
    {
        BaseStream.Position = 0;
        return ReadExactly((int)BaseStream.Length);
    }

    byte[] ReadExactly(int length)
    {
        var bytes = ReadBytes(length);
        return bytes.Length == length ? bytes : throw new EndOfStreamException();
    }
}
