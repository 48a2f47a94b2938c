namespace G.Util;

/// <summary>A version number with four parts. Versions with the same first two parts are compatible.</summary>
public sealed class Version
{
    readonly ushort[] array = new ushort[4];

    public Version()
    {
    }

    public Version(ushort[]? version) => version.AsSpan(0, Math.Min(4, version?.Length ?? 0)).CopyTo(array);

    public Version(ushort major, ushort minor, ushort third, ushort fourth) => array = [major, minor, third, fourth];

    public Version(string? version) => array = ToArray(version);

    public bool Check(ushort[]? version) => version is [var major, var minor, ..] && Check(major, minor);

    public bool Check(ushort major, ushort minor) => major == array[0] && minor == array[1];

    public bool Check(string? version) => Check(ToArray(version));

    /// <summary>Returns the version's internal array, not a copy.</summary>
    public ushort[] ToArray() => array;

    public override string ToString() => string.Join('.', array);

    public static string ToString(ushort[]? version) => new Version(version).ToString();

    public static string ToString(Version? version) => (version ?? new Version()).ToString();

    /// <summary>Parses a version number. Missing parts are 0, so "1.2" becomes 1, 2, 0, 0.</summary>
    /// <exception cref="FormatException">Thrown if the text has more than four parts or one of them isn't a number.</exception>
    public static ushort[] ToArray(string? version)
    {
        if (string.IsNullOrEmpty(version))
            return new ushort[4];
        var parts = version.Split('.');
        return parts.Length <= 4
            ? [.. parts.Select(ushort.Parse).Concat(new ushort[4]).Take(4)]
            : throw new FormatException($"A version has at most four numbers: {version}");
    }

    public static ushort[] ToArray(Version? version) => (version ?? new Version()).array;
}
