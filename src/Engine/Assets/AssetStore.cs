namespace Engine;

/// <summary>
/// Pictures, sprites, models and sounds by the path that code names, without extension and without regard to case.
/// What is missing gives none, never an exception; widgets then show a placeholder.
/// </summary>
/// <param name="prepare">Called with each picture that is asked for, to make it ready for drawing.</param>
public sealed class AssetStore(IAssetSource source, Action<Picture> prepare)
{
    readonly Dictionary<string, Picture?> pictures = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Model?> models = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, SoundClip?> sounds = new(StringComparer.OrdinalIgnoreCase);
    readonly Lock gate = new();
    Dictionary<string, SpriteImage>? sprites;

    /// <summary>A file that was asked for before <see cref="ForgetAll"/> isn't remembered after it.</summary>
    int edition;

    public IAssetSource Source => source;

    public byte[]? FindBytes(string pathWithExtension) => source.Read(pathWithExtension);

    /// <summary>A picture such as "Texture/CardThumnail/Thu_Pippa_L". Safe from any thread.</summary>
    public Picture? FindPicture(string path) => Prepared(DescribePicture(path));

    /// <summary>A model such as "Model/Batter/H_Pippa". Safe from any thread.</summary>
    public Model? FindModel(string path) => Find(models, path, static (store, path) =>
        store.Source.Read(path + ".model") is { } bytes
            ? ModelFile.Read(path, bytes, other => store.FindModel(other)?.Clips ?? [])
            : null);

    /// <summary>A sound such as "Sound/FX/UI/Click". Safe from any thread.</summary>
    public SoundClip? FindSound(string path) => Find(sounds, path, static (store, path) =>
        store.Source.Read(path + ".ogg") is { } bytes ? new SoundClip(path, bytes, OggFile.Seconds(bytes)) : null);

    /// <summary>A sprite of an atlas by its name alone.</summary>
    public SpriteImage? FindSprite(string name)
    {
        sprites ??= AtlasFile.ReadAll(this);
        var sprite = sprites.GetValueOrDefault(name);
        Prepared(sprite?.Picture);
        return sprite;
    }

    /// <summary>Gets the pictures of all sprites ready, before the first of them is drawn.</summary>
    public void PrepareSprites()
    {
        sprites ??= AtlasFile.ReadAll(this);
        foreach (var sprite in sprites.Values)
            prepare(sprite.Picture);
    }

    /// <summary>Forgets what was loaded, so that the renderer's copies can go with the scene that needed them.</summary>
    public void Forget(Predicate<string> path)
    {
        lock (gate)
        {
            foreach (var name in models.Keys.Where(name => path(name)).ToArray())
                models.Remove(name);
            foreach (var name in sounds.Keys.Where(name => path(name)).ToArray())
                sounds.Remove(name);
        }
    }

    /// <summary>Other files have come: whatever is asked for from now on is read again, including what was missing.</summary>
    public void ForgetAll()
    {
        lock (gate)
        {
            pictures.Clear();
            models.Clear();
            sounds.Clear();
            sprites = null;
            edition++;
        }
    }

    /// <summary>A picture that is not going to be drawn yet.</summary>
    internal Picture? DescribePicture(string path) => Find(pictures, path, static (store, path) =>
        store.DescribePicture(path, ".qoi") ?? store.DescribePicture(path, ".png"));

    Picture? DescribePicture(string path, string ending)
    {
        Span<byte> start = stackalloc byte[PictureFile.StartLength];
        var file = path + ending;
        return source.ReadStart(file, start) is > 0 and var length
            ? PictureFile.Describe(path, start[..length], () => source.Read(file))
            : null;
    }

    Picture? Prepared(Picture? picture)
    {
        if (picture is not null)
            prepare(picture);
        return picture;
    }

    T? Find<T>(Dictionary<string, T?> known, string path, Func<AssetStore, string, T?> load) where T : class
    {
        if (path.Length == 0)
            return null;
        int asked;
        lock (gate)
        {
            if (known.TryGetValue(path, out var found))
                return found;
            asked = edition;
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
            if (known.TryGetValue(path, out var first) && first is not null)
                return first; // another thread was quicker
            return asked == edition ? known[path] = loaded : loaded;
        }
    }
}
