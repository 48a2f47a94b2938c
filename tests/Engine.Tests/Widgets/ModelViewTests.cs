using Engine;

public sealed class ModelViewTests : IDisposable
{
    readonly App app = new(new AppOptions());

    public void Dispose() => app.Dispose();

    [Fact]
    public void ModelAddedDuringFrame_IsDrawnInSameFrame()
    {
        const int layer = 7;
        var model = new SceneObject("Model");
        app.Scenes.ScreenRoot.Attach(new FrameCallback
        {
            Frame = () => app.Scenes.ScreenRoot.AddChild(new ModelView("View", layer, 0, 0, 100, 100)).Stage.AddChild(model),
        });
        app.Step(0.01f);
        Assert.Equal(layer, model.Layer); // the view's camera only draws this layer
    }

    [Fact]
    public void ModelViews_DoNotShowEachOthersModels()
    {
        var standing = Open();
        for (var i = 0; i < 200; i++)
        {
            var passing = Open();
            Assert.NotEqual(standing.Stage.Position, passing.Stage.Position);
            passing.Destroy();
            app.Step(0.01f);
        }

        ModelView Open() => app.Scenes.ScreenRoot.AddChild(new ModelView("View", layer: 7, 0, 0, 100, 100));
    }

    [Fact]
    public void SceneObjectInModelView_IsUpdatedOnlyOncePerFrame()
    {
        var (view, steps) = (new ModelView("View", layer: 7, 0, 0, 100, 100), 0);
        PutOn(view).Attach(new FrameCallback { Frame = () => steps++ });
        app.Scenes.ScreenRoot.AddChild(view);
        app.Step(0.01f);
        Assert.Equal(1, steps);
    }

    [Fact]
    public void ModelInAHiddenView_IsDestroyedWithTheView()
    {
        var view = new ModelView("View", layer: 7, 0, 0, 100, 100);
        view.Hide();
        app.Scenes.ScreenRoot.AddChild(view);
        var model = PutOn(view);
        view.Destroy();
        app.Step(0.01f);
        Assert.True(model.IsDestroyed);
    }

    SceneObject PutOn(ModelView view)
    {
        var model = app.Scenes.Enter(new SceneObject("Model"));
        model.SetParent(view.Stage);
        return model;
    }

    sealed class FrameCallback : Component
    {
        public required Action Frame { get; init; }

        protected override void OnFrame() => Frame();
    }
}
