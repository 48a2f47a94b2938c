namespace G.Util;

/// <summary>Splits file paths and searches for files in parent folders.</summary>
public static class FileEx
{
    /// <summary>Returns everything before the last slash or backslash, "" if there is none, or null for an empty path.</summary>
    public static string? GetDirectory(string? filePath) =>
        string.IsNullOrEmpty(filePath) ? null : filePath[..Math.Max(0, filePath.LastIndexOfAny(['/', '\\']))];

    /// <summary>Searches for a file in its folder and the given number of parent folders. Returns null if not found.</summary>
    public static string? SearchParentDirectory(string filePath, int retryParentDirectory)
    {
        var directory = GetDirectory(filePath) ?? "";
        var name = Path.GetFileName(filePath);
        for (var i = 0; !File.Exists(filePath); i++)
        {
            if (i == retryParentDirectory)
                return null;
            directory = Path.Combine(directory, "..");
            filePath = Path.Combine(directory, name);
        }
        return filePath;
    }
}
