using Engine;

public sealed class SceneSingletonTests : IDisposable
{
    readonly App app = new(new AppOptions());
    readonly List<string> errors = [];

    public SceneSingletonTests() => app.Logged += (_, text) => errors.Add(text);

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2, "[SceneSingleton] duplicated: Manager")]
    public void SingletonAlreadyInScene_IsUsedInsteadOfNewOne(int placed, params string[] expected)
    {
        for (var i = 0; i < placed; i++)
            app.Scenes.Enter(new SceneObject($"Object{i}")).Add<Manager>();
        Assert.Equal("Object0", Manager.Instance.Owner.Name);
        Assert.Equal(1, Manager.Instance.InitializationCount);
        Assert.Equal(expected, errors);
    }

    [Fact]
    public void SingletonCreatedOnDemand_SurvivesSceneChange()
    {
        app.Scenes.SceneBuilders.Add("Next", () => new SceneObject("Next"));
        var manager = Manager.Instance;
        app.Scenes.Load("Next");
        Assert.Same(manager, Manager.Instance);
        Assert.Equal((nameof(Manager), 1), (manager.Owner.Name, manager.InitializationCount));
    }

    sealed class Manager : SceneSingleton<Manager>
    {
        public int InitializationCount { get; private set; }

        protected override void Initialize() => InitializationCount++;
    }
}
