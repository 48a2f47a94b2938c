using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Holds the running scene: its root objects and components, in the order in which they came.</summary>
public sealed class SceneRunner(App app)
{
    readonly List<Component> components = [];
    readonly List<Component> stepping = [];
    readonly List<IAnimated> animated = [];
    readonly List<Visual> visuals = [];
    readonly List<SceneObject> roots = [];
    readonly List<(SceneObject Object, double DueAt)> doomed = [];
    readonly Queue<string> awaited = [];
    readonly PaintList paintList = new();
    SceneObject? screenRoot;
    bool hasGone;

    public BuilderCatalog Templates { get; } = new();
    public BuilderCatalog Builders { get; } = new();
    public ReadList<SceneObject> Roots => new(roots);

    /// <summary>All that cameras may draw, hidden ones included.</summary>
    internal ReadList<Visual> Visuals => new(visuals);

    /// <summary>What all screens hang from: its units are those of the screen plane. Survives scene changes.</summary>
    public SceneObject ScreenRoot => screenRoot.Alive() ? screenRoot : screenRoot = Enter(new SceneObject("Screens")
    {
        SurvivesSceneChange = true,
        LocalScale = new Vector3(ScreenSpace.WorldScale),
    });

    /// <summary>Otherwise the screens go on, but are neither drawn nor touched.</summary>
    public bool ShowsScreens { get; set; } = true;

    /// <summary>Looks for what <see cref="AddBuilders"/> takes in, on any thread, so that nobody waits for it there.</summary>
    public static void FindBuilders(Assembly assembly)
    {
        _ = BuilderCatalog.Marked<TemplateAttribute>.In(assembly);
        _ = BuilderCatalog.Marked<SceneAttribute>.In(assembly);
    }

    /// <summary>Takes in the templates and scenes that an assembly builds.</summary>
    public void AddBuilders(Assembly assembly)
    {
        Templates.AddFrom<TemplateAttribute>(assembly, attribute => attribute.Path);
        Builders.AddFrom<SceneAttribute>(assembly, attribute => attribute.Name);
    }

    public Template? FindTemplate(string path) => Templates.Find(path);

    public Template GetTemplate(string path) => Templates.Find(path)
        ?? throw new KeyNotFoundException(
            $"No template is built for \"{path}\". Mark its builder, a static method, with [Template(\"{path}\")].");

    /// <summary>Puts an object into the scene as a root and wakes it.</summary>
    public T Enter<T>(T root) where T : SceneObject
    {
        roots.Add(root);
        root.Enter();
        return root;
    }

    /// <summary>
    /// Replaces the scene (single) or adds to it. A single load removes the old scene's objects first,
    /// except for those that survive scene changes. The new objects wake inside this call.
    /// </summary>
    public SceneObject Load(string name, bool added = false)
    {
        var template = Builders.Find(name)
            ?? throw new KeyNotFoundException($"No scene is built for \"{name}\". Mark its builder with [Scene(\"{name}\")].");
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

    /// <summary>Loads a scene in the frames to come, so that the picture keeps moving.</summary>
    public void LoadLater(string name) => awaited.Enqueue(name);

    /// <summary>The first object of that name that is shown, anywhere in the scene.</summary>
    public SceneObject? Find(string name, bool includeHidden = false)
    {
        foreach (var root in roots)
        {
            var found = root.FindBelow(name);
            if (found is not null && (includeHidden || found.ActiveInTree))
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

    /// <summary>Most components do nothing on their own, so those that do are listed apart.</summary>
    internal void Register(Component component)
    {
        components.Add(component);
        if (component.HasSteps)
            stepping.Add(component);
        if (component is IAnimated mover)
            animated.Add(mover);
        if (component is Visual visual)
            visuals.Add(visual);
    }

    internal void Leave(SceneObject root) => roots.Remove(root);

    internal void MovedBetween(SceneObject thing, SceneObject? newParent)
    {
        roots.Remove(thing);
        if (newParent is null)
            roots.Add(thing);
    }

    /// <summary>Components that come during a step wait for the next one.</summary>
    internal void Step(Action<Component> action)
    {
        var count = stepping.Count;
        for (var i = 0; i < count; i++)
            Fault.Contain(stepping[i], action);
    }

    internal void Tell(Action<Component> action)
    {
        foreach (var component in components.ToArray())
        {
            if (!component.IsDestroyed)
                Fault.Contain(component, action);
        }
    }

    internal void StepAnimations()
    {
        var count = animated.Count;
        for (var i = 0; i < count; i++)
        {
            if (animated[i] is { IsShown: true, Enabled: true })
                Fault.Contain(animated[i], static moved => moved.Animate(App.Current.Time.Delta));
        }
    }

    internal void Draw() => app.Platform.Draw(app);

    internal void PaintScreens(QuadBatch quads) =>
        paintList.Paint(ShowsScreens && screenRoot.Alive() ? screenRoot : null, quads);

    internal void DestroyLater(SceneObject thing, float afterSeconds) => doomed.Add((thing, app.Time.Now + afterSeconds));

    internal void Removed() => hasGone = true;

    internal void EndFrame()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].DueAt > app.Time.Now)
                continue;
            var thing = doomed[i].Object;
            doomed.RemoveAt(i--);
            thing.DestroyImmediate();
        }
        if (hasGone)
            ForgetDestroyed();
        hasGone = false;
        if (awaited.TryDequeue(out var next))
            Load(next);
    }

    internal void Clear()
    {
        foreach (var root in roots.ToArray())
            root.DestroyImmediate();
        ForgetDestroyed();
    }

    void ForgetDestroyed()
    {
        components.RemoveAll(static component => component.IsDestroyed);
        stepping.RemoveAll(static component => component.IsDestroyed);
        animated.RemoveAll(static component => component.IsDestroyed);
        visuals.RemoveAll(static component => component.IsDestroyed);
    }
}

/// <summary>
/// A component that moves on its own after the frame's steps, in the order in which they came: animators, timelines, and what
/// follows a timeline's cuts.
/// </summary>
public interface IAnimated
{
    bool IsShown { get; }
    bool Enabled { get; }
    bool IsDestroyed { get; }
    void Animate(float seconds);
}
