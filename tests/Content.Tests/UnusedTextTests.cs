using System.Text.RegularExpressions;

public partial class UnusedTextTests
{
    /// <summary>Ranges of texts that the code selects by number instead of by name.</summary>
    static readonly (SysMessageType First, SysMessageType Last)[] selectedByOffset =
    [
        (SysMessageType.Grade_Normal, SysMessageType.Grade_Legend),
        (SysMessageType.Ingame_CallLeft, SysMessageType.Ingame_CallRight),
        (SysMessageType.Ingame_HitToLeft, SysMessageType.Ingame_HitToRight),
        (SysMessageType.Ingame_TooLow, SysMessageType.Ingame_TooShort),
        (SysMessageType.Country_AD, SysMessageType.Country_ZW),
    ];

    [Fact]
    public void GameTexts_AreAllUsedInCode()
    {
        var content = InvalidContentFixture.Sources();
        var usedNames = Directory.EnumerateFiles(Path.Combine(content, "..", "src"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Path.Combine(content, "tables"), "*.json"))
            .SelectMany(file => Words().Matches(File.ReadAllText(file)).Select(word => word.Value)).ToHashSet();
        var unused = Enum.GetValues<SysMessageType>().Where(text => text != SysMessageType.None && !usedNames.Contains($"{text}")
            && !$"{text}".StartsWith("Loading_0")
            && !Array.Exists(selectedByOffset, row => text >= row.First && text <= row.Last));
        Assert.True(
            !unused.Any(), $"Unused texts: {string.Join(", ", unused)}. Use or delete them.");
    }

    [GeneratedRegex(@"\b[A-Z]\w*_\w+\b")]
    private static partial Regex Words();
}
