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
    public void ToysWaitForTheFilmAndLeaveThePitcherInSight()
    {
        using var match = new Rehearsal(GameMode.Single);
        var isFilm = true;
        var eye = new SceneObject("Eye") { LocalPosition = new(0, 1.3f, -4) };
        eye.Attach(new Camera());
        match.App.Scenes.Enter(eye);
        var things = MissionObjects.Make(new Random(1));
        things.Attach(new ToyDance { IsFilmPlaying = () => isFilm });
        match.App.Scenes.Enter(things);
        var toys = things.Children.Select(static thing => thing.Get<Toy>()!).ToArray();

        match.App.Run(seconds: 0.5f);
        Assert.All(toys, static toy => Assert.Equal(0, toy.Size));
        isFilm = false;
        match.App.Run(seconds: 2);
        Assert.All(toys, static toy => Assert.Equal(1, toy.Size));
        Assert.Contains(toys, static toy => toy.IsFaint);
        Assert.All(toys.Where(static toy => toy.IsFaint), static toy => Assert.InRange(toy.Owner.Position.X, -10, 10));
        eye.LocalPosition = new(0, 20, 30);
        match.App.Run(seconds: 0.1f);
        Assert.DoesNotContain(toys, static toy => toy.IsFaint);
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
            var seen = things.Children.Where(static thing => thing.Get<Toy>()!.IsVisible).ToArray();
            Assert.DoesNotContain(seen, thing => Vector3.Distance(thing.Position, place) < 12);
            Assert.All(things.Children.Except(seen), thing => Assert.InRange(Vector3.Distance(thing.Position, place), 0, 16));
        }
    }
}
