using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>Tests that the documentation, the macOS settings and the game settings match the program.</summary>
public sealed partial class DocumentationConsistencyTests
{
    [Theory]
    [InlineData("README.md")]
    [InlineData("docs/adding.md")]
    [InlineData("tools/README.md")]
    public void SampleOptionsInDocumentation_NameExistingScreens(string file)
    {
        var text = File.ReadAllText(PathOf(file));
        var names = SampleNames().Matches(text).Select(static match => match.Groups[1].Value).Except(["all"]).ToArray();
        Assert.NotEmpty(names);
        Assert.All(names, static name => Assert.Contains(SampleScreens.Names, sample => sample.StartsWith(name)));
    }

    /// <summary>macOS needs the program's name to start the game, and the URL scheme to open its links.</summary>
    [Fact]
    public void MacInfoPlist_NamesProgramAndUrlScheme()
    {
        var entries = XDocument.Parse(File.ReadAllText(PathOf("docs/download/Info.plist"))).Descendants("key").ToDictionary(
            static key => key.Value, static key => ((XElement)key.NextNode!).Value);
        Assert.Equal("Swingvale", entries["CFBundleExecutable"]);
        Assert.Equal(BuildSettings.UrlScheme, entries["CFBundleURLSchemes"] + "://");
    }

    /// <summary>The program and the game settings each contain a version number that is maintained by hand.</summary>
    [Fact]
    public void ProgramVersion_MatchesGameSettings()
    {
        var program = XDocument.Load(PathOf("src/Swingvale/Swingvale.csproj")).Descendants("Version").Single().Value;
        var settings = BuildSettings.Read(Path.Combine(GameFiles.Folder, BuildSettings.FileName));
        Assert.Equal(program, string.Join('.', settings.Versions.Client.Take(3)));
    }

    static string PathOf(string file) => Path.Combine(GameFiles.Folder, "..", "..", file);

    [GeneratedRegex(@"--sample ([^\s`]+)")]
    private static partial Regex SampleNames();
}
