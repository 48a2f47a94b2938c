using Engine;

/// <summary>Tests when scene objects are created, shown, hidden and destroyed, and the order of their callbacks.</summary>
public sealed class SceneObjectLifecycleTests : IDisposable
{
    readonly App app = new(new AppOptions());
    readonly List<string> calls = [];

    public void Dispose() => app.Dispose();

    [Fact]
    public void ComponentCallbacks_RunInLifecycleOrder()
    {
        var template = new Template("Popup", () =>
        {
            var root = new SceneObject("Popup");
            root.Attach(new CallbackRecorder(calls, "root"));
            root.AddChild(new SceneObject("Row")).Attach(new CallbackRecorder(calls, "row"));
            return root;
        });

        var popup = template.Create();
        calls.Add("setting");
        app.Step(0.01f);
        popup.Destroy();
        Assert.False(popup.IsDestroyed);
        app.Step(0.01f);

        Assert.Equal(
            [
                "root created", "row created", "root shown", "row shown", "setting", "root started", "root frame", "row started",
                "row frame", "root frame", "row frame", "root hidden", "row hidden", "root destroyed", "row destroyed",
            ],
            calls);
        Assert.False(popup.Alive());
    }

    [Fact]
    public void TemplateAttribute_RegistersMethodThatCreatesSceneObject()
    {
        app.Scenes.AddBuilders(typeof(TemplateComponent).Assembly);
        Assert.NotNull(app.Scenes.GetTemplate("Sign").Create().Get<TemplateComponent>());
    }

    [Fact]
    public void FindInChildren_AlsoFindsTheObjectItself()
    {
        var stand = new SceneObject("Stand");
        var row = stand.AddChild(new SceneObject("Row"));
        row.AddChild(new SceneObject("Seat")).Hide();
        stand.AddChild(new SceneObject("Seat"));
        Assert.Same(stand, stand.FindInChildren("Stand"));
        Assert.Same(row.Children[0], stand.FindInChildren("Seat"));
        Assert.Null(stand.FindInChildren("seat"));
    }

    sealed class TemplateComponent : Component
    {
        [Template("Sign")]
        static SceneObject Build()
        {
            var sign = new SceneObject("Sign");
            sign.Attach(new TemplateComponent());
            return sign;
        }
    }

    [Fact]
    public void ObjectCreatedHidden_RunsItsCallbacksWhenFirstShown()
    {
        var hidden = new Template("Hidden", () =>
        {
            var root = new SceneObject("Hidden");
            root.Attach(new CallbackRecorder(calls, "it"));
            return root;
        }).Create(active: false);
        app.Step(0.01f);
        Assert.Empty(calls);

        hidden.Show();

        Assert.Equal(["it created", "it shown"], calls);
    }

    [Fact]
    public void Coroutine_StopsWhenOwnerIsHidden()
    {
        var owner = app.Scenes.Enter(new SceneObject("Owner"));
        var recorder = owner.Attach(new CallbackRecorder(calls, "it"));
        calls.Clear();
        recorder.StartCoroutine(Twice());
        Assert.Equal(["first"], calls);

        owner.Hide();
        owner.Show();
        app.Run(1);

        Assert.DoesNotContain("second", calls);

        IEnumerator<Wait> Twice()
        {
            calls.Add("first");
            yield return Wait.Seconds(0.1f);
            calls.Add("second");
        }
    }

    [Fact]
    public void PhysicsCoroutines_ResumeInStartOrder()
    {
        var recorder = app.Scenes.Enter(new SceneObject("Owner")).Attach(new CallbackRecorder([], "it"));
        recorder.StartCoroutine(Steps("pitch"));
        recorder.StartCoroutine(Steps("swing"));

        app.Run(0.041f, frame: 0.041f);

        Assert.Equal(["pitch", "swing", "pitch", "swing"], calls);

        IEnumerator<Wait> Steps(string name)
        {
            while (true)
            {
                yield return Wait.PhysicsStep;
                calls.Add(name);
            }
        }
    }

    /// <summary>The first frame of a new screen must not be drawn without its layout.</summary>
    [Fact]
    public void ObjectCreatedByCoroutine_IsLaidOutInSameFrame()
    {
        app.Scenes.Enter(new SceneObject("Owner")).Attach(new CallbackRecorder([], "it"))
            .After(0.01f, () => app.Scenes.Enter(new SceneObject("Screen")).Attach(new TemplateLayout(calls)));

        while (calls.Count == 0 && app.Scenes.Find("Screen") is null)
            app.Step(0.01f);

        Assert.Equal(["laid out"], calls);
    }

    [Fact]
    public void TimeScaleZero_PausesTimersButNotFrameCallbacks()
    {
        app.Time.Scale = 0;
        var owner = app.Scenes.Enter(new SceneObject("Owner"));
        var recorder = owner.Attach(new CallbackRecorder(calls, "it"));
        recorder.After(0.1f, () => calls.Add("waited"));
        calls.Clear();

        app.Run(0.5f);

        Assert.Contains("it frame", calls);
        Assert.DoesNotContain("waited", calls);
    }

    /// <summary>While a page is being hidden, one of its parts may still show another part, such as the footer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ObjectShownWhileItsPageIsBeingHidden_IsHiddenToo(bool isDestroyed)
    {
        var page = new SceneObject("Page");
        var foot = page.AddChild(new SceneObject("Foot"));
        foot.Attach(new CallbackRecorder(calls, "foot"));
        page.AddChild(new SceneObject("Tab")).Attach(new HideCallback(foot.Show));
        app.Scenes.Enter(page);
        foot.Hide();
        calls.Clear();

        if (isDestroyed)
            page.DestroyImmediate();
        else
            page.Hide();
        Assert.Equal(["foot shown", "foot hidden"], calls.Take(2));
    }

    [Fact]
    public void GetInParents_ReturnsNearestComponent()
    {
        var page = new Panel("Page");
        var list = page.AddChild(new Panel("List"));
        var row = list.AddChild(new SceneObject("Row")).AddChild(new Panel("Face"));
        Assert.Same(row, row.GetInParents<Panel>());
        Assert.Same(list, row.Parent!.GetInParents<Panel>());
    }

    sealed class HideCallback(Action left) : Component
    {
        protected override void OnHidden() => left();
    }

    sealed class TemplateLayout(List<string> calls) : Component
    {
        protected override void OnLateFrame() => calls.Add("laid out");
    }

    sealed class CallbackRecorder(List<string> calls, string name) : Component
    {
        protected override void OnCreated() => calls.Add($"{name} created");
        protected override void OnShown() => calls.Add($"{name} shown");
        protected override void OnStarted() => calls.Add($"{name} started");
        protected override void OnFrame() => calls.Add($"{name} frame");
        protected override void OnHidden() => calls.Add($"{name} hidden");
        protected override void OnDestroyed() => calls.Add($"{name} destroyed");
    }
}
