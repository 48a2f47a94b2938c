using Native;

public class WindowSizeTests
{
    [Theory]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(3840, 2160, 2560, 1440)]
    [InlineData(1366, 768, 1228, 691)]
    [InlineData(1024, 600, 921, 518)]
    [InlineData(1080, 1920, 972, 546)]
    public void TheFirstWindowSuitsTheScreen(int screenWidth, int screenHeight, int width, int height) =>
        Assert.Equal((width, height), new WindowOptions("") { SuitsScreen = true }.SizeOn(screenWidth, screenHeight));

    [Fact]
    public void AChosenSizeStaysUntilAScreenIsTooSmall()
    {
        var chosen = new WindowOptions("") { Width = 1920, Height = 1010 };
        Assert.Equal((1920, 1010), chosen.SizeOn(1920, 1080));
        Assert.Equal((1920, 1010), chosen.SizeOn(3840, 2160));
        Assert.Equal((960, 505), chosen.SizeOn(960, 1080));
    }
}
