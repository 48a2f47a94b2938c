using System.Numerics;
using Engine;

/// <summary>The three layers of screens, from back to front.</summary>
public enum UIPanelName { Default, Popup, Effect }

/// <summary>
/// Makes every screen and popup by its path and keeps the popups in a stack: popup i draws at depth 2000 + 100 i.
/// </summary>
public sealed partial class UIManager : SceneSingleton<UIManager>
{
    public const int RESOLUTION_WIDTH = 1600;
    public const int RESOLUTION_HEIGHT = 900;
    const int PopupDepth = 2000;
    const int DepthsPerScreen = 100;

    readonly List<SceneObject> defaultObj = [];
    readonly List<SceneObject> popupObj = [];
    Panel defaultTrans = null!;
    Panel popupTrans = null!;
    Panel effectPanel = null!;

    /// <summary>Effects above all popups, such as coins on their way to the purse.</summary>
    public Panel EffectTopPanel { get; private set; } = null!;

    /// <summary>Keeps the player waiting, for a server or for anything else.</summary>
    public WaitSign WaitSign { get; private set; } = null!;

    /// <summary>Called when a popup has gone, after its own end action was chosen but before it runs.</summary>
    public event Action? PopupClosed;

    /// <summary>
    /// Width and height of what covers every window, also the narrowest one on a large screen that stands upright: there
    /// everything is shown a tenth as large.
    /// </summary>
    public const float BeyondAnyWindow = 10_000;

    /// <summary>Width of the window in units of the screens. Windows narrower than 16:9 show everything smaller.</summary>
    public int CUSTOM_WIDTH => (int)MathF.Round(MathF.Max(App.Screen.Width, RESOLUTION_WIDTH));

    /// <summary>Height of the window in units of the screens.</summary>
    public float CustomHeight => RESOLUTION_HEIGHT / Scale;

    /// <summary>How much smaller than usual everything is shown: screens, and the batter's view with the marks in it.</summary>
    public float Scale => App.Screen.Scale;

    /// <summary>The window's shape against 16:9: above 1 it is wider.</summary>
    public float CUSTOM_RATE => App.Screen.Width / RESOLUTION_WIDTH;

    protected override void Initialize()
    {
        var root = App.Scenes.ScreenRoot;
        defaultTrans = root.AddChild(new Panel("Default"));
        effectPanel = root.AddChild(new Panel("Effect", depth: PopupDepth - DepthsPerScreen));
        popupTrans = root.AddChild(new Panel("Popup", depth: PopupDepth));
        EffectTopPanel = root.AddChild(new Panel("EffectTop", depth: 20000));
        EffectTopPanel.Attach(new TapEffects());
        WaitSign = effectPanel.AddChild(new Panel("WaitSign")).Attach(new WaitSign());
        foreach (var layer in new[] { defaultTrans, popupTrans, effectPanel, EffectTopPanel })
            layer.Attach(new CustomUISize { ResizeType = ResizeType.Down });
    }

    /// <summary>
    /// Makes a screen. Its creation callbacks run inside this call; what the caller sets afterwards is there before its first
    /// frame.
    /// </summary>
    /// <returns>None when no template has that path.</returns>
    public SceneObject? Create(UIPanelName layer, string path, bool withBack = true)
    {
        if (App.Scenes.FindTemplate(path) is not { } template)
        {
            Log.Error($"No screen is built for \"{path}\".");
            return null;
        }
        switch (layer)
        {
            case UIPanelName.Effect:
                return template.Create(effectPanel);
            case UIPanelName.Default:
                var screen = template.Create(defaultTrans);
                defaultObj.Add(screen);
                return screen;
            default:
                return CreatePopup(template, withBack);
        }
    }

    /// <summary>Makes a screen and gives its component.</summary>
    public T? Create<T>(UIPanelName layer, string path, bool withBack = true) where T : class =>
        Create(layer, path, withBack)?.GetBelow<T>();

