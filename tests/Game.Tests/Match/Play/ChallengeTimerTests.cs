using Engine;

public class ChallengeTimerTests
{
    [Fact]
    public void ChallengeTimer_IsLimitedToOneMinuteAndReportsEndOnce()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        var ends = 0;
        var clock = match.Controller.Challenge.Clock;
        clock.Ended = () => ends++;
        clock.Init();
        clock.StartClock();

        match.App.Run(seconds: 5);
        clock.AddTime(10);
        Assert.Equal(60, match.Match.RemainTime.TotalSeconds, 0.1);
        match.App.Time.Scale = 1.2f;
        match.App.Run(seconds: 45);
        Assert.Equal(6, match.Match.RemainTime.TotalSeconds, 0.1);
        clock.AddTime(3);
        match.App.Run(seconds: 7);
        Assert.Equal(0, ends);
        match.App.Run(seconds: 2);
        Assert.Equal(1, ends);
    }
}
