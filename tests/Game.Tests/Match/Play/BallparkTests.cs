/// <summary>
/// Bats balls in each ballpark that BallFlightChecker lists and shows up to ten faults if there are
/// some.
/// </summary>
public class BallparkTests
{
    [Fact]
    public void BattedBalls_ComeDownAndStayInViewInEveryBallpark()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        foreach (var park in BallFlightChecker.All())
        {
            park.Bat(step: 15);
            Assert.True(park.Balls > 1000);
            Assert.True(park.Faults.Count == 0, string.Join('\n', park.Faults.Take(10)));
        }
    }
}