    public SceneObject? GetCurrentPopup()
    {
        ResetObj(popupObj);
        return popupObj.Count == 0 ? null : popupObj[^1];
    }

    public int GetPopupCount()
    {
        ResetObj(popupObj);
        return popupObj.Count;
    }

    /// <summary>The component of the oldest popup that has one.</summary>
    /// <param name="which">Passes over the others.</param>
    public T? GetPopupComponent<T>(Predicate<T>? which = null) where T : class
    {
        ResetObj(popupObj);
        foreach (var popup in popupObj)
        {
            if (popup.GetBelow<T>() is { } found && which?.Invoke(found) is not false)
                return found;
        }

        return null;
    }

    /// <summary>Removes all screens and popups, as each scene does at its end; effects stay.</summary>
    public void Clear()
    {
        foreach (var screen in defaultObj)
        {
            if (screen.Alive())
                screen.Destroy();
        }

        defaultObj.Clear();
        ClearPopup();
    }

    public void ClearPopup()
    {
        foreach (var popup in popupObj)
        {
            if (popup.Alive())
                popup.Destroy();
        }

        popupObj.Clear();
    }

    /// <summary>
    /// Off, the world is seen alone: the screens go on, but take no touches. Nothing in the game needs it yet.
    /// </summary>
    public void ShowUICamera(bool show) => App.Scenes.ShowsScreens = show;

    /// <summary>Gives each screen of a layer its own hundred of depths, in the order of the stack.</summary>
    public void SetPanelDepth(UIPanelName layer)
    {
        if (layer == UIPanelName.Effect)
            return;
        var (screens, first) = layer == UIPanelName.Popup ? (popupObj, PopupDepth) : (defaultObj, 0);
        ResetObj(screens);
        for (var i = 0; i < screens.Count; i++)
        {
            if (screens[i] is Panel panel)
                panel.Raised = first + i * DepthsPerScreen;
        }
    }

    /// <summary>Where a point of the world appears on the screens' plane, in the widgets' own world units.</summary>
    public static Vector3 WorldToUIPos(Vector3 world, Vector2 addUnits = default, Vector3 addWorld = default)
    {
        var app = App.Current;
        if (app.Cameras.Main is not { } camera)
            return Vector3.Zero;
        var place = app.Screen.FromShares(camera.ToScreen(world + addWorld)) + (addUnits * Instance.Scale);
        return new Vector3(place * ScreenSpace.WorldScale, 0);
    }

    public void Shake(SceneObject thing, float duration, Vector3 reach, float delay = 0, int everyFrames = 1) =>
        thing.Shake(reach, duration, everyFrames).AfterDelay(delay);

    public void ShakeScale(SceneObject thing, float duration, Vector3 reach, float delay = 0, int everyFrames = 1) =>
        thing.ShakeScale(reach, duration, everyFrames).AfterDelay(delay);

    /// <summary>Whether another popup darkens the screen below this one.</summary>
    internal bool IsDimmedBelow(SceneObject? popup)
    {
        foreach (var other in popupObj)
        {
            if (other == popup)
                break;
            if (other.Alive() && other.Get<PopupBase>()!.Dims)
                return true;
        }

        return false;
    }

    internal void TellPopupClosed() => PopupClosed?.Invoke();

    SceneObject CreatePopup(Template template, bool withBack)
    {
        // The root has to be a panel: the stack gives it a depth.
        var popup = template.Create(popupTrans);
        if (popup is not Panel)
            throw new InvalidOperationException($"The popup \"{template.Name}\" must be built on a Panel.");
        var popupBase = popup.Attach(new PopupBase());
        if (withBack)
            popupBase.AddBack();
        popupObj.Add(popup);
        SetPanelDepth(UIPanelName.Popup);
        return popup;
    }

    static void ResetObj(List<SceneObject> screens) => screens.RemoveAll(static screen => screen.IsDestroyed);
}
