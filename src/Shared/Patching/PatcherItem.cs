using System.Globalization;
using System.IO.Compression;

namespace G.Network;

/// <summary>An entry in the patch list.</summary>
public sealed class PatcherItem
{
    /// <summary>The folder of the download, relative to the patch list, or an empty string.</summary>
    public string Relative { get; init; } = "";

    /// <summary>The path of the unpacked file, relative to the folder of the patches.</summary>
    public required string FileName { get; init; }

    /// <summary>The name of the download. This is either the file itself or an archive that contains it.</summary>
    public required string ZipName { get; init; }

    /// <summary>The length of the unpacked file in bytes.</summary>
    public required long FileSize { get; set; }

    /// <summary>The length of the download in bytes, or 0 if an earlier update has already downloaded the file.</summary>
    public required long ZipSize { get; set; }

    public DateTime LastWriteTime { get; init; }

    public bool HasCRC { get; init; }

    /// <summary>The CRC-32 checksum of the unpacked file.</summary>
    public uint CRC { get; init; }

    /// <summary>The first half of the unpacked file's SHA-256 hash. If the value is 0, the hash isn't checked.</summary>
    public UInt128 Hash128 { get; init; }

    public string? URL { get; set; }

    public long ReceivedSize { get; set; }

    /// <summary>Whether the file has been downloaded and is ready to be installed.</summary>
    public bool IsCompleted { get; set; }

    public bool IsZipped => FileName != ZipName;

    /// <summary>Reads a row of the patch list. Returns null if the row doesn't have seven or eight fields.</summary>
    /// <exception cref="FormatException">Thrown if a field that must contain a number contains something else.</exception>
    /// <exception cref="OverflowException">Thrown if a number is outside of the range of its type.</exception>
    public static PatcherItem? Parse(string row)
    {
        var fields = row.Split(',');
        return fields.Length is not (7 or 8) ? null : new()
        {
            Relative = fields[0],
            FileName = fields[1],
            ZipName = fields[2],
            FileSize = long.Parse(fields[3], CultureInfo.InvariantCulture),
            ZipSize = long.Parse(fields[4], CultureInfo.InvariantCulture),
            LastWriteTime = new(Math.Clamp(long.Parse(fields[5], CultureInfo.InvariantCulture), 0, DateTime.MaxValue.Ticks)),
            HasCRC = fields.Length == 8,
            CRC = fields.Length == 8 ? uint.Parse(fields[6], CultureInfo.InvariantCulture) : 0,
            Hash128 = UInt128.Parse(fields[^1], NumberStyles.HexNumber, CultureInfo.InvariantCulture),
        };
    }

    /// <summary>Unpacks the download of this file to a stream, and checks the content.</summary>
    /// <exception cref="InvalidDataException">Thrown if the content doesn't match the patch list.</exception>
    public void Unpack(string download, Stream to)
    {
        using var archive = IsZipped ? ZipFile.OpenRead(download) : null;
        using var packed = archive is null ? File.OpenRead(download) : archive.GetEntry(FileName)?.Open();
        if (packed is null || !FileFingerprint.Copy(packed, to, FileSize).Matches(this))
            throw new InvalidDataException($"{ZipName} doesn't contain the version of {FileName} from the patch list.");
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{Relative},{FileName},{ZipName},{FileSize},{ZipSize},{LastWriteTime.Ticks},{CRC},{Hash128:x32}");
}
