/*
 * Creates the widgets of the quest popup and hands them to the components that fill them. Build
 * makes the frame, then calls Reward once and Quest once per row, while Gift is only passed on as
 * a delegate, so that QuestDaily can make tiles when it needs them. Pictures and texts left empty
 * here get their content from the components at run time. Positions are relative to the parent
 * widget, with y growing upwards, so moving a group moves everything in it.
 */
using System.Numerics;
using Engine;

/// <summary>Builds the quest popup, with the quest box on the left, the quests on the right, and the daily gifts below.</summary>
static class QuestPopupLayout
{
    /// <summary>
    /// Three rows fill the space above the gifts: the last is centred at y = -29 and ends at -89.5,
    /// while the gifts' heading is at -138. A fourth would be centred at -188 and cover that
    /// heading.
    /// </summary>
    const int Quests = 3;
    /// <summary>
    /// A step of 159 with rows 121 high leaves a gap of 38. The three rows span y = -89.5 to 349.5,
    /// nearly the same as the quest box, which is 444 high and centred at 130.
    /// </summary>
    const float QuestX = 205, FirstQuest = 289, QuestStep = 159, QuestWidth = 902, QuestHeight = 121;
    /// <summary>
    /// The width holds five gifts with the stack's gap of 16: 5 * 250 + 4 * 16 = 1314. Change these
    /// numbers together.
    /// </summary>
    const float HeadY = -138, GiftY = -275, GiftsWidth = 1314, GiftWidth = 250, GiftHeight = 192;

    /// <summary>Left edge and width of a quest's texts.</summary>
    const float WordsX = -332, WordsWidth = 350;

    /// <summary>X position of a quest's reward, and of the progress bar below the reward.</summary>
    const float GainX = 150;

    /// <summary>Width of a quest's progress bar.</summary>
    const float GainWidth = 212;

    /// <summary>
    /// Shared by the Collect and Swap buttons, which lie on top of each other, so only one of them
    /// should be visible at a time. They span x = 279 to 431, between the progress bar, which ends
    /// at 256, and the row's edge at 451.
    /// </summary>
    const float ButtonX = 355, ButtonWidth = 152;

    /// <summary>
    /// Counts from 0 at the top: quest 0 is at y = 289, quest 1 at 130 and quest 2 at -29. The
    /// index isn't checked.
    /// </summary>
    public static Vector3 GetPosition(int quest) => new(QuestX, FirstQuest - quest * QuestStep, 0);

