public class ParkRangeTests
{
    [Fact]
    public void NoBallGoesWrongInAnyParkAndNoViewLosesIt()
    {
        using var match = new Rehearsal(GameMode.PVP);
        foreach (var park in ParkRange.All())
        {
            park.Bat(step: 15);
            Assert.True(park.Balls > 1000);
            Assert.True(park.Faults.Count == 0, string.Join('\n', park.Faults.Take(10)));
        }
    }
}
