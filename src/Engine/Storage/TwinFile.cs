using System.Diagnostics.CodeAnalysis;
using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>
/// Lines in two files, so that no damage to one of them loses anything. The first line of each holds the sum of the rest:
/// whatever a disk makes of a file, it shows.
/// </summary>
public sealed class TwinFile(string path)
{
    const string SumMark = "s\tsum\t";

    string Second => path + ".2";

    public void Write(IReadOnlyCollection<string> lines)
    {
        SafeFile.WriteLines(path, [SumMark + SumOf(lines), .. lines]);
        SafeFile.WriteLines(Second, [SumMark + SumOf(lines), .. lines]);
    }

    /// <param name="isMended">Something was damaged or missing: the files have to be written again.</param>
    /// <returns>
    /// The lines of the first whole file. If neither is, those of both, the first file's last: whoever reads them in this order
    /// gets whatever can be had.
    /// </returns>
    /// <exception cref="UnauthorizedAccessException">Neither can be read. They may be whole, and somebody else's.</exception>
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
            return first; // an earlier version wrote no sums, and only one file
        Log.Warn($"{path} is damaged, its second file {(IsWhole(second) ? "is whole" : "is, too")}.");
        if (first is [_, ..])
            SafeFile.Write(path + ".damaged", SafeFile.Read(path));
        return IsWhole(second) ? second.Skip(1) : [.. second ?? [], .. first ?? []];
    }

    static bool IsWhole([NotNullWhen(true)] string[]? lines) => lines is [var sum, .. var rest] && sum == SumMark + SumOf(rest);

    static string SumOf(IEnumerable<string> lines) =>
        $"{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(string.Join('\n', lines))):x8}";
}
