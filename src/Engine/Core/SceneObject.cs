using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// A node of the scene tree, with a name, a position, components and children. Its components get no callbacks until it is added
/// to the running scene by <see cref="Template.Create"/>, <see cref="SetParent"/> or <see cref="SceneRunner.Enter"/>.
/// </summary>
public partial class SceneObject(string name)
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true;

    /// <summary>The object's name. Some names are read as data, such as the slot number in the name of a reward box.</summary>
    public string Name { get; set; } = name;

    public SceneObject? Parent { get; private set; }
    public ReadOnlyListView<SceneObject> Children => new(children);
    public ReadOnlyListView<Component> Components => new(components);
    public int Layer { get; set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the object is part of the running scene. Only then do its components get callbacks.</summary>
    public bool IsInScene { get; private set; }

    /// <summary>Whether the object is kept when a new scene is loaded. Only used for root objects.</summary>
    public bool SurvivesSceneChange { get; set; }

    public bool IsActiveSelf => activeSelf;
    public bool IsActiveInTree => activeSelf && (Parent?.IsActiveInTree ?? true);

    /// <summary>Returns whether this object is the root of the given tree or one of its descendants.</summary>
    public bool IsInside(SceneObject tree) => this == tree || Parent?.IsInside(tree) == true;

    public Template? Template { get; internal set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed)
            return;
        var wasShown = IsInScene && IsActiveInTree;
        if (wasShown)
            HideTree();
        activeSelf = active;
        if (wasShown)
            HideRemaining();
        else if (IsInScene && IsActiveInTree)
            ShowTree();
    }

    public void Show() => SetActive(true);
    public void Hide() => SetActive(false);

    public T Attach<T>(T component) where T : Component
    {
        component.JoinOwner(this);
        components.Add(component);
        if (!IsInScene)
            return component;
        App.Current.Scenes.Register(component);
        if (!IsActiveInTree)
            return component;
        component.RunCreated();
        component.RunShown();
        return component;
    }

    public T Add<T>() where T : Component, new() => Attach(new T());

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }

        return this as T;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Returns the first component or object of a type in this tree, or null. Searches depth first.</summary>
    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetInChildren<T>() is { } found)
                return found;
        }

        return null;
    }

    public IEnumerable<T> GetAllInChildren<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                yield return found;
        }

        if (this is T self)
            yield return self;
        foreach (var child in children)
        {
            foreach (var found in child.GetAllInChildren<T>())
                yield return found;
        }
    }

    /// <summary>Returns the first component or object of a type on the way from this object to the root, or null.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>Returns a child by its name, or a descendant by a path such as "Body/Hand". Null if there is none.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (child.Name == first)
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        }

        return null;
    }

    /// <summary>Returns the first object with this name in this tree, or null. Searches depth first.</summary>
    public SceneObject? FindInChildren(string name)
    {
        if (Name == name)
            return this;
        foreach (var child in children)
        {
            if (child.FindInChildren(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Adds a child. The child's position, rotation and scale become relative to this object.</summary>
    public T AddChild<T>(T child) where T : SceneObject
    {
        child.SetParent(this, keepWorldPlace: false);
        return child;
    }

    /// <summary>Changes the parent (null for a root). Components only get callbacks if this shows or hides them.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent && (IsInScene || parent is null))
            return;
        var wasShown = IsInScene && IsActiveInTree;
        var place = keepWorldPlace && IsInScene ? World : default;
        LeaveParent();
        Parent = parent;
        parent?.children.Add(this);
        if (IsInScene)
            App.Current.Scenes.OnParentChanged(this, parent);
        if (keepWorldPlace && IsInScene)
            World = place;
        InvalidateMatrix();
        var entersScene = parent?.IsInScene ?? IsInScene;
        if (entersScene && !IsInScene)
            Enter();
        else if (wasShown && !IsActiveInTree)
            HideTree();
        else if (IsInScene && !wasShown && IsActiveInTree)
            ShowTree();
        OnParentChanged();
    }

    public void SetLayerInChildren(int layer)
    {
        Layer = layer;
        foreach (var child in children)
            child.SetLayerInChildren(layer);
    }

    public void MoveToFront() => MoveAmongSiblings(toFront: true);
    public void MoveToBack() => MoveAmongSiblings(toFront: false);

    /// <summary>Destroys the object at the end of the frame. Searches still find it until then.</summary>
    public void Destroy() => App.Current.Scenes.DestroyLater(this, 0);

    public void Destroy(float afterSeconds) => App.Current.Scenes.DestroyLater(this, afterSeconds);

    public void DestroyImmediate()
    {
        if (IsDestroyed)
            return;
        if (IsInScene && IsActiveInTree)
            HideTree();
        if (Parent is null)
            App.Current.Scenes.Leave(this);
        LeaveParent();
        Parent = null;
        RemoveTree();
    }

    protected virtual void OnParentChanged()
    {
    }

    /// <summary>Called when the object is destroyed, after the callbacks of its components.</summary>
    protected virtual void OnDestroyed()
    {
    }

    internal void Enter()
    {
        RegisterTree();
        if (IsActiveInTree)
            ShowTree();
    }

    void MoveAmongSiblings(bool toFront)
    {
        if (Parent?.children is not { } siblings)
            return;
        siblings.Remove(this);
        siblings.Insert(toFront ? siblings.Count : 0, this);
    }

    void LeaveParent() => Parent?.children.Remove(this);

    void RegisterTree()
    {
        if (IsInScene)
            return; // nothing to add, because the object was in the scene before it got this parent
        IsInScene = true;
        foreach (var component in components)
            App.Current.Scenes.Register(component);
        foreach (var child in children)
            child.RegisterTree();
    }

    void ShowTree()
    {
        ForEachShown(static component => component.RunCreated());
        ForEachShown(static component => component.RunShown());
    }

    void HideTree() => ForEachShown(static component => component.RunHidden());

    /// <summary>Hides components that a callback has shown again while this tree was being hidden.</summary>
    void HideRemaining()
    {
        for (var i = 0; i < components.Count; i++)
            components[i].RunHidden();
        for (var i = 0; i < children.Count; i++)
            children[i].HideRemaining();
    }

    /// <summary>
    /// Calls an action for the components of active objects in this tree. Loops by index, because callbacks may add components.
    /// </summary>
    void ForEachShown(Action<Component> action)
    {
        if (!activeSelf || IsDestroyed)
            return;
        for (var i = 0; i < components.Count; i++)
            action(components[i]);
        for (var i = 0; i < children.Count; i++)
            children[i].ForEachShown(action);
    }

    void RemoveTree()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        for (var i = 0; i < components.Count; i++)
            components[i].RunDestroyed();
        for (var i = children.Count - 1; i >= 0; i--)
            children[i].RemoveTree();
        OnDestroyed();
        IsInScene = false;
    }

    internal void Remove(Component component) => components.Remove(component);

    public override string ToString() => Name;
}

public static class SceneObjectExtensions
{
    /// <summary>Returns false for null and for destroyed objects, including those of an earlier scene.</summary>
    public static bool Alive([NotNullWhen(true)] this SceneObject? instance) => instance is { IsDestroyed: false };

    /// <summary>Returns false for null and for destroyed components, including those of an earlier scene.</summary>
    public static bool Alive([NotNullWhen(true)] this Component? instance) => instance is { IsDestroyed: false };
}
