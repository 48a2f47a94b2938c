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
        Assert.Equal((width, height), GameWindow.SizeOn(screenWidth, screenHeight, new("") { SuitsScreen = true }));

    [Fact]
    public void AChosenSizeStaysUntilAScreenIsTooSmall()
    {
        var chosen = new WindowOptions("") { Width = 1920, Height = 1010 };
        Assert.Equal((1920, 1010), GameWindow.SizeOn(1920, 1080, chosen));
        Assert.Equal((1920, 1010), GameWindow.SizeOn(3840, 2160, chosen));
        Assert.Equal((960, 505), GameWindow.SizeOn(960, 1080, chosen));
    }
}
