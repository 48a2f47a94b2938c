using System.Diagnostics.CodeAnalysis;
using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>Stores text lines in two copies, each with a checksum. If one copy is damaged, the other is used.</summary>
public sealed class MirroredFile(string path)
{
    const string ChecksumPrefix = "s\tsum\t";

    string SecondPath => path + ".2";

    public void Write(IReadOnlyCollection<string> lines)
    {
        AtomicFile.WriteLines(path, [ChecksumPrefix + ChecksumOf(lines), .. lines]);
        AtomicFile.WriteLines(SecondPath, [ChecksumPrefix + ChecksumOf(lines), .. lines]);
    }

    /// <summary>
    /// Reads the lines of the first intact copy, or no lines if there is no file. If both copies are damaged, returns the lines
    /// of the second copy and then those of the first, so that the caller can recover as much as possible.
    /// </summary>
    /// <param name="isDamaged">
    /// Whether the caller should write the file again, because its first copy is missing, damaged or has no checksum. False if
    /// neither copy exists.
    /// </param>
    /// <exception cref="UnauthorizedAccessException">
    /// Thrown if there are copies, but none can be read, for example because they belong to another user.
    /// </exception>
    public IEnumerable<string> Read(out bool isDamaged)
    {
        isDamaged = false;
        if (!File.Exists(path) && !File.Exists(SecondPath))
            return [];
        var first = AtomicFile.ReadLines(path);
        if (IsIntact(first))
            return first.Skip(1);
        isDamaged = true;
        var second = AtomicFile.ReadLines(SecondPath);
        if (first is null && second is null)
            throw new UnauthorizedAccessException($"{path} can't be read.");
        if (second is null && first is [var head, ..] && !head.StartsWith(ChecksumPrefix, StringComparison.Ordinal))
            return first; // written by an earlier version of the game, which used a single file without a checksum
        Log.Warn($"{path} is damaged. Its second copy {(IsIntact(second) ? "is used instead" : "is damaged, too")}.");
        if (first is [_, ..])
            AtomicFile.Write(path + ".damaged", AtomicFile.Read(path));
        return IsIntact(second) ? second.Skip(1) : [.. second ?? [], .. first ?? []];
    }

    static bool IsIntact([NotNullWhen(true)] string[]? lines) =>
        lines is [var sum, .. var rest] && sum == ChecksumPrefix + ChecksumOf(rest);

    static string ChecksumOf(IEnumerable<string> lines) =>
        $"{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(string.Join('\n', lines))):x8}";
}
