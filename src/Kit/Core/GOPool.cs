using Engine;

/// <summary>
/// Keeps hidden copies of templates ready, so that effects that come often are neither made nor thrown away in play.
/// Caches are addressed by the index that <see cref="Fill"/> gives; -1 is none.
/// </summary>
public abstract class GOPool<T> : Component where T : Component
{
    const float WarmupSeconds = 0.5f;
    readonly List<Cache?> pool = [];

    /// <summary>
    /// Called for each new copy, with the copy, its cache, and whether it was made because the cache was empty.
    /// </summary>
    public delegate void WakeUp(T copy, int cacheIndex, bool isExtended);

    sealed class Cache(Template template, WakeUp? onAwake)
    {
        public bool IsNeeded;
        public readonly Template Template = template;
        public readonly WakeUp? OnAwake = onAwake;

        /// <summary>Idle copies; the last one is handed out next.</summary>
        public readonly Stack<T> Idle = new();
    }

    /// <summary>Makes sure that a template has this many idle copies, and marks its cache as needed.</summary>
    /// <returns>The cache's index, or -1 when a copy failed: the cache is then not needed.</returns>
    public int Fill(Template template, int count, WakeUp? onAwake = null)
    {
        var index = FindCacheIndex(template);
        if (index < 0)
        {
            index = pool.Count;
            pool.Add(new Cache(template, onAwake));
        }
        var wanted = pool[index]!;
        while (wanted.Idle.Count < count)
        {
            if (Copy(wanted, index, isExtended: false) is not { } copy)
                return -1;
            wanted.Idle.Push(copy);
        }
        wanted.IsNeeded = true;
        return index;
    }

    public int FindCacheIndex(Template template) => pool.FindIndex(cache => cache?.Template == template);

    /// <summary>How many copies of a template can be had without making one.</summary>
    public int GetMaxCache(Template template) => GetCachedList(FindCacheIndex(template)).Count;

    /// <summary>The idle copies of a cache, the next one to be handed out first.</summary>
    public IReadOnlyCollection<T> GetCachedList(int cacheIndex) => CacheAt(cacheIndex) is { } cache ? cache.Idle : [];

    /// <summary>What a cache holds copies of, for reports.</summary>
    public string GetPrefabName(int cacheIndex) =>
        cacheIndex < 0 || cacheIndex >= pool.Count ? "Not cached" : pool[cacheIndex]?.Template.Name ?? "Not initialized";

    /// <summary>
    /// Hands out a copy, the one returned last first; none when the index names no cache. A copy that fails is reported, and play
    /// goes on without it.
    /// </summary>
    public T? Get(int cacheIndex, bool activate = true, string wantedFor = "")
    {
        if (CacheAt(cacheIndex) is not { } cache)
        {
            Log.Error(cacheIndex < 0
                ? "[GOPool] Wrong cache index used"
                : $"Pool Size[{pool.Count}], CacheIndex[{cacheIndex}], ObjectName[{wantedFor}]");
            return null;
        }
        T? copy = null;
        try
        {
            copy = cache.Idle.TryPop(out var idle) ? idle : Copy(cache, cacheIndex, isExtended: true);
            if (activate)
                copy?.Owner.Show();
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
        return copy;
    }

    public T? Get(Template template, bool activate = true) => Get(FindCacheIndex(template), activate, template.Name);

    public void Return(int cacheIndex, T copy)
    {
        if (!copy.Alive())
            return;
        copy.Owner.Hide();
        copy.Owner.SetParent(Owner);
        CacheAt(cacheIndex)?.Idle.Push(copy);
    }

    /// <summary>
    /// Shows one copy of everything for half a second behind the loading cover, so that pictures and shaders
    /// are ready when play needs them.
    /// </summary>
    public Routine StartWarmup(Action<T>? shown = null, Action<T>? hidden = null) => StartRoutine(Warmup(shown, hidden));

    /// <summary>
    /// Before filling for a new match: what is not filled again will be thrown away. Nothing in the game needs it yet.
    /// </summary>
    public void PrepareDestroyObjects()
    {
        foreach (var cache in pool)
        {
            if (cache is not null)
                cache.IsNeeded = false;
        }
    }

    public void DestroyUnnecessaryObjects()
    {
        for (var i = 0; i < pool.Count; i++)
        {
            if (pool[i] is { IsNeeded: false })
                DestroyCache(i);
        }
    }

    public void DestroyCache(int cacheIndex)
    {
        if (CacheAt(cacheIndex) is not { } cache)
            return;
        foreach (var copy in cache.Idle)
            copy.Owner.Destroy();
        pool[cacheIndex] = null; // the others keep their indices
    }

    public void Clear()
    {
        for (var i = 0; i < pool.Count; i++)
            DestroyCache(i);
        pool.Clear();
    }

    Cache? CacheAt(int index) => index >= 0 && index < pool.Count ? pool[index] : null;

    T? Copy(Cache cache, int index, bool isExtended)
    {
        var made = cache.Template.Create(Owner);
        if (made.Get<T>() is not { } copy)
        {
            Log.Error($"Could not find a component {typeof(T).Name}: {made.Name}");
            made.Destroy();
            return null;
        }
        cache.OnAwake?.Invoke(copy, index, isExtended);
        made.Hide();
        return copy;
    }

    IEnumerator<Wait> Warmup(Action<T>? shown, Action<T>? hidden)
    {
        var taken = new List<(int Index, T Copy)>();
        for (var i = 0; i < pool.Count; i++)
        {
            if (pool[i] is null || Get(i) is not { } copy)
                continue;
            shown?.Invoke(copy);
            taken.Add((i, copy));
        }
        yield return Wait.Seconds(WarmupSeconds);
        foreach (var (index, copy) in taken)
        {
            hidden?.Invoke(copy);
            Return(index, copy);
        }
    }
}
