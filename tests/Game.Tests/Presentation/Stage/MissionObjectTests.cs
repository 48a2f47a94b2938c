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
    public void ToysWaitForTheFilmAndForTheBallAndMakeRoomForWhatCounts()
    {
        using var match = new Rehearsal(GameMode.Single);
        var isFilm = true;
        var eye = new SceneObject("Eye") { LocalPosition = new(0, 1.3f, -4) };
        eye.Attach(new Camera { FieldOfView = 45 });
        match.App.Scenes.Enter(eye);
        var balls = match.Controller.HittingBallMgr;
        balls.Init();
        var things = MissionObjects.Make(new Random(1));
        things.Attach(new ToyDance { IsFilmPlaying = () => isFilm, Balls = balls });
        match.App.Scenes.Enter(things);
        var toys = things.Children.Select(static thing => thing.Get<Toy>()!).ToArray();

        match.App.Run(seconds: 0.5f);
        Assert.All(toys, static toy => Assert.Equal(0, toy.Size));

        isFilm = false;
        match.App.Run(seconds: 2);
        Assert.DoesNotContain(toys, toy => toy.Size > 0 && IsBeside(new(0, 1.5f, BallPark.MoundDistance), toy, degrees: 4));
        Assert.All(toys, static toy => Assert.True(toy.IsDear || toy.Size == 0));
        Assert.True(toys.Count(static toy => toy.Size == 1) > 50);

        foreach (var place in new Vector3[] { new(0, 25, 40), new(0, 20, 90) }) // what was hidden is seen again
        {
            eye.LocalPosition = place;
            match.App.Run(seconds: 0.05f);
            Assert.DoesNotContain(toys, toy => toy.Size > 0 && Vector3.Distance(toy.Owner.Position, place) < 12);
            Assert.All(toys, toy => Assert.True(
                toy.Size == (toy.IsDear ? 1 : 0) || Vector3.Distance(toy.Owner.Position, place) < 36));
        }

        eye.LocalPosition = new(0, 1.3f, -4);
        var ball = balls.SetBall(new() { BMy = true, AngX = 90, AngY = 30, V = 45, StPos = new(0, 0.8f, 0.5f) });
        Assert.True(match.App.RunUntil(() => ball.CurrentPosition.Z > 50, atMost: 5));
        Assert.Contains(toys, toy => toy is { IsDear: false, Size: > 0 } && toy.Alive());
        Assert.All(toys, toy => Assert.True(
            toy.IsDear || toy.Size == 0 || !toy.Alive() || Vector3.Distance(toy.Owner.Position, ball.CurrentPosition) < 45));
        Assert.True(match.App.RunUntil(() => ball.CurrentPosition.Z > 80, atMost: 5));
        Assert.DoesNotContain(toys, toy => toy.Alive() && toy.Size > 0 && toy.Owner.Position.Z < 70
            && IsBeside(ball.CurrentPosition, toy, degrees: 2));

        bool IsBeside(Vector3 place, Toy toy, float degrees) =>
            Vector3.Dot(Vector3.Normalize(place - eye.Position), Vector3.Normalize(toy.Owner.Position - eye.Position))
            > MathF.Cos(degrees * Angles.ToRadians);
    }
}
