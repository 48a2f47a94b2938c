using System.Numerics;
using Engine;

public sealed class TweenTests : IDisposable
{
    readonly App app = new(new AppOptions());

    public void Dispose() => app.Dispose();

    [Fact]
    public void ObjectShakenRepeatedly_ReturnsToItsOriginalPosition()
    {
        var sceneObject = app.Scenes.Enter(new SceneObject("Thing"));
        sceneObject.LocalPosition = new(3, 4, 0);
        for (var i = 0; i < 5; i++)
        {
            if (i == 3)
                app.Tweens.StopAllOf(sceneObject);
            sceneObject.Shake(new Vector3(8, 8, 0), 0.25f);
            app.Run(0.1f);
            Assert.NotEqual(new(3, 4, 0), sceneObject.LocalPosition);
        }
        sceneObject.ShakeScale(new Vector3(0.05f), 0.1f).AfterDelay(0.1f);
        app.Run(0.05f);
        Assert.Equal((new(3, 4, 0), Vector3.One), (sceneObject.LocalPosition, sceneObject.LocalScale));
        app.Run(0.1f);
        Assert.NotEqual(Vector3.One, sceneObject.LocalScale);
        app.Run(0.2f);
        Assert.Equal(Vector3.One, sceneObject.LocalScale);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    [InlineData(240)]
    public void ShakeAnimation_MovesEquallyOftenAtAnyFrameRate(int framesPerSecond)
    {
        var sceneObject = app.Scenes.Enter(new SceneObject("Thing"));
        sceneObject.Shake(new Vector3(8, 8, 0), 2);
        var (place, moves) = (sceneObject.LocalPosition, 0);
        for (var frame = 0; frame < framesPerSecond; frame++)
        {
            app.Step(1f / framesPerSecond);
            moves += sceneObject.LocalPosition == place ? 0 : 1;
            place = sceneObject.LocalPosition;
        }
        Assert.InRange(moves, 28, 31);
    }
}
