public sealed class ScreenFadeTests : IDisposable
{
    readonly LocalizedTestGame game = new();
    int actions;

    static ScreenFadeManager Fade => ScreenFadeManager.Instance;

    public ScreenFadeTests()
    {
        Fade.SetFadeOutAndIn(Act, Act, fadeOutTime: 0.5f, fadeInTime: 0.5f);
        game.Run(seconds: 0.2f);

        void Act()
        {
            actions++;
            Fade.StopWaitingForFadeIn = true;
        }
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 2)]
    public void FadeOutWithIsExclusive_CancelsRunningFadeSequence(bool isExclusive, int expected)
    {
        Fade.SetFadeOut(time: 0.3f, isExclusive: isExclusive);
        game.Run(seconds: 1);
        Assert.Equal((expected, !isExclusive), (actions, Fade.IsFadeEnd));
    }

    [Fact]
    public void FadeOut_CanBeCancelled()
    {
        Fade.StopFade();
        Assert.True(Fade.IsFadeEnd);
        game.Run(seconds: 2);
        Assert.Equal((0, true), (actions, Fade.IsFadeEnd));
    }
}
