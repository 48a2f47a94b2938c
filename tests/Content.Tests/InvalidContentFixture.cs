using System.Text;
using System.Text.RegularExpressions;

/// <summary>A temporary copy of the game's content, in which a test replaces texts to simulate mistakes.</summary>
sealed class InvalidContentFixture : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("swingvale-content-").FullName;

    /// <param name="text">The text to replace, in which # stands for any number.</param>
    public InvalidContentFixture(string file, string text, string replacement)
    {
        foreach (var source in Directory.EnumerateFiles(Sources(), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, "content", Path.GetRelativePath(Sources(), source));
            if (!Path.GetRelativePath(Sources(), source).StartsWith("art"))
            {
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(source, copy);
            }
        }
        Directory.CreateSymbolicLink(Path.Combine(folder, "content", "art"), Path.GetFullPath(Path.Combine(Sources(), "art")));
        Line = Break(file, text, replacement);
    }

    /// <summary>The line number of the first replaced text.</summary>
    public int Line { get; }

    /// <summary>Replaces a text in a file, and returns the line number of that text.</summary>
    public int Break(string file, string text, string replacement)
    {
        var broken = Path.Combine(folder, "content", file);
        var before = File.ReadAllText(broken);
        var match = Regex.Match(before, Regex.Escape(text).Replace(@"\#", @"[\d.]+"));
        Assert.True(match.Success, $"The text {text} is missing in {file}");
        File.WriteAllText(broken, before[..match.Index] + replacement + before[(match.Index + match.Length)..]);
        return before.AsSpan(0, match.Index).Count('\n') + 1;
    }

    public void Save(string file, Encoding encoding)
    {
        var saved = Path.Combine(folder, "content", file);
        File.WriteAllText(saved, File.ReadAllText(saved), encoding);
    }

    public ContentBuild CreateBuild() => new(Path.Combine(folder, "content"), Path.Combine(folder, "built"));

    public IReadOnlyList<string> Build()
    {
        var build = CreateBuild();
        foreach (var step in new IBuildStep[]
        {
            new PlatformTextBuildStep(),
            new HelpPageBuildStep(),
            new PitchCurveBuildStep(),
            new TableBuildStep(),
        })
        {
            step.Build(build);
        }

        return build.Problems;
    }

    public void Dispose() => Directory.Delete(folder, true);

    public static string Sources() => Path.Combine(Path.GetDirectoryName(ContentFolder.Find())!, "..", "content");
}
