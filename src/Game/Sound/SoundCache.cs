using Engine;

/// <summary>Loaded clips. An index stays valid: what is dropped leaves its place empty.</summary>
sealed class SoundCache
{
    public const int None = -1;

    sealed class Entry(string path, SoundClip clip)
    {
        public readonly string Path = path;
        public readonly SoundClip Clip = clip;
        public bool IsNeeded = true;
    }

    readonly List<Entry?> entries = [];

    public SoundClip? this[int index] => index >= 0 && index < entries.Count ? entries[index]?.Clip : null;

    public int Find(string path) => entries.FindIndex(entry => entry?.Path == path);

    public int Add(string path, AssetStore assets)
    {
        var index = Find(path);
        if (index == None)
        {
            if (assets.FindSound(path) is not { } clip)
            {
                Log.Error($"Could not load {path}.");
                return None;
            }
            index = entries.Count;
            entries.Add(new Entry(path, clip));
        }
        entries[index]!.IsNeeded = true;
        return index;
    }

    public void MarkAllUnneeded()
    {
        foreach (var entry in entries)
        {
            if (entry is not null)
                entry.IsNeeded = false;
        }
    }

    public void DropUnneeded()
    {
        for (var i = 0; i < entries.Count; i++)
        {
            if (entries[i] is { IsNeeded: false })
                entries[i] = null;
        }
    }

    public void Clear() => entries.Clear();
}