    [Template(QuestPopup.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("QuestPopupUI", 1400, 816, SysMessageType.Quest_Page);
        var box = frame.Box;
        box.Label("GiftsTitle", -650, HeadY, 600, Style.Bold(27, Palette.Ink), SysMessageType.Quest_DailyGifts, TextAlign.Left);
        // Both the stack and the tiles from MakeGift go into this group, so the stack can arrange
        // the tiles.
        var gifts = box.Group("Gifts", 0, GiftY, GiftsWidth, GiftHeight);
        // The initializer runs before Attach, so the box, the quests and the gifts are complete
        // when QuestPopup is attached.
        frame.Root.Attach(new QuestPopup
        {
            QuestReward = Reward(box),
            QuestItems = [.. Enumerable.Range(0, Quests).Select(i => Quest(box, $"Quest{i}", GetPosition(i)))],
            QuestDaily = gifts.Attach(new QuestDaily
            {
                TimeLb = box.Timer("NewIn", 560, HeadY),
                Line = gifts.Attach(new HorizontalStack { Gap = 16 }),
                MakeGift = () => Gift(gifts),
            }),
        });
        return frame.Root;
    }

    static QuestReward Reward(Widget parent)
    {
        var card = parent.Frame("QuestBox", -466, 130, 388, 444, "white", hasSeam: false);
        // Has no picture yet, because QuestRewardInit sets the one of the current stadium.
        var park = card.AddChild(
            new Image("Park", "", 0, 89, 350, 242) { PictureBox = new Vector4(0.14f, 0, 0.86f, 0.92f), Corner = 14 });
        // Extends 4 units beyond the picture on each side, which makes it an outline.
        card.Sprite("Line", "box_line_white", 0, 89, 358, 250).Color = Palette.Ink;
        // QuestReward hides the gauge's parent when the box is full, so whatever must make way for
        // the Open button belongs in this group.
        var points = card.Group("Points");
        points.Label("Note", 0, -132, 340, Style.Text with { Size = 19 }, SysMessageType.Quest_PointsFillBox);
        // Moved 20 to the right to make room for the sign: together they span x = -168 to 168,
        // centred on the card.
        var gauge = points.Gauge("Gauge", 20, -184, 296, "XL", "sun");
        return card.Attach(new QuestReward
        {
            BgTex = park,
            RewardTex = card.Sprite("Box", "", 0, 100, 220, 220),
            StadiumName = card.FramedLabel("Stadium", 0, -36, 0, 38, "ribbon_night", 230, 36, Style.Bold(18, Color.White)),
            BoxName = points.Label("Name", 0, -93, 340, Style.Bold(27, Palette.Ink)),
            Gauge = gauge,
            GaugeIcon = points.Sprite("Sign", QuestItem.PointSpriteName, -134, -182, 68, 68),
            RewardBtn = card.Button("Open", 0, -150, ButtonLook.Main, SysMessageType.Common_Open, ButtonSize.L, 340),
            InfoButton = card.RoundButton("Info", 140, 180, "cream", "sign_info", 52),
        });
    }

    /// <summary>
    /// The groups Next, Closed and Quest are alternative contents of one row. Their texts cover the
    /// same area, so they are readable only one at a time. Of the place, only X and Y are used.
    /// </summary>
    static QuestItem Quest(Widget parent, string name, Vector3 place)
    {
        var row = parent.SmallPanel(name, place.X, place.Y, QuestWidth, QuestHeight, "white");
        var next = row.Group("Next");
        var close = row.Group("Closed");
        var park = close.CroppedPicture("Park", -368, 0, 142, 106);
        park.Widget.LockMark("Lock", 60, -41, 42);
        next.Sprite("Clock", "sign_clock", -388, 4, 54, 54).Color = Palette.StoneShade;
        var quest = row.Group("Quest");
        var info = quest.Label(
            "Info", WordsX, QuestItem.InfoY, WordsWidth,
            Style.Text with { Size = 20, MinScale = 0.8f, LineHeight = 1.4f }, "", TextAlign.Left, lines: 2);
        // With the pivot at the top left, the first line stays at the same height whether the text
        // has one line or two.
        info.Pivot = new(0, 1);
        // The reward icon's left edge, -88 - 18 = -106, lines up with that of the 212 wide
        // progress bar. The bar isn't in this group, so hiding the group leaves the bar visible.
        var gain = quest.Group("Gain", GainX);
        var figures = Style.Bold(22, Palette.Ink) with { MinScale = 0.6f };
        return row.Attach(new QuestItem
        {
            Back = row,
            QuestInfo = quest,
            QuestIcon = quest.Sprite("Icon", "", -388, 0, 72, 72),
            NameLb = quest.Label(
                "Name", WordsX, QuestItem.NameY, WordsWidth, Style.Bold(22, Palette.Ink) with { MinScale = 0.7f }, "",
                TextAlign.Left),
            InfoLb = info,
            RewardGroup = gain,
            Gauge = quest.Gauge("Gauge", GainX, -21, GainWidth, "L", "sun"),
            RewardIcon = gain.Sprite("RewardIcon", "ico_gold", -88, 0, 36, 36),
            RewardAmountLabel = gain.Label("Reward", -62, 0, 82, figures, "", TextAlign.Left),
            PointIcon = gain.Sprite("PointIcon", QuestItem.PointSpriteName, 48, 0, 36, 36),
            PointCntLb = gain.Label("Points", 70, 0, 40, figures, "", TextAlign.Left),
            RewardBtn = quest.Button(
                "Collect", ButtonX, 2, ButtonLook.Confirm, SysMessageType.Common_Collect, width: ButtonWidth),
            ResetBtn = quest.Button(
                "Swap", ButtonX, 2, ButtonLook.Plain, SysMessageType.Quest_Swap, ButtonSize.S, ButtonWidth),
            New = (Widget)row.Tag("New", -408, 62, 108, SysMessageType.Common_New).Parent!,
            NextQuest = next.Label("Time", -326, 2, 640, Style.Bold(25, Palette.Ink), "", TextAlign.Left),
            ClosedPark = park,
            Close = close.Label(
                "Words", -258, 2, 640, Style.Bold(20, Palette.StoneShade) with { MinScale = 0.7f }, "", TextAlign.Left),
        });
    }

    /// <summary>
    /// Makes one tile per call. It starts at 0, 0 because the stack in the row determines its
    /// place.
    /// </summary>
    static QuestDailyReward Gift(Widget row)
    {
        // The tick, the padlock, the Collect button and the timer share the height "last", as they
        // show different states of a gift.
        const float middle = 16, last = -57;
        var tile = row.SmallPanel("Gift", 0, 0, GiftWidth, GiftHeight, "white");
        // The tick sign is a child of this disc, so CompleteObj switches both.
        var tick = tile.Sprite("Taken", "round_mint", 0, last, 50, 50);
        tick.Sprite("Tick", "sign_tick", 0, 2, 28, 28);
        var padlock = tile.Sprite("Locked", "sign_lock", 0, last, 42, 42);
        padlock.Color = Palette.StoneShade;
        tile.Sprite("Sign", QuestItem.PointSpriteName, 34, middle, 36, 36);
        return tile.Attach(new QuestDailyReward
        {
            Back = tile,
            ItemSpr = tile.Sprite("Picture", "", -34, middle, 68, 68),
            NameLb = tile.Label("Name", 0, 71, 222, Style.Bold(19, Palette.Ink) with { MinScale = 0.78f }),
            PointLb = tile.Label("Points", 56, middle, 56, Style.Bold(20, Palette.Ink), "", TextAlign.Left),
            ItemBtn = tile.Button("Collect", 0, last, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.S, 196),
            CompleteObj = tick,
            TimeLb = tile.Timer("Time", 0, last, maxWidth: 200),
            Padlock = padlock,
        });
    }
}
