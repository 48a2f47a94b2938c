using System.Numerics;
using Engine;

/// <summary>
/// The frame that all popups share: a panel with its title on a ribbon and the way out in the corner.
/// <see cref="Root"/> is what the template returns; everything on the popup goes into <see cref="Box"/>, which grows at its
/// entrance.
/// </summary>
public sealed class PopupFrame
{
    /// <summary>Speaks for the game.</summary>
    public const string Coach = Hosts + "Gus";

    /// <summary>Tells of trouble.</summary>
    public const string EarnestHost = Hosts + Earnest;

    public const string Earnest = "Willow";

    const string Hosts = "Texture/Host/";

    /// <summary>A taller popup leaves no room above it for a host.</summary>
    const float MostBelowHost = 500;

    /// <summary>A host ends at the popup's upper edge, and rises so far above it.</summary>
    const float HostSize = 350, HostRise = 328;
    const float RibbonMargin = 150;
    readonly PopupEntrance entrance;
    Image? host;

    public PopupFrame(
        string name, float width, float height, SysMessageType title = SysMessageType.None, bool hasClose = true,
        string color = "cream")
    {
        Root = new Panel(name, depth: 10);
        Box = Root.Group("Box", 0, 0, width, height);
        Back = Box.Frame("Back", 0, 0, width, height, color);
        Back.Attach(new Touchable()); // a click beside the buttons isn't one beside the popup
        Title = Box.Ribbon("Title", 0, height / 2, width - RibbonMargin, title);
        Title.Style = Title.Style with { SmallestShare = 0.55f }; // names of goods are long in some languages
        Close = Box.RoundButton("Close", width / 2 - 14, height / 2 - 12, "coral", "sign_close", 62);
        Close.SetActive(hasClose);
        Close.Clicked = Root.Destroy;
        entrance = Root.Attach(new PopupEntrance { Box = Box });
    }

    public Panel Root { get; }
    public Widget Box { get; }
    public Image Back { get; }
    public Label Title { get; }

    /// <summary>Removes the popup, unless the popup gives it something else to do.</summary>
    public Button Close { get; }

    /// <summary>The middle of the buttons at the lower edge: they stand clear of the stitches.</summary>
    public float ButtonsY => 90 - Box.Height / 2;

    /// <summary>Heard when the popup opens.</summary>
    public string Sound { set => entrance.Sound = value; }

    /// <summary>The window that it opens over steps back meanwhile: that one's edges would look out from behind.</summary>
    public bool StandsAlone { set => entrance.StandsAlone = value; }

    /// <summary>
    /// Somebody stands behind the popup: a few words alone then have a speaker, whose hands tell what they are about.
    /// </summary>
    /// <param name="name">A pitcher, perhaps with what they do.</param>
    public Image AddHost(string name = "Gus")
    {
        host = Box.Sprite("Host", "", 0, (Box.Height + HostSize) / 2, HostSize, HostSize);
        host.MoveToBack();
        SetHost(name);
        FitHost();
        return host;
    }

    /// <summary>Somebody else takes the host's place.</summary>
    public void SetHost(string name) => host!.SetPicture(Hosts + name);

    /// <summary>Host and popup stand in the middle together. Without room for both, the popup stands there alone.</summary>
    public void FitHost(bool isWanted = true)
    {
        var isShown = isWanted && Box.Height < MostBelowHost;
        host!.SetActive(isShown);
        Box.LocalPosition = new(0, isShown ? -HostRise / 2 : 0, 0);
    }

    /// <summary>What lies in front in a popup: itself, or a second window that it has opened beside its own.</summary>
    public static SceneObject FrontOf(SceneObject popup) =>
        popup.Children.LastOrDefault(static part => part.ActiveSelf && TitleOf(part) is not null) ?? popup;

    /// <summary>The ribbon of a popup that has this frame.</summary>
    public static Widget? TitleOf(SceneObject popup) => popup.Find("Box/Title") as Widget;

    /// <summary>The way out in its corner, if it has one.</summary>
    public static Button? CloseOf(SceneObject popup) =>
        popup.Find("Box/Close") is Button { ActiveSelf: true } close ? close : null;

    /// <summary>What stands above and below a part comes closer, or makes room: the part needs so much less height.</summary>
    public void CloseUp(Widget part, float spare)
    {
        CloseUp(Box, part, spare);
        Back.Height -= spare;
        Back.LocalPosition = Vector3.Zero; // it isn't above or below anything
    }

    /// <summary>The same on something that stands on a popup.</summary>
    public static void CloseUp(Widget box, Widget part, float spare)
    {
        box.Height -= spare;
        foreach (var child in box.Children)
        {
            if (child != part)
                child.LocalPosition += new Vector3(0, child.LocalPosition.Y > part.LocalPosition.Y ? -spare / 2 : spare / 2, 0);
        }
    }

    /// <summary>Ribbon, host and close button stay at the edges.</summary>
    /// <param name="width">0 keeps it.</param>
    public void Resize(float height, float width = 0)
    {
        var before = Box.Size;
        Box.Size = Back.Size = new(width > 0 ? width : before.X, height);
        var (aside, rise) = ((Box.Width - before.X) / 2, (height - before.Y) / 2);
        Close.LocalPosition += new Vector3(aside, rise, 0);
        Title.Parent!.LocalPosition += new Vector3(0, rise, 0);
        if (host is not null)
            host.LocalPosition += new Vector3(0, rise, 0);
    }
}

/// <summary>A popup is heard when it opens; it grows a little beyond its size and settles.</summary>
public sealed class PopupEntrance : Component
{
    const float GrowTime = 0.15f, SettleTime = 0.07f;
    Widget? behind;

    public required Widget Box { get; init; }

    public string Sound { get; set; } = MenuSounds.PopupOpens;
    public bool StandsAlone { get; set; }

    protected override void OnCreated()
    {
        AudioManager.Instance.PlaySFX(Sound);
        if (StandsAlone)
            behind = UIManager.Instance.GetCurrentPopup()?.Get<PopupEntrance>()?.Box;
    }

    protected override void OnShown()
    {
        behind?.Hide();
        App.Tweens.StopAllOf(Box);
        Box.LocalScale = new Vector3(0.86f);
        Box.ScaleTo(1.03f, GrowTime).With(Ease.SineOut).RealTime().Then().ScaleTo(1, SettleTime).RealTime();
    }

    protected override void OnHidden()
    {
        if (!App.IsQuitting)
            behind?.Show();
    }
}
