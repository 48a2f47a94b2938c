using System.Numerics;
using Engine;

/// <summary>The quest box left, the quests beside it, and below them the gifts of the day.</summary>
static class QuestPopupLayout
{
    const int Quests = 3, Gifts = 5;
    const float QuestX = 205, FirstQuest = 278, QuestStep = 136, QuestWidth = 902, QuestHeight = 112;
    const float GiftY = -236, FirstGift = -532, GiftStep = 266, GiftWidth = 250, GiftHeight = 188;

    public static Vector3 PlaceOf(int quest) => new(QuestX, FirstQuest - quest * QuestStep, 0);

    [Template(QuestPopup.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("QuestPopupUI", 1400, 790, SysMessageType.Quest_Page);
        var box = frame.Box;
        box.Label("GiftsTitle", -650, -94, 600, Style.Heavy(30, Palette.Ink), SysMessageType.Quest_DailyGifts, TextAlign.Left);
        frame.Root.Attach(new QuestPopup
        {
            QuestReward = Reward(box),
            QuestItems = [.. Enumerable.Range(0, Quests).Select(i => Quest(box, $"Quest{i}", PlaceOf(i)))],
            QuestDaily = box.Group("Gifts").Attach(new QuestDaily
            {
                TimeLb = box.Timer("NewIn", 560, -94),
                QuestDailyRewards =
                    [.. Enumerable.Range(0, Gifts).Select(i => Gift(box, $"Gift{i}", FirstGift + i * GiftStep, GiftY))],
            }),
        });
        return frame.Root;
    }

    static QuestReward Reward(Widget parent)
    {
        var card = parent.Frame("QuestBox", -466, 142, 388, 394, "white", hasSeam: false);
        var park = card.AddChild(new Image("Park", "", 0, 62, 350, 228) { PictureBox = new Vector4(0.1f, 0, 0.9f, 1) });
        card.Sprite("Line", "box_line_white", 0, 62, 358, 236).Color = Palette.Ink;
        var points = card.Group("Points");
        var gauge = points.Gauge("Gauge", 18, -140, 310, "XL", "sun");
        return card.Attach(new QuestReward
        {
            BgTex = park,
            RewardTex = card.Sprite("Box", "", 0, 54, 220, 220),
            StadiumName = card.Framed("Stadium", -28, 176, 0, 38, "ribbon_night", 230, 36, Style.Heavy(18, Color.White)),
            BoxName = points.Label("Name", 0, -82, 340, Style.HeadInk),
            Gauge = gauge,
            GaugeIcon = points.Sprite("Star", "star_sun_L", -144, -138, 80, 80),
            RewardBtn = card.Button("Open", 0, -118, ButtonLook.Main, SysMessageType.Common_Open, ButtonSize.L, 340),
            BtnInfo = card.RoundButton("Info", 142, 144, "cream", "sign_info", 52),
        });
    }

    static QuestItem Quest(Widget parent, string name, Vector3 place)
    {
        var row = parent.Tile(name, place.X, place.Y, QuestWidth, QuestHeight, "white");
        var next = row.Group("Next");
        var close = row.Group("Closed");
        close.Sprite("Padlock", "sign_lock", -388, 4, 54, 54);
        var quest = row.Group("Quest");
        return row.Attach(new QuestItem
        {
            Back = row,
            QuestInfo = quest,
            QuestIcon = quest.Sprite("Icon", "", -388, 4, 84, 84),
            NameLb = quest.Label(
                "Name", -332, 40, 420, Style.Heavy(25, Palette.Ink) with { SmallestShare = 0.7f }, "", TextAlign.Left),
            InfoLb = quest.Label(
                "Info", -332, 7, 430, Style.Text with { Size = 17, SmallestShare = 0.88f, LineHeight = 1.1f }, "", TextAlign.Left,
                lines: 2),
            Gauge = quest.Gauge("Gauge", -130, -35, 404, "L", "sun"),
            Done = quest.Label("Done", -332, -30, 300, Style.Lined(30), SysMessageType.Quest_Done, TextAlign.Left),
            RewardIcon = quest.Sprite("RewardIcon", "ico_gold", 116, 28, 46, 46),
            RewardCntLb = quest.Label(
                "Reward", 145, 28, 98, Style.Heavy(27, Palette.Ink) with { SmallestShare = 0.6f }, "", TextAlign.Left),
            PointIcon = quest.Sprite("PointIcon", "star_sun_L", 116, -22, 48, 48),
            PointCntLb = quest.Label("Points", 145, -22, 98, Style.Heavy(27, Palette.Ink), "", TextAlign.Left),
            RewardBtn = quest.Button("Collect", 344, 2, ButtonLook.Confirm, SysMessageType.Common_Collect, width: 192),
            ResetBtn = quest.Button("Swap", 344, 2, ButtonLook.Plain, SysMessageType.Quest_Swap, ButtonSize.S, 160),
            New = (Widget)row.Tag("New", -398, 54, 120, SysMessageType.Common_New).Parent!,
            NextQuest = next.Label("Time", 0, 0, 700, Style.Heavy(27, Palette.Ink)),
            Close = close.Label(
                "Words", -332, 2, 640, Style.Heavy(27, Palette.Ink) with { SmallestShare = 0.7f }, "", TextAlign.Left),
        });
    }

    static QuestDailyReward Gift(Widget parent, string name, float x, float y)
    {
        var tile = parent.Tile(name, x, y, GiftWidth, GiftHeight, "white");
        var star = tile.Sprite("Star", "star_sun_L", -102, 72, 62, 62);
        var tick = tile.Sprite("Taken", "round_mint", 0, -50, 66, 66);
        tick.Sprite("Tick", "sign_tick", 0, 2, 38, 38);
        var padlock = tile.Sprite("Locked", "sign_lock", 0, -52, 44, 44);
        padlock.Color = Palette.StoneShade;
        return tile.Attach(new QuestDailyReward
        {
            Back = tile,
            ItemSpr = tile.Sprite("Picture", "", -62, 34, 92, 92),
            Count = tile.Label("Count", 50, 62, 130, Style.Lined(38) with { SmallestShare = 0.6f }),
            NameLb = tile.Label("Name", 50, 16, 150, Style.Heavy(16, Palette.Ink) with { SmallestShare = 0.88f }, "", lines: 2),
            PointLb = star.Label("Points", 0, -2, 40, Style.Lined(24)),
            ItemBtn = tile.Button("Collect", 0, -54, ButtonLook.Confirm, SysMessageType.Common_Collect, width: 204),
            CompleteObj = tick,
            TimeLb = tile.Timer("Time", 0, -52, mostWidth: 200),
            Padlock = padlock,
        });
    }
}
