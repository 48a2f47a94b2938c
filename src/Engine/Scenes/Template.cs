namespace Engine;

/// <summary>A named builder for scene objects. It can create any number of copies.</summary>
public sealed record Template(string Name, Func<SceneObject> Builder)
{
    /// <summary>Builds a new object. If the object is visible, its components are created and shown during this call.</summary>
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
            made.DestroyImmediate(); // after an exception, a half-finished screen couldn't be closed and would block all clicks
            throw;
        }
        return made;
    }

    public T Create<T>(SceneObject? parent = null, bool active = true) where T : class
    {
        var made = Create(parent, active);
        return made.GetInChildren<T>() ?? throw new InvalidOperationException($"Template \"{Name}\" has no {typeof(T).Name}.");
    }
}

/// <summary>
/// Marks a static method that builds a template. The path can have placeholders, which are passed to the method as arguments:
/// <c>[Template("Character/Hitter/{batter}")] static SceneObject Build(string batter)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>Marks a static method that builds the root of a scene. Names can have placeholders, such as "Park/{park}".</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
