using System.Numerics;
using Engine;

public class GameTimeTests
{
    /// <summary>Some screens add days to the current date. The result must not exceed the last date that .NET supports.</summary>
    [Fact]
    public void AddingDaysToUtcNow_DoesNotOverflowAtMaximumSystemDate() =>
        new GameTime(new LastPossibleDateClock()).UtcNow.AddDays(400);

    [Theory]
    [InlineData(144)]
    [InlineData(60)]
    [InlineData(23)]
    [InlineData(7)]
    public void PhysicsObjects_MoveEvenlyAtAnyFrameRate(int framesPerSecond)
    {
        using var app = new App(new());
        var walker = new SceneObject("Walker");
        var shown = walker.AddChild(new SceneObject("Shown"));
        walker.Attach(new PhysicsInterpolation { Shown = shown });
        walker.Attach(new WalkingComponent());
        app.Scenes.Enter(walker);
        while (app.Time.Now < 3)
        {
            app.Step(1f / framesPerSecond);
            var steps = (float)app.Time.Now / GameTime.PhysicsStep;
            Assert.Equal(MathF.Max(0, steps - 1), shown.Position.X, 0.01f);
        }
    }

    sealed class WalkingComponent : Component
    {
        protected override void OnPhysicsStep() => Owner.Position += Vector3.UnitX;
    }

    sealed class LastPossibleDateClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.MaxValue;
    }
}
