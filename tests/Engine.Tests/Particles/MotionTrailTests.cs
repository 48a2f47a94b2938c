using System.Numerics;
using Engine;

public sealed class MotionTrailTests
{
    const float Speed = 30;

    /// <param name="timeScale">The speed of the game's time. In slow motion, it is below 1.</param>
    /// <param name="seconds">The length of the flight that the trail must show, in seconds of game time.</param>
    [Theory]
    [InlineData(1, 0.5f)]
    [InlineData(0.3f, 0.32f)]
    public void MotionTrail_HasSameLengthAtAnyFrameRate(float timeScale, float seconds)
    {
        foreach (var frames in new[] { 30, 60, 144, 240 })
            Assert.Equal(seconds * Speed, LengthAfterFlight(frames, timeScale), Speed * timeScale / 30);
    }

    static float LengthAfterFlight(int framesPerSecond, float timeScale)
    {
        using var app = new App(new());
        var eye = new SceneObject("Eye") { LocalPosition = new(0, 0, -40) };
        var view = eye.Attach(new Camera()).View;
        app.Scenes.Enter(eye);
        var ball = new SceneObject("Ball");
        ball.Attach(new MotionTrail { Seconds = 0.5f });
        app.Scenes.Enter(ball);
        app.Time.Scale = timeScale;
        for (var frame = 0; frame < 2 * framesPerSecond; frame++)
        {
            ball.Position = new(Speed * (float)app.Time.Now, 0, 0);
            app.Step(1f / framesPerSecond);
        }
        var end = ball.Position.X;
        foreach (var corner in view.Quads.Vertices)
            end = MathF.Min(end, corner.Position.X);
        return ball.Position.X - end;
    }
}
