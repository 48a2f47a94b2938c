/*
 * Builds the widget tree of the tutorial screen as a template, which TutorialScreen.Open looks up
 * by TutorialScreen.Path. Build creates the panels and the content group, Pointer and Speech fill
 * that group and return their components, and the TutorialScreen component receives both. At run
 * time it shows, hides and fades the content as a whole.
 */
using Engine;

static class TutorialScreenLayout
{
    /// <summary>The depth of the tutorial screen, which is in front of all popups.</summary>
    const int Depth = 15_000;

    [Template(TutorialScreen.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("TutorialStep", depth: Depth);
        // The shade is a panel of its own, outside the content, so fading the content leaves it
        // alone. Its depth of 14,999 puts it just behind the screen's 15,000.
        var shade = screen.AddChild(new Panel("Shade", depth: Depth - 1));
        var content = screen.Group("Content");
        // Initialisers run in the order written, so Pointer adds its group to the content before
        // Speech does.
        screen.Attach(new TutorialScreen { Content = content, Highlight = Pointer(content, shade), Bubble = Speech(content) });
        return screen;
    }

    static TutorialHighlight Pointer(Widget content, Panel shade)
    {
        var pointer = content.Group("Pointer");
        var frame = pointer.Group("Frame");
        var arrow = pointer.Group("Way");
        arrow.Sprite("Arrow", "way_arrow", 28, 0, 84, 84);
        // The shade sprites belong to the shade panel, while the frame, ring, arrow and hand fade
        // with the content.
        return pointer.Attach(new TutorialHighlight
        {
            Shade = shade,
            Shades = [.. Enumerable.Range(0, 4).Select(i => shade.Sprite($"{i}", "white").WithColor(Palette.Ink))],
            Frame = frame,
            Lines = [.. Enumerable.Range(0, 4).Select(i => frame.Sprite($"{i}", "box_line_white").WithColor(Palette.Sun))],
            Ring = pointer.Sprite("Ring", "ring").WithColor(Palette.Sun),
            Arrow = arrow,
            Hand = pointer.Sprite("Hand", "pointing_hand"),
        });
    }

    static CoachSpeechBubble Speech(Widget content)
    {
        var speech = content.Group("Speech");
        const float width = CoachSpeechBubble.CoachWidth, height = CoachSpeechBubble.CoachHeight, rim = 14;
        var coach = speech.SmallPanel("Coach", 0, height / 2, width, height);
        // The picture is 14 units smaller than its panel in both directions, and the coach is 10
        // units lower than the picture.
        coach.CoachInPark(0, 0, width - rim, height - rim, coachSize: height - 24);
        var bubble = speech.Sprite("Bubble", "bubble_cream");
        var portrait = bubble.CoachInPark(
            0, 0, CoachSpeechBubble.PortraitWidth, CoachSpeechBubble.PortraitHeight,
            coachSize: CoachSpeechBubble.PortraitHeight - 16);
        // The buttons are children of the bubble because TutorialScreen.AcceptsTouch admits
        // content painted above Back.
        return speech.Attach(new CoachSpeechBubble
        {
            Coach = coach,
            Portrait = (Widget)portrait.Owner,
            Back = bubble,
            Tail = bubble.Sprite("Tail", "bubble_tail_cream"),
            TextLabel = bubble.Label(
                "Words", 0, 0, 400, Style.Message with { Size = 25, LineHeight = 1.35f, MinScale = 0.7f }, "",
                TextAlign.Left, lines: 5),
            TaskLabel = bubble.Label(
                "Task", 0, 0, 400, Style.Bold(31, Palette.Ink) with { MinScale = 0.8f }, "", TextAlign.Left, lines: 2),
            Next = bubble.Button("Next", 0, 0, ButtonLook.Main, SysMessageType.Common_Next, ButtonSize.S),
            Skip = bubble.Button("Skip", 0, 0, ButtonLook.Plain, SysMessageType.Common_Skip, ButtonSize.S),
            Part = bubble.FramedLabel("Part", 0, 0, 62, 34, "chip_night", 90, 24, Style.Bold(19, Palette.Sun)),
        });
    }
}
