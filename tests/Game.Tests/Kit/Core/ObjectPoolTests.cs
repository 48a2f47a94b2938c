using Engine;

public sealed class ObjectPoolTests : IDisposable
{
    readonly App app = new(new AppOptions());
    readonly List<string> errors = [];
    readonly Pool pool;

    public ObjectPoolTests()
    {
        app.Logged += (_, text) => errors.Add(text);
        pool = app.Scenes.Enter(new SceneObject("Pool")).Add<Pool>();
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void RefillingPool_CreatesOnlyMissingObjects()
    {
        var spark = Of("Spark");
        Assert.Equal(0, pool.Fill(spark, 3));
        Assert.Equal(0, pool.Fill(spark, 5));
        Assert.Equal(5, pool.GetMaxCache(spark));
        Assert.Equal(0, pool.GetMaxCache(Of("Smoke")));
    }

    [Fact]
    public void LastReturnedObject_IsReusedFirst()
    {
        var made = new List<bool>();
        var index = pool.Fill(Of("Spark"), 1, (_, _, isExtended) => made.Add(isExtended));
        var (a, b) = (pool.Get(index)!, pool.Get(index)!);
        Assert.Equal([false, true], made);
        Assert.Empty(pool.GetCachedList(index));

        pool.Return(index, a);
        pool.Return(index, b);

        Assert.Equal([b, a], pool.GetCachedList(index));
        Assert.Same(b, pool.Get(index));
        Assert.Same(a, pool.Get(index));
    }

    [Fact]
    public void PoolCleanup_RemovesObjectsNotNeededInNextMatch()
    {
        var (spark, smoke) = (Of("Spark"), Of("Smoke"));
        pool.Fill(spark, 1);
        pool.Fill(smoke, 1);
        pool.PrepareDestroyObjects();
        Assert.Equal(1, pool.Fill(smoke, 1));
        pool.DestroyUnnecessaryObjects();
        Assert.Equal(["Not initialized", "Smoke", "Not cached"], Enumerable.Range(0, 3).Select(pool.GetPrefabName));
    }

    [Fact]
    public void MissingOrBrokenPrefab_ReturnsNullAndLogs()
    {
        Assert.Null(pool.Get(-1));
        Assert.Null(pool.Get(4, wantedFor: "Spark"));
        Assert.Equal(-1, pool.Fill(new Template("Stone", () => new SceneObject("Stone")), 1));
        var broken = pool.Fill(new Template("Broken", () => throw new InvalidDataException("It is damaged.")), 0);
        Assert.Null(pool.Get(broken));

        Assert.Equal(
            [
                "[GOPool] Wrong cache index used", "Pool Size[0], CacheIndex[4], ObjectName[Spark]",
                "Could not find a component Effect: Stone",
            ],
            errors.SkipLast(1));
        Assert.Contains("It is damaged.", errors[^1]);
    }

    static Template Of(string name) => new(name, () =>
    {
        var sceneObject = new SceneObject(name);
        sceneObject.Add<Effect>();
        return sceneObject;
    });

    sealed class Effect : Component;

    sealed class Pool : GOPool<Effect>;
}
