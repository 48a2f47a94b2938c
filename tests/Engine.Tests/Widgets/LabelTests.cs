using System.Text;
using Engine;

public sealed class LabelTests : IDisposable
{
    static readonly TextStyle Plain = new(20, Color.Black);
    readonly App app = new(new AppOptions());

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData("HELLO", 0, 1, 75, 1, true)]
    [InlineData("HELLO", 70, 1, 67.5f, 1, true)]
    [InlineData("HELLO", 40, 1, 60.35f, 1, false)]
    [InlineData("GO NOW MY FRIEND", 120, 3, 90, 3, true)]
    [InlineData("ONE TWO SIX TEN", 170, 2, 105, 2, true)]
    [InlineData("가나다라", 0, 1, 112, 1, true)]
    public void Text_ShrinksAndWrapsToFit(string text, float width, int lines, float printedWidth, int printedLines, bool fits)
    {
        var label = new Label("Label", Plain, text, width: width) { Lines = lines };

        Assert.Equal(printedWidth, label.PrintedSize.X, 1f);
        Assert.Equal(printedLines, label.LineCount);
        Assert.Equal(fits, label.Fits);
    }

    [Theory]
    [InlineData("ホームランバレーへようこそ", 260, 9)]
    [InlineData("ボールを打とう", 150, 4)]
    [InlineData("切り替えた風車の上", 230, 5)]
    [InlineData("ウィンドミル\u200Bパーク", 200, 6)]
    [InlineData("ホームラン", 90, 3)]
    [InlineData("每日挑戰開始了", 120, 4)]
    public void JapaneseLines_BreakBetweenWords(string text, float width, int firstLine)
    {
        var label = new Label("Label", Plain with { MinScale = 1, SpareSpacing = 0 }, text, width: width) { Lines = 2 };

        Assert.Equal(2, label.LineCount);
        Assert.True(label.Fits);
        Assert.Equal(text != "ホームラン", label.KeepsWords);
        Assert.Equal(Math.Max(firstLine, text.Length - firstLine) * 28, label.PrintedSize.X, 1f);
    }

    [Theory]
    [InlineData("逮中指叉球，擊出20支全壘打", 300, "擊出20支全壘打")]
    [InlineData("好，我們今天再來打一場吧", 230, "好，我們今天")]
    [InlineData("昨天打 20 支全壘打", 200, "20 支全壘打")]
    [InlineData("打者名叫「小明和阿華」", 230, "「小明和阿華」")]
    public void ChineseLines_BreakBetweenPhrases(string text, float width, string longest)
    {
        var style = Plain with { MinScale = 1, SpareSpacing = 0 };
        var label = new Label("Label", style, text, width: width) { Lines = 2 };

        Assert.Equal(2, label.LineCount);
        Assert.True(label.Fits);
        Assert.Equal(new Label("Line", style, longest).PrintedSize.X, label.PrintedSize.X, 1f);
    }

    [Theory]
    [InlineData("I DID IT. SO DID YOU, MY FRIEND", 330, 2, 21)]
    [InlineData("I DID IT. SO DID YOU, MY FRIEND", 240, 2, 16)]
    [InlineData("IT IS 4. 5 IS TOO MUCH", 220, 2, 11)]
    [InlineData("NO IT IS NOT. A LONG ONE FOLLOWS IT", 230, 3, 13)]
    public void LineBreaks_ArePreferredBetweenSentences(string text, float width, int lines, int longestLine)
    {
        var label = new Label("Label", Plain with { MinScale = 1, SpareSpacing = 0 }, text, width: width) { Lines = lines };

        Assert.Equal(lines, label.LineCount);
        Assert.Equal(longestLine * 15, label.PrintedSize.X, 1f);
    }

    [Fact]
    public void LongName_EndsWithEllipsis()
    {
        var style = Plain with { MinScale = 0.5f, SpareSpacing = 0, HasEllipsis = true };
        var name = new Label("Name", style, "MAXIMILIANA", width: 60);

        Assert.True(name.Fits);
        Assert.InRange(name.PrintedSize.X, 50, 60.5f);
    }

    [Fact]
    public void LongName_WrapsOntoASecondLineInsteadOfBeingCut()
    {
        var style = Plain with { MinScale = 0.8f, SpareSpacing = 0, HasEllipsis = true, IsCapitals = true };
        var name = new Label("Name", style, "SUNNY MEADOW", width: 95) { Lines = 2 };

        Assert.Equal(2, name.LineCount);
        Assert.Equal(6 * 15, name.PrintedSize.X, 1f);
    }

    [Fact]
    public void TurkishName_IsFullyCapitalised()
    {
        using var other = new App(new AppOptions { Platform = new HeadlessPlatform { Fonts = new CapitalsOnlyFonts() } });
        var name = new Label("Name", Plain with { IsCapitals = true }, "Işıl");

        Assert.Equal(4 * 20, name.PrintedSize.X, 1f);
    }

    /// <summary>Player names can contain text that looks like a colour code.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 13)]
    public void ColorCodes_AreShownAsTextIfTheStyleDisablesColors(bool hasColors, int letters) =>
        Assert.Equal(letters * 15, new Label("Name", Plain with { HasColors = hasColors }, "[FF8A1F]HE[-]").PrintedSize.X, 1f);

    /// <summary>Provides fonts that have no lower-case letters.</summary>
    sealed class CapitalsOnlyFonts : IFontProvider
    {
        public float Advance(FontStyle style, int codePoint) => Rune.IsUpper(new(codePoint)) ? 1 : 0;

        public Glyph Find(FontStyle style, int codePoint, float size, bool isOutline) => default;
    }
}
