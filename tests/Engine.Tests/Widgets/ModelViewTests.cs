using Engine;

public sealed class ModelViewTests : IDisposable
{
    readonly App app = new(new Surroundings());

    public void Dispose() => app.Dispose();

    [Fact]
    public void WhatComesAmidAFrameIsInItsPicture()
    {
        const int layer = 7;
        var model = new SceneObject("Model");
        app.Scenes.ScreenRoot.Attach(new Amid
        {
            Frame = () => app.Scenes.ScreenRoot.AddChild(new ModelView("View", layer, 0, 0, 100, 100)).Stage.AddChild(model),
        });
        app.Step(0.01f);
        Assert.Equal(layer, model.Layer); // the only one that the view's camera sees
    }

    [Fact]
    public void NobodyStepsOntoAStageThatStands()
    {
        var standing = Open();
        for (var i = 0; i < 200; i++)
        {
            var passing = Open();
            Assert.NotEqual(standing.Stage.Position, passing.Stage.Position); // each camera would show both
            passing.Destroy();
            app.Step(0.01f);
        }

        ModelView Open() => app.Scenes.ScreenRoot.AddChild(new ModelView("View", layer: 7, 0, 0, 100, 100));
    }

    sealed class Amid : Component
    {
        public required Action Frame { get; init; }

        protected override void OnFrame() => Frame();
    }
}
