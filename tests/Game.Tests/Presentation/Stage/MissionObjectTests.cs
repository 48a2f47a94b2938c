public class MissionObjectTests
{
    [Fact]
    public void ThingsToStrikeFillTheParkAndLeaveThePitchItsWay()
    {
        var places = MissionObjects.Places(new Random(1)).ToArray();
        Assert.Equal(426, places.Length);
        Assert.All(places, place => Assert.InRange(place.Y, 1, 32));
        Assert.DoesNotContain(places, place => place.Z < 18.44f && place.Y < 7);
    }
}
