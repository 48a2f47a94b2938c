using Engine;

namespace Tamrik;

static class WebPagePopupLayout
{
    public const float PageHeight = 658, FrameMargins = 106;
    const float PageY = -10;
    const float Width = 1180, Height = PageHeight + FrameMargins;

    /// <summary>Returns the Y position of the back button, which is at the upper edge of the popup.</summary>
    public static float GetCornerY(Widget box) => box.Height / 2 - 12;

    [Template(WebPagePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("HelpWindow", Width, Height, SysMessageType.Settings_Help);
        var box = frame.Box;
        var page = box.Frame("Page", 174, PageY, 772, PageHeight, "white", hasSeam: false);
        var host = page.CoachInPark(-370, 0, 300, PageHeight, coachSize: 300, hasLogo: false);
        var list = page.AddChild(new ScrollList("List", 0, 0, 1000, PageHeight - 60, depth: 12));
        var fade = page.AddChild(new Panel("Front", depth: 12)).AddChild(
            new ScrollEdgeFade("More", 0, 0, 684, 44, Color.White) { List = list });
        page.ScrollBar("Track", 0, 0, PageHeight - 60, list).Owner.Attach(new RightEdgeAlignment { Frame = page });
        var errorMessage = page.Group("Trouble");
        errorMessage.Label(
            "Words", 154, 58, 664, Style.Message with { Size = 30 }, TextManager.GetString(StringTag.NetworkErrorMessage),
            lines: 3);
        var wheel = page.SpinnerOnDisc("Waiting", 0, 0, 96);

        frame.Root.Attach(new WebPagePopupUI
        {
            Frame = frame,
            View = page.Attach(new WebPageView { Frame = page, List = list, BottomFade = fade, Host = host }),
            Sections = box.Group("Subjects", -392, 280).Attach(new WebPageSectionList()),
            BtnBack = box.RoundButton("Back", 14 - Width / 2, GetCornerY(box), "sun", "sign_back", 62),
            BtnMail = box.Button("Mail", -392, -306, ButtonLook.Plain, SysMessageType.Settings_Support, ButtonSize.S, 300),
            Waiting = wheel,
            ErrorMessage = errorMessage,
            RetryButton = errorMessage.Button("Retry", 154, -74, ButtonLook.Main, SysMessageType.Common_Retry, ButtonSize.L),
        });
        return frame.Root;
    }

    /// <summary>Keeps the scroll bar at the right edge of the page, whose width can change.</summary>
    sealed class RightEdgeAlignment : Component
    {
        public required Widget Frame { get; init; }

        protected override void OnLateFrame() => Owner.LocalPosition = new((Frame.Width / 2) - 30, 0, 0);
    }
}
