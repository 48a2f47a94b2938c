using System.Diagnostics.CodeAnalysis;
using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>
/// Stores text lines in two copies, each with a checksum in its first line. If one copy is damaged, the other is used.
/// </summary>
public sealed class MirroredFile(string path)
{
    const string SumMark = "s\tsum\t";

    string Second => path + ".2";

    public void Write(IReadOnlyCollection<string> lines)
    {
        SafeFile.WriteLines(path, [SumMark + SumOf(lines), .. lines]);
        SafeFile.WriteLines(Second, [SumMark + SumOf(lines), .. lines]);
    }

    /// <param name="isMended">
    /// Whether the first copy was damaged or missing. If so, the caller should write the file again.
    /// </param>
    /// <returns>
    /// The lines of the first intact copy. If both are damaged, the lines of both are returned, those of the first copy last. A
    /// caller that lets later lines replace earlier ones thus recovers as much as possible.
    /// </returns>
    /// <exception cref="UnauthorizedAccessException">
    /// Neither copy can be read, for example because they belong to another user.
    /// </exception>
    public IEnumerable<string> Read(out bool isMended)
    {
        isMended = false;
        if (!File.Exists(path) && !File.Exists(Second))
            return [];
        var first = SafeFile.ReadLines(path);
        if (IsWhole(first))
            return first.Skip(1);
        isMended = true;
        var second = SafeFile.ReadLines(Second);
        if (first is null && second is null)
            throw new UnauthorizedAccessException($"{path} can't be read.");
        if (second is null && first is [var head, ..] && !head.StartsWith(SumMark, StringComparison.Ordinal))
            return first; // an earlier version wrote a single file without a checksum
        Log.Warn($"{path} is damaged. Its second copy {(IsWhole(second) ? "is used instead" : "is damaged, too")}.");
        if (first is [_, ..])
            SafeFile.Write(path + ".damaged", SafeFile.Read(path));
        return IsWhole(second) ? second.Skip(1) : [.. second ?? [], .. first ?? []];
    }

    static bool IsWhole([NotNullWhen(true)] string[]? lines) => lines is [var sum, .. var rest] && sum == SumMark + SumOf(rest);

    static string SumOf(IEnumerable<string> lines) =>
        $"{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(string.Join('\n', lines))):x8}";
}
