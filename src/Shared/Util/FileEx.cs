namespace G.Util;

/// <summary>Where files lie. Nothing in the game needs it yet.</summary>
public static class FileEx
{
    /// <summary>What stands before the last separator of either kind; empty for a bare file name, null without a path.</summary>
    public static string? GetDirectory(string? filePath) =>
        string.IsNullOrEmpty(filePath) ? null : filePath[..Math.Max(0, filePath.LastIndexOfAny(['/', '\\']))];

    /// <summary>Looks for the file in its own directory and in as many parents as allowed; null when it is in none.</summary>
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
