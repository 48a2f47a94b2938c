using System.Numerics;
using Engine;

/// <summary>
/// The frame of most popups, with a title ribbon and a close button. To build a popup, create this frame, add the contents to
/// <see cref="Box"/>, and return <see cref="Root"/> from the method that builds the popup.
/// </summary>
public sealed class PopupFrame
{
    /// <summary>The picture of the character who presents most messages.</summary>
    public const string CoachPicture = Hosts + "Gus";

    /// <summary>The picture of the character who presents bad news.</summary>
    public const string SeriousHostPicture = Hosts + SeriousHost;

    public const string SeriousHost = "Willow";

    const string Hosts = "Texture/Host/";

    const float MaxHeightWithHost = 500;

    const float HostSize = 350, HostHeightAbovePopup = 328;
    const float RibbonMargin = 150;
    readonly PopupOpenAnimation entrance;
    Image? host;

    public PopupFrame(
        string name, float width, float height, SysMessageType title = SysMessageType.None, bool hasClose = true,
        string color = "cream")
    {
        Root = new Panel(name, depth: 10);
        Box = Root.Group("Box", 0, 0, width, height);
        Back = Box.Frame("Back", 0, 0, width, height, color);
        Back.Attach(new Touchable()); // keeps a click between the buttons from closing the popup
        Title = Box.Ribbon("Title", 0, height / 2, width - RibbonMargin, title);
        Title.Style = Title.Style with { MinScale = 0.55f };
        Close = Box.RoundButton("Close", width / 2 - 14, height / 2 - 12, "coral", "sign_close", 62);
        Close.SetActive(hasClose);
        Close.Clicked = Root.Destroy;
        entrance = Root.Attach(new PopupOpenAnimation { Box = Box });
    }

    public Panel Root { get; }
    public Widget Box { get; }
    public Image Back { get; }
    public Label Title { get; }

    public Button Close { get; }

    /// <summary>The y position for buttons at the lower edge of the popup, above the stitches of the frame.</summary>
    public float ButtonsY => 90 - Box.Height / 2;

    /// <summary>The sound that is played when the popup opens.</summary>
    public string Sound { set => entrance.Sound = value; }

    /// <summary>Whether to hide the popup below this one, because its edges would otherwise be visible.</summary>
    public bool IsPopupBelowHidden { set => entrance.IsPopupBelowHidden = value; }

    /// <summary>Adds a host, a character who appears behind the upper edge of the popup and presents its message.</summary>
    /// <param name="name">The name of the host's picture, such as "Gus", or "Gus_Ask" for the same host in another pose.</param>
    public Image AddHost(string name = "Gus")
    {
        host = Box.Sprite("Host", "", 0, (Box.Height + HostSize) / 2, HostSize, HostSize);
        host.MoveToBack();
        SetHost(name);
        FitHost();
        return host;
    }

    public void SetHost(string name) => host!.SetPicture(Hosts + name);

    /// <summary>Shows the character above the popup if there is enough room.</summary>
    public void FitHost(bool isWanted = true)
    {
        var isShown = isWanted && Box.Height < MaxHeightWithHost;
        host!.SetActive(isShown);
        Box.LocalPosition = new(0, isShown ? -HostHeightAbovePopup / 2 : 0, 0);
    }

    /// <summary>Returns the frontmost frame of a popup, because some popups contain two frames.</summary>
    public static SceneObject GetFrontFrame(SceneObject popup) =>
        popup.Children.LastOrDefault(static part => part.IsActiveSelf && FindTitle(part) is not null) ?? popup;

    /// <summary>Returns the title ribbon of a popup, or null if the popup doesn't use this frame.</summary>
    public static Widget? FindTitle(SceneObject popup) => popup.Find("Box/Title") as Widget;

    /// <summary>Returns the close button of a popup, or null if there is none or it is hidden.</summary>
    public static Button? FindCloseButton(SceneObject popup) =>
        popup.Find("Box/Close") is Button { IsActiveSelf: true } close ? close : null;

    /// <summary>
    /// Reduces the popup's height after one of its parts has shrunk. The other parts move up or down, so that no gap remains.
    /// </summary>
    /// <param name="spare">The height that the part has lost. Negative if the part has grown.</param>
    public void ReduceHeight(Widget part, float spare)
    {
        ReduceHeight(Box, part, spare);
        Back.Height -= spare;
        Back.LocalPosition = Vector3.Zero; // unlike the other parts, the background stays in the centre
    }

    /// <summary>
    /// Reduces a widget's height after one of its children has shrunk. The other children move up or down, so that no gap
    /// remains.
    /// </summary>
    /// <param name="spare">The height that the child has lost. Negative if the child has grown.</param>
    public static void ReduceHeight(Widget box, Widget part, float spare)
    {
        box.Height -= spare;
        foreach (var child in box.Children)
        {
            if (child != part)
                child.LocalPosition += new Vector3(0, child.LocalPosition.Y > part.LocalPosition.Y ? -spare / 2 : spare / 2, 0);
        }
    }

    /// <summary>Resizes the popup. The title, the close button and the character above the popup move with its edges.</summary>
    /// <param name="width">The new width, or 0 to keep the current one.</param>
    public void Resize(float height, float width = 0)
    {
        var oldSize = Box.Size;
        Box.Size = Back.Size = new(width > 0 ? width : oldSize.X, height);
        var (dx, dy) = ((Box.Width - oldSize.X) / 2, (height - oldSize.Y) / 2);
        Close.LocalPosition += new Vector3(dx, dy, 0);
        Title.Parent!.LocalPosition += new Vector3(0, dy, 0);
        if (host is not null)
            host.LocalPosition += new Vector3(0, dy, 0);
    }
}

/// <summary>Plays a sound when a popup opens, and makes the popup grow slightly beyond its size and back.</summary>
public sealed class PopupOpenAnimation : Component
{
    const float GrowTime = 0.15f, SettleTime = 0.07f;
    Widget? popupBelow;

    public required Widget Box { get; init; }

    public string Sound { get; set; } = MenuSounds.PopupOpens;
    public bool IsPopupBelowHidden { get; set; }

    protected override void OnCreated()
    {
        AudioManager.Instance.PlaySFX(Sound);
        if (IsPopupBelowHidden)
            popupBelow = UIManager.Instance.GetCurrentPopup()?.Get<PopupOpenAnimation>()?.Box;
    }

    protected override void OnShown()
    {
        popupBelow?.Hide();
        App.Tweens.StopAllOf(Box);
        Box.LocalScale = new Vector3(0.86f);
        Box.ScaleTo(1.03f, GrowTime).With(Ease.SineOut).RealTime().Then().ScaleTo(1, SettleTime).RealTime();
    }

    protected override void OnHidden()
    {
        if (!App.IsQuitting)
            popupBelow?.Show();
    }
}
