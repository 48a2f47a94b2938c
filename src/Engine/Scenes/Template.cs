namespace Engine;

/// <summary>A thing that can be made any number of times: a name and the builder that makes it.</summary>
public sealed record Template(string Name, Func<SceneObject> Builder)
{
    /// <summary>
    /// Makes a copy. Its creation callbacks run inside this call, unless it is created hidden or below a sleeping parent.
    /// </summary>
    public SceneObject Create(SceneObject? parent = null, bool active = true)
    {
        var made = Builder();
        made.Template = this;
        if (!active)
            made.SetActive(false);
        try
        {
            if (parent is null)
                App.Current.Scenes.Enter(made);
            else
                made.SetParent(parent, keepWorldPlace: false);
        }
        catch
        {
            made.DestroyImmediate(); // nobody could close half a screen, and it would take all clicks
            throw;
        }
        return made;
    }

    public T Create<T>(SceneObject? parent = null, bool active = true) where T : class
    {
        var made = Create(parent, active);
        return made.GetBelow<T>() ?? throw new InvalidOperationException($"Template \"{Name}\" holds no {typeof(T).Name}.");
    }
}

/// <summary>
/// Marks a static method that builds a template. The path may have gaps, which the method takes as arguments:
/// <c>[Template("Character/Hitter/{batter}")] static SceneObject Build(string batter)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>
/// Marks a static method that builds the root object of a scene. The name may have gaps, like templates' paths.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
