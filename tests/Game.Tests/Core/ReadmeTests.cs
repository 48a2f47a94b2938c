using System.Text.RegularExpressions;

/// <summary>Whoever has just come tries the README's commands first.</summary>
public sealed partial class ReadmeTests
{
    [Fact]
    public void EveryScreenThatItNamesIsThere()
    {
        using var game = new TestGame(new(), tables: null);
        var readme = File.ReadAllText(Path.Combine(GameFiles.Folder, "..", "..", "README.md"));
        var names = Names().Matches(readme).Select(static match => match.Groups[1].Value).ToArray();
        Assert.NotEmpty(names);
        Assert.All(names, name => Assert.NotNull(game.App.Scenes.GetTemplate(name)));
    }

    [GeneratedRegex(@"--template (\S+)")]
    private static partial Regex Names();
}
