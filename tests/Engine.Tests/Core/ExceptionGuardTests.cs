using Engine;

public sealed class ExceptionGuardTests : IDisposable
{
    readonly App app = new(new AppOptions());
    readonly List<string> log = [];

    public ExceptionGuardTests() => app.Logged += (_, text) => log.Add(text);

    public void Dispose() => app.Dispose();

    [Fact]
    public void Exceptions_AreLoggedAndGameContinues()
    {
        var sceneObject = app.Scenes.Enter(new SceneObject("Thing"));
        sceneObject.Attach(new Trigger { Entered = (_, _) => Fail("contact") });
        var mover = app.Scenes.Enter(new SceneObject("Mover") { LocalPosition = new(9, 0, 0) });
        mover.Attach(new TriggerActivator());
        sceneObject.Attach(new Listener(() => Fail("clip")));
        sceneObject.Attach(new Animator
        {
            Controller = new("Any", new AnimationState("Any", 1, events: new AnimationEvent(0, "Any"))),
        });
        sceneObject.Animate(0, static _ => { }).OnDone(() => Fail("tween"));
        sceneObject.Get<Animator>()!.StartCoroutine(WaitFor(() => Fail("routine")));
        app.Post(() => Fail("post"));
        var button = app.Scenes.ScreenRoot.AddChild(new Panel("Page"))
            .AddChild(new Button("Button", 0, 0, 100, 50) { Clicked = () => Fail("click") });
        app.Step(0.02f);
        mover.LocalPosition = default;
        Click();
        Assert.All(["contact", "clip", "tween", "routine", "post", "click"], name => Assert.Single(log, IsOf(name)));

        button.Clicked = () => log.Add("works");
        app.Run(1);
        Click();
        Assert.Equal("works", log[^1]);

        static Predicate<string> IsOf(string name) => text => text.Contains($"broken {name}", StringComparison.Ordinal);
    }

    /// <summary>A half-created window would stay on the screen and block all clicks.</summary>
    [Fact]
    public void ObjectThatThrows_IsRemovedFromScene()
    {
        var broken = new Template("Broken", static () =>
        {
            var window = new SceneObject("Window");
            window.Attach(new LifecycleCallbacks { Created = () => Fail("beginning") });
            return window;
        });
        Assert.Throws<InvalidOperationException>(() => broken.Create());
        Assert.Null(app.Scenes.Find("Window", includeHidden: true));

        var window = app.Scenes.Enter(new SceneObject("Window"));
        window.Attach(new LifecycleCallbacks { Removed = () => Fail("end") });
        var button = window.AddChild(new SceneObject("Button"))
            .Attach(new LifecycleCallbacks { Removed = () => log.Add("went") });
        window.Destroy();
        app.Step(0.02f);
        Assert.Null(app.Scenes.Find("Window", includeHidden: true));
        Assert.False(button.Alive());
        Assert.Equal(2, log.Count(static text => text == "went"));
    }

    /// <summary>If the game continued, the player would wait forever for the result of the failed coroutine.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ErrorInCriticalCoroutine_EndsGame(bool atOnce)
    {
        var component = app.Scenes.Enter(new SceneObject("Thing")).Attach(new LifecycleCallbacks());
        app.Post(() => component.StartCoroutine(atOnce ? FailAtOnce() : WaitFor(() => Fail("way")), isCritical: true));
        var error = Assert.Throws<InvalidOperationException>(() => app.Run(0.1f));
        Assert.Equal("A broken way.", error.InnerException?.Message);

        static IEnumerator<Wait> FailAtOnce()
        {
            Fail("way");
            yield break;
        }
    }

    static bool Fail(string name) => throw new InvalidOperationException($"A broken {name}.");

    static IEnumerator<Wait> WaitFor(Func<bool> condition)
    {
        yield return Wait.Until(condition);
    }

    void Click()
    {
        app.Input.Report(1, TouchPhase.Began, default);
        app.Input.Report(1, TouchPhase.Ended, default);
        app.Run(0.1f);
    }

    sealed class LifecycleCallbacks : Component
    {
        public Action? Created { get; init; }
        public Action? Removed { get; init; }

        protected override void OnCreated() => Created?.Invoke();
        protected override void OnHidden() => Removed?.Invoke();
        protected override void OnDestroyed() => Removed?.Invoke();
    }

    sealed class Listener(Action callback) : Component, IAnimationEventHandler
    {
        public void OnClipEvent(AnimationEvent clipEvent) => callback();
    }
}
