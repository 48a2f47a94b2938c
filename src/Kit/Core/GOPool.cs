using Engine;

/// <summary>
/// A pool of hidden copies of templates, so that frequent effects aren't created and destroyed during a match. Each template has
/// a cache, whose index is returned by <see cref="Fill"/>. The index -1 stands for no cache.
/// </summary>
public abstract class GOPool<T> : Component where T : Component
{
    const float WarmupSeconds = 0.5f;
    readonly List<Cache?> pool = [];

    /// <summary>A callback for each new copy of a template.</summary>
    /// <param name="isExtended">Whether the copy was created because the cache was empty.</param>
    public delegate void InitializeCopy(T copy, int cacheIndex, bool isExtended);

    sealed class Cache(Template template, InitializeCopy? onAwake)
    {
        public bool IsNeeded;
        public readonly Template Template = template;
        public readonly InitializeCopy? OnAwake = onAwake;

        public readonly Stack<T> Idle = new();
    }

    /// <summary>
    /// Creates copies of a template until its cache contains the given number. Also marks the cache as needed, so that
    /// <see cref="DestroyUnnecessaryObjects"/> keeps it. Returns the index of the cache, or -1 if a copy couldn't be created.
    /// </summary>
    public int Fill(Template template, int count, InitializeCopy? onAwake = null)
    {
        var index = FindCacheIndex(template);
        if (index < 0)
        {
            index = pool.Count;
            pool.Add(new Cache(template, onAwake));
        }
        var cache = pool[index]!;
        while (cache.Idle.Count < count)
        {
            if (Copy(cache, index, isExtended: false) is not { } copy)
                return -1;
            cache.Idle.Push(copy);
        }
        cache.IsNeeded = true;
        return index;
    }

    public int FindCacheIndex(Template template) => pool.FindIndex(cache => cache?.Template == template);

    /// <summary>Returns how many copies of a template can be taken from its cache before the pool must create new ones.</summary>
    public int GetMaxCache(Template template) => GetCachedList(FindCacheIndex(template)).Count;

    /// <summary>Returns the unused copies in a cache, in the order in which they will be used.</summary>
    public IReadOnlyCollection<T> GetCachedList(int cacheIndex) => CacheAt(cacheIndex) is { } cache ? cache.Idle : [];

    public string GetPrefabName(int cacheIndex) =>
        cacheIndex < 0 || cacheIndex >= pool.Count ? "Not cached" : pool[cacheIndex]?.Template.Name ?? "Not initialized";

    /// <summary>
    /// Takes a copy of a template from its cache, or creates a copy if the cache is empty. Returns null if this fails.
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

    /// <summary>Shows a copy of each template behind the loading screen, to load the pictures and shaders.</summary>
    public Coroutine StartWarmup(Action<T>? shown = null, Action<T>? hidden = null) => StartCoroutine(Warmup(shown, hidden));

    /// <summary>
    /// Marks all caches as not needed. Then call <see cref="Fill"/> for each template that the next match needs, and finally
    /// <see cref="DestroyUnnecessaryObjects"/>.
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
        pool[cacheIndex] = null; // leaves an empty slot, so that the other caches keep their indices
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
        var instance = cache.Template.Create(Owner);
        if (instance.Get<T>() is not { } copy)
        {
            Log.Error($"Could not find a component {typeof(T).Name}: {instance.Name}");
            instance.Destroy();
            return null;
        }
        cache.OnAwake?.Invoke(copy, index, isExtended);
        instance.Hide();
        return copy;
    }

    IEnumerator<Wait> Warmup(Action<T>? shown, Action<T>? hidden)
    {
        var activated = new List<(int Index, T Copy)>();
        for (var i = 0; i < pool.Count; i++)
        {
            if (pool[i] is null || Get(i) is not { } copy)
                continue;
            shown?.Invoke(copy);
            activated.Add((i, copy));
        }
        yield return Wait.Seconds(WarmupSeconds);
        foreach (var (index, copy) in activated)
        {
            hidden?.Invoke(copy);
            Return(index, copy);
        }
    }
}
