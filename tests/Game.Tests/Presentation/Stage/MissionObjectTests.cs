using System.Numerics;
using Engine;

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

    [Fact]
    public void NothingBeforeTheCameraHidesTheBall()
    {
        using var match = new Rehearsal(GameMode.Single);
        var eye = new SceneObject("Eye");
        eye.Attach(new Camera());
        match.App.Scenes.Enter(eye);
        var things = MissionObjects.Make(new Random(1));
        match.App.Scenes.Enter(things);
        foreach (var place in new Vector3[] { new(0, 25, 40), new(0, 20, 90) }) // what was hidden is seen again
        {
            eye.LocalPosition = place;
            match.App.Run(seconds: 0.05f);
            var seen = things.Children.Where(static thing => thing.Get<MeshVisual>()!.IsVisible).ToArray();
            Assert.DoesNotContain(seen, thing => Vector3.Distance(thing.Position, place) < 12);
            Assert.All(things.Children.Except(seen), thing => Assert.InRange(Vector3.Distance(thing.Position, place), 0, 16));
        }
    }
}
