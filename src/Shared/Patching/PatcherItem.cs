using System.Globalization;
using System.IO.Compression;

namespace G.Network;

/// <summary>A file of the patch list.</summary>
public sealed class PatcherItem
{
    /// <summary>Folder on the server; may be empty.</summary>
    public string Relative { get; init; } = "";

    /// <summary>The unpacked file, relative to the folder of the patches.</summary>
    public required string FileName { get; init; }

    /// <summary>What is downloaded: the file itself, or an archive that holds it.</summary>
    public required string ZipName { get; init; }

    /// <summary>Length of the unpacked file.</summary>
    public required long FileSize { get; set; }

    /// <summary>Length of what is downloaded.</summary>
    public required long ZipSize { get; set; }

    public DateTime LastWriteTime { get; init; }

    public bool HasCRC { get; init; }

    /// <summary>The unpacked file's sum.</summary>
    public uint CRC { get; init; }

    /// <summary>The first half of the unpacked file's SHA-256; 0 when the list doesn't have it.</summary>
    public UInt128 Hash128 { get; init; }

    /// <summary>Its whole address, once that is known.</summary>
    public string? URL { get; set; }

    /// <summary>Bytes of the download that are there.</summary>
    public long ReceivedSize { get; set; }

    /// <summary>Nothing is left to do for it in this pass.</summary>
    public bool IsCompleted { get; set; }

    public bool IsZipped => FileName != ZipName;

    /// <summary>Reads a row of the list; null for any other number of fields, which ends the list.</summary>
    /// <exception cref="FormatException">A number can't be read.</exception>
    /// <exception cref="OverflowException">A number is too large.</exception>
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

    /// <summary>Unpacks what is handed out for this file, and checks it on the way.</summary>
    /// <exception cref="InvalidDataException">It isn't what the list names.</exception>
    public void Unpack(string download, Stream to)
    {
        using var archive = IsZipped ? ZipFile.OpenRead(download) : null;
        using var packed = archive is null ? File.OpenRead(download) : archive.GetEntry(FileName)?.Open();
        if (packed is null || !FileMark.Copy(packed, to, FileSize).Fits(this))
            throw new InvalidDataException($"{ZipName} doesn't hold the {FileName} that the patch list names.");
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{Relative},{FileName},{ZipName},{FileSize},{ZipSize},{LastWriteTime.Ticks},{CRC},{Hash128:x32}");
}
