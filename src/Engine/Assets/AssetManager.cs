namespace Engine;

/// <summary>
/// Loads and caches pictures, sprites, models and sounds. Their paths have no extension and ignore case. If a file is missing or
/// damaged, null is returned, and widgets show a placeholder.
/// </summary>
/// <param name="prepare">Called with each requested picture, to prepare it for drawing.</param>
public sealed class AssetManager(IAssetSource source, Action<Picture> prepare)
{
    readonly Dictionary<string, Picture?> pictures = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Model?> models = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, SoundClip?> sounds = new(StringComparer.OrdinalIgnoreCase);
    readonly Lock gate = new();
    Dictionary<string, SpriteImage>? sprites;

    /// <summary>Increased when the cache is cleared, so that files that are still being loaded aren't added to it.</summary>
    int cacheVersion;

    public IAssetSource Source => source;

    public byte[]? FindBytes(string pathWithExtension) => source.Read(pathWithExtension);

    /// <summary>Returns a picture, such as "Texture/CardThumnail/Thu_H_Pippa_L". Can be called on any thread.</summary>
    public Picture? FindPicture(string path) => Prepared(DescribePicture(path));

    /// <summary>Returns a model, such as "Model/Batter/H_Pippa". Can be called on any thread.</summary>
    public Model? FindModel(string path) => Find(models, path, static (store, path) =>
        store.Source.Read(path + ".model") is { } bytes
            ? ModelFile.Read(path, bytes, other => store.FindModel(other)?.Clips ?? [])
            : null);

    /// <summary>Returns a sound, such as "Sound/FX/UI_Common_ButtonAll". Can be called on any thread.</summary>
    public SoundClip? FindSound(string path) => Find(sounds, path, static (store, path) =>
        store.Source.Read(path + ".ogg") is { } bytes ? new SoundClip(path, bytes, OggFile.Seconds(bytes)) : null);

    public SpriteImage? FindSprite(string name)
    {
        sprites ??= TextureAtlasReader.ReadAll(this);
        var sprite = sprites.GetValueOrDefault(name);
        Prepared(sprite?.Picture);
        return sprite;
    }

    /// <summary>Prepares the pictures of all sprites, so that none is delayed when it is first drawn.</summary>
    public void PrepareSprites()
    {
        sprites ??= TextureAtlasReader.ReadAll(this);
        foreach (var sprite in sprites.Values)
            prepare(sprite.Picture);
    }

    /// <summary>Removes models and sounds with matching paths from the cache.</summary>
    public void RemoveFromCache(Predicate<string> path)
    {
        lock (gate)
        {
            foreach (var name in models.Keys.Where(name => path(name)).ToArray())
                models.Remove(name);
            foreach (var name in sounds.Keys.Where(name => path(name)).ToArray())
                sounds.Remove(name);
        }
    }

    /// <summary>Clears the cache after content files have changed. Missing files are looked up again.</summary>
    public void ClearCache()
    {
        lock (gate)
        {
            pictures.Clear();
            models.Clear();
            sounds.Clear();
            sprites = null;
            cacheVersion++;
        }
    }

    /// <summary>Returns a picture without preparing it for drawing.</summary>
    internal Picture? DescribePicture(string path) => Find(pictures, path, static (store, path) =>
        store.DescribePicture(path, ".qoi") ?? store.DescribePicture(path, ".png"));

    Picture? DescribePicture(string path, string ending)
    {
        Span<byte> start = stackalloc byte[PictureHeaderReader.StartLength];
        var file = path + ending;
        return source.ReadStart(file, start) is > 0 and var length
            ? PictureHeaderReader.Describe(path, start[..length], () => source.Read(file))
            : null;
    }

    Picture? Prepared(Picture? picture)
    {
        if (picture is not null)
            prepare(picture);
        return picture;
    }

    T? Find<T>(Dictionary<string, T?> cache, string path, Func<AssetManager, string, T?> load) where T : class
    {
        if (path.Length == 0)
            return null;
        int requestedVersion;
        lock (gate)
        {
            if (cache.TryGetValue(path, out var found))
                return found;
            requestedVersion = cacheVersion;
        }

        T? loaded = null;
        try
        {
            loaded = load(this, path);
        }
        catch (InvalidDataException e)
        {
            Log.Warn($"{path} is damaged: {e.Message}");
        }
        lock (gate)
        {
            if (cache.TryGetValue(path, out var first) && first is not null)
                return first; // another thread has already loaded the same file
            return requestedVersion == cacheVersion ? cache[path] = loaded : loaded;
        }
    }
}
