using System.Numerics;
using Engine;

/// <summary>The layers in which screens are created.</summary>
public enum UIPanelName { Default, Popup, Effect }

/// <summary>Creates screens and popups from templates.</summary>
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

    /// <summary>The layer for effects above all popups, such as coins that fly to the player's balance.</summary>
    public Panel EffectTopPanel { get; private set; } = null!;

    public BusyIndicator BusyIndicator { get; private set; } = null!;

    /// <summary>Raised when a popup has been removed, before the popup's destroy callback is called.</summary>
    public event Action? PopupClosed;

    /// <summary>Width and height of widgets that must cover any window.</summary>
    public const float CoverSize = 10_000;

    /// <summary>The width of the window in the units that screens use. It is at least 1600.</summary>
    public int CUSTOM_WIDTH => (int)MathF.Round(MathF.Max(App.Screen.Width, RESOLUTION_WIDTH));

    /// <summary>The height of the window in the units that screens use. It is at least 900.</summary>
    public float CustomHeight => RESOLUTION_HEIGHT / Scale;

    /// <summary>The scale of all screens and of the batter's view. It is less than 1 in windows narrower than 16:9.</summary>
    public float Scale => App.Screen.Scale;

    /// <summary>The window's aspect ratio relative to 16:9. Values above 1 are wider.</summary>
    public float CUSTOM_RATE => App.Screen.Width / RESOLUTION_WIDTH;

    protected override void Initialize()
    {
        var root = App.Scenes.ScreenRoot;
        defaultTrans = root.AddChild(new Panel("Default"));
        effectPanel = root.AddChild(new Panel("Effect", depth: PopupDepth - DepthsPerScreen));
        popupTrans = root.AddChild(new Panel("Popup", depth: PopupDepth));
        EffectTopPanel = root.AddChild(new Panel("EffectTop", depth: 20000));
        EffectTopPanel.Attach(new TouchRippleEffect());
        BusyIndicator = effectPanel.AddChild(new Panel("WaitSign")).Attach(new BusyIndicator());
        foreach (var layer in new[] { defaultTrans, popupTrans, effectPanel, EffectTopPanel })
            layer.Attach(new CustomUISize { ResizeType = ResizeType.Down });
    }

    /// <summary>
    /// Creates a screen, or returns null if there is no template with this path. The caller can still set properties of the
    /// screen before its first frame.
    /// </summary>
    public SceneObject? Create(UIPanelName layer, string path, bool withBack = true)
    {
        if (App.Scenes.FindTemplate(path) is not { } template)
        {
            Log.Error($"There is no screen \"{path}\".");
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

    public T? Create<T>(UIPanelName layer, string path, bool withBack = true) where T : class =>
        Create(layer, path, withBack)?.GetInChildren<T>();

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

    /// <summary>
    /// Searches the popups, from oldest to newest, for a component of this type that passes the filter. Only checks the first
    /// such component of each popup.
    /// </summary>
    public T? GetPopupComponent<T>(Predicate<T>? filter = null) where T : class
    {
        ResetObj(popupObj);
        foreach (var popup in popupObj)
        {
            if (popup.GetInChildren<T>() is { } found && filter?.Invoke(found) is not false)
                return found;
        }

        return null;
    }

    /// <summary>Removes all screens and popups, but not the effects. Called at the end of each scene.</summary>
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

    /// <summary>Shows or hides all screens. Hidden screens continue to run.</summary>
    public void ShowUICamera(bool show) => App.Scenes.ShowsScreens = show;

    /// <summary>Sets the drawing depth of all screens in a layer, in the order in which they were opened.</summary>
    public void SetPanelDepth(UIPanelName layer)
    {
        if (layer == UIPanelName.Effect)
            return;
        var (screens, first) = layer == UIPanelName.Popup ? (popupObj, PopupDepth) : (defaultObj, 0);
        ResetObj(screens);
        for (var i = 0; i < screens.Count; i++)
        {
            if (screens[i] is Panel panel)
                panel.DepthOffset = first + i * DepthsPerScreen;
        }
    }

    /// <summary>Converts a position in the 3D world to the widgets' world space.</summary>
    public static Vector3 WorldToUIPos(Vector3 world, Vector2 addUnits = default, Vector3 addWorld = default)
    {
        var app = App.Current;
        if (app.Cameras.Main is not { } camera)
            return Vector3.Zero;
        var position = app.Screen.FromViewport(camera.ToScreen(world + addWorld)) + (addUnits * Instance.Scale);
        return new Vector3(position * ScreenSpace.WorldScale, 0);
    }

    public void Shake(SceneObject target, float duration, Vector3 reach, float delay = 0, int everyFrames = 1) =>
        target.Shake(reach, duration, everyFrames).AfterDelay(delay);

    public void ShakeScale(SceneObject target, float duration, Vector3 reach, float delay = 0, int everyFrames = 1) =>
        target.ShakeScale(reach, duration, everyFrames).AfterDelay(delay);

    /// <summary>Returns whether a popup below this one already darkens the screen.</summary>
    internal bool IsDimmedBelow(SceneObject? popup)
    {
        foreach (var other in popupObj)
        {
            if (other == popup)
                break;
            if (other.Alive() && other.Get<PopupBase>()!.DarkensScreen)
                return true;
        }

        return false;
    }

    internal void RaisePopupClosed() => PopupClosed?.Invoke();

    SceneObject CreatePopup(Template template, bool withBack)
    {
        // The root must be a panel, because SetPanelDepth changes its depth.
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
