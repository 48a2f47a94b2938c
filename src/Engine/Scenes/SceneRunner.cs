using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Holds the objects of the running scene and updates their components, in the order in which they were added.</summary>
public sealed class SceneRunner(App app)
{
    readonly List<Component> components = [];
    readonly List<Component> stepping = [];
    readonly List<IAnimatedComponent> animated = [];
    readonly List<Visual> visuals = [];
    readonly List<SceneObject> roots = [];
    readonly List<(SceneObject Object, double DueAt)> pendingDestroys = [];
    readonly Queue<string> queuedScenes = [];
    readonly WidgetPainter widgetPainter = new();
    SceneObject? screenRoot;
    bool hasDestroyed;

    public SceneTemplateRegistry Templates { get; } = new();
    public SceneTemplateRegistry SceneBuilders { get; } = new();
    public ReadOnlyListView<SceneObject> Roots => new(roots);

    /// <summary>Everything in the scene that cameras can draw, including hidden objects.</summary>
    internal ReadOnlyListView<Visual> Visuals => new(visuals);

    /// <summary>The root of the UI. Its children use the units of the screen plane. It survives scene changes.</summary>
    public SceneObject ScreenRoot => screenRoot.Alive() ? screenRoot : screenRoot = Enter(new SceneObject("Screens")
    {
        SurvivesSceneChange = true,
        LocalScale = new Vector3(ScreenSpace.WorldScale),
    });

    /// <summary>Whether the UI is drawn and can be clicked. Its components are updated in any case.</summary>
    public bool ShowsScreens { get; set; } = true;

    /// <summary>Finds the methods that create templates and scenes, and caches them. Slow, but can run on any thread.</summary>
    public static void FindBuilderMethods(Assembly assembly)
    {
        _ = SceneTemplateRegistry.AttributedMethods<TemplateAttribute>.In(assembly);
        _ = SceneTemplateRegistry.AttributedMethods<SceneAttribute>.In(assembly);
    }

    public void AddBuilders(Assembly assembly)
    {
        Templates.AddFrom<TemplateAttribute>(assembly, attribute => attribute.Path);
        SceneBuilders.AddFrom<SceneAttribute>(assembly, attribute => attribute.Name);
    }

    public Template? FindTemplate(string path) => Templates.Find(path);

    public Template GetTemplate(string path) => Templates.Find(path)
        ?? throw new KeyNotFoundException(
            $"There is no template \"{path}\". Mark the static method that builds it with [Template(\"{path}\")].");

    /// <summary>Adds an object to the scene as a root. If it is active, its components are created and shown at once.</summary>
    public T Enter<T>(T root) where T : SceneObject
    {
        roots.Add(root);
        root.Enter();
        return root;
    }

    /// <summary>
    /// Loads a scene. Objects of the current scene are destroyed first, except for those that survive scene changes. The new
    /// objects are created and shown during this call.
    /// </summary>
    /// <param name="added">Whether to add the scene to the current one instead of replacing it.</param>
    public SceneObject Load(string name, bool added = false)
    {
        var template = SceneBuilders.Find(name)
            ?? throw new KeyNotFoundException($"There is no scene \"{name}\". Mark its builder with [Scene(\"{name}\")].");
        if (!added)
        {
            foreach (var root in roots.ToArray())
            {
                if (!root.SurvivesSceneChange)
                    root.DestroyImmediate();
            }
        }

        return template.Create();
    }

    /// <summary>Queues a scene. Each frame loads at most one scene at its end, so that the game keeps drawing.</summary>
    public void LoadLater(string name) => queuedScenes.Enqueue(name);

    public SceneObject? Find(string name, bool includeHidden = false)
    {
        foreach (var root in roots)
        {
            var found = root.FindInChildren(name);
            if (found is not null && (includeHidden || found.IsActiveInTree))
                return found;
        }
        return null;
    }

    public T? Get<T>() where T : Component
    {
        foreach (var component in components)
        {
            if (component is T found && !found.IsDestroyed)
                return found;
        }

        return null;
    }

    /// <summary>Adds a new component. Separate lists contain the few that are updated, animated or drawn.</summary>
    internal void Register(Component component)
    {
        components.Add(component);
        if (component.HasSteps)
            stepping.Add(component);
        if (component is IAnimatedComponent animation)
            animated.Add(animation);
        if (component is Visual visual)
            visuals.Add(visual);
    }

    internal void Leave(SceneObject root) => roots.Remove(root);

    internal void OnParentChanged(SceneObject sceneObject, SceneObject? newParent)
    {
        roots.Remove(sceneObject);
        if (newParent is null)
            roots.Add(sceneObject);
    }

    /// <summary>Calls an action for all components with step callbacks. New components wait for the next step.</summary>
    internal void Step(Action<Component> action)
    {
        var count = stepping.Count;
        for (var i = 0; i < count; i++)
            ExceptionGuard.TryRun(stepping[i], action);
    }

    internal void NotifyAll(Action<Component> action)
    {
        foreach (var component in components.ToArray())
        {
            if (!component.IsDestroyed)
                ExceptionGuard.TryRun(component, action);
        }
    }

    internal void StepAnimations()
    {
        var count = animated.Count;
        for (var i = 0; i < count; i++)
        {
            if (animated[i] is { IsShown: true, IsEnabled: true })
                ExceptionGuard.TryRun(animated[i], static moved => moved.Animate(App.Current.Time.Delta));
        }
    }

    internal void Draw() => app.Platform.Draw(app);

    internal void PaintScreens(QuadBatch quads) =>
        widgetPainter.Paint(ShowsScreens && screenRoot.Alive() ? screenRoot : null, quads);

    internal void DestroyLater(SceneObject sceneObject, float afterSeconds) =>
        pendingDestroys.Add((sceneObject, app.Time.Now + afterSeconds));

    internal void OnComponentDestroyed() => hasDestroyed = true;

    internal void EndFrame()
    {
        for (var i = 0; i < pendingDestroys.Count; i++)
        {
            if (pendingDestroys[i].DueAt > app.Time.Now)
                continue;
            var sceneObject = pendingDestroys[i].Object;
            pendingDestroys.RemoveAt(i--);
            sceneObject.DestroyImmediate();
        }
        if (hasDestroyed)
            RemoveDestroyed();
        hasDestroyed = false;
        if (queuedScenes.TryDequeue(out var next))
            Load(next);
    }

    internal void Clear()
    {
        foreach (var root in roots.ToArray())
            root.DestroyImmediate();
        RemoveDestroyed();
    }

    void RemoveDestroyed()
    {
        components.RemoveAll(static component => component.IsDestroyed);
        stepping.RemoveAll(static component => component.IsDestroyed);
        animated.RemoveAll(static component => component.IsDestroyed);
        visuals.RemoveAll(static component => component.IsDestroyed);
    }
}

/// <summary>A component that is animated after all calls of <c>OnLateFrame</c>, such as an animator.</summary>
public interface IAnimatedComponent
{
    bool IsShown { get; }
    bool IsEnabled { get; }
    bool IsDestroyed { get; }
    void Animate(float seconds);
}
