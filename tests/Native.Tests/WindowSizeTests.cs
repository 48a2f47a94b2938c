using System.Drawing;
using Native;

public class WindowSizeTests
{
    [Theory]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(3840, 2160, 2560, 1440)]
    [InlineData(1366, 768, 1228, 691)]
    [InlineData(1024, 600, 921, 518)]
    [InlineData(1080, 1920, 972, 546)]
    public void WindowAtFirstStart_FitsTheScreen(int screenWidth, int screenHeight, int width, int height) =>
        Assert.Equal((width, height), GameWindow.GetSizeOn(screenWidth, screenHeight, new("") { IsFittedToScreen = true }));

    [Fact]
    public void WindowSizeChosenByPlayer_ShrinksOnlyOnSmallScreens()
    {
        var chosen = new WindowOptions("") { Width = 1920, Height = 1010 };
        Assert.Equal((1920, 1010), GameWindow.GetSizeOn(1920, 1080, chosen));
        Assert.Equal((1920, 1010), GameWindow.GetSizeOn(3840, 2160, chosen));
        Assert.Equal((960, 505), GameWindow.GetSizeOn(960, 1080, chosen));
    }

    /// <summary>The screen has 1366 x 768 pixels, and the window's title bar is 30 pixels high.</summary>
    [Theory]
    [InlineData(100, 60, 1152, 648, 100, 60, 1152, 648)]
    [InlineData(-300, 60, 1152, 648, -300, 60, 1152, 648)]
    [InlineData(600, 200, 1920, 1080, 27, 30, 1312, 738)]
    [InlineData(2500, 60, 1152, 648, 107, 75, 1152, 648)]
    [InlineData(100, 0, 1152, 648, 107, 75, 1152, 648)]
    public void RestoredWindow_HasVisibleTitleBar(
        int oldX, int oldY, int oldWidth, int oldHeight, int x, int y, int width, int height) => Assert.Equal(
            new Rectangle(x, y, width, height),
            GameWindow.FitOnScreen(new(oldX, oldY, oldWidth, oldHeight), room: new(0, 30, 1366, 738)));
}
