using Engine;

public sealed class AnimatorTests : IDisposable
{
    readonly App app = new(new AppOptions());

    public void Dispose() => app.Dispose();

    [Fact]
    public void AnimationStartedNearEnd_FiresEndEvent()
    {
        var (animator, recorder) = Make();

        animator.Play("Open", 0.99f);
        app.Run(0.5f);

        Assert.Equal(["OpenEnd"], recorder.Calls);
        Assert.Equal("Open", animator.Current?.Name);
        Assert.True(animator.Time >= animator.Current!.Length);
    }

    [Fact]
    public void LoopingAnimation_FiresAllEventsEvenInLongFrames()
    {
        var (animator, recorder) = Make();
        animator.Play("Walk");

        app.Run(0.2f, frame: 0.2f);
        app.Run(1.0f, frame: 0.2f);

        Assert.Equal(["Step", "Step", "Step"], recorder.Calls);
    }

    [Fact]
    public void LoopingAnimation_FiresAllEventsEvenAfterWeeks()
    {
        var (animator, recorder) = Make();
        animator.Play("Walk");
        animator.Speed = 7e6f;
        app.Run(0.25f, frame: 0.25f);
        animator.Speed = 1;
        recorder.Calls.Clear();

        app.Run(4);

        Assert.Equal(10, recorder.Calls.Count);
    }

    [Fact]
    public void AnimationStartEvent_FiresOnlyOnceIfTimeIsPaused()
    {
        var (animator, recorder) = Make();
        app.Time.Scale = 0;

        animator.Play("Wave");
        app.Run(0.1f);
        app.Time.Scale = 1;
        app.Run(0.1f);

        Assert.Equal(["WaveBegin"], recorder.Calls);
    }

    [Theory]
    [InlineData("Walk", 0.4f)]
    [InlineData("Base Layer.Open", 1)]
    [InlineData("Fly", 0)]
    public void AnimationLength_IsAvailableBeforePlaying(string state, float seconds) =>
        Assert.Equal(seconds, Make().Animator.GetClipLength(state));

    (Animator Animator, ClipEventRecorder Witness) Make()
    {
        var sceneObject = app.Scenes.Enter(new SceneObject("Thing"));
        var recorder = sceneObject.Add<ClipEventRecorder>();
        var animator = sceneObject.Attach(new Animator
        {
            Controller = new AnimatorController("Things",
                new AnimationState("Idle", 1, loops: true),
                new AnimationState("Open", 1, false, new AnimationEvent(1, "OpenEnd")),
                new AnimationState("Wave", 1, false, new AnimationEvent(0, "WaveBegin")),
                new AnimationState("Walk", 0.4f, true, new AnimationEvent(0.1f, "Step"))),
        });
        return (animator, recorder);
    }

    sealed class ClipEventRecorder : Component, IAnimationEventHandler
    {
        public List<string> Calls { get; } = [];
        public void OnClipEvent(AnimationEvent clipEvent) => Calls.Add(clipEvent.Call);
    }
}
