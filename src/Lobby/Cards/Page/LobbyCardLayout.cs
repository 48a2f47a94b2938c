using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The layout of the card page: the batter with the used cards on the left, the collection on the right.</summary>
static class LobbyCardLayout
{
    const float SlotTop = 238, SlotStep = 118, GearX = 86, SkillX = 682, BatterX = 384, FirstStatX = -297;
    const float PanelWidth = 812, ListWidth = 796, ListHeight = 540, TabsWidth = 744;

    const float FadeHeight = 18;

    /// <summary>The icons in empty equipment slots.</summary>
    static readonly string[] gearSigns = ["q_bat", "q_cap", "q_goggles", "Gear_GoldenPin_S"];

    /// <summary>The icons in empty skill slots. The last slot has no icon, because it is always locked.</summary>
    static readonly string[] skillSigns = ["Sk_BigBarrel_S", "Sk_Umbrella_S", "Sk_BallReader_S", ""];

    static readonly SysMessageType[] gearKinds =
    [
        SysMessageType.CardManage_Bats, SysMessageType.CardManage_Caps, SysMessageType.CardManage_Goggles,
        SysMessageType.CardManage_Accessories,
    ];

    static readonly SysMessageType[] skillKinds =
    [
        SysMessageType.CardManage_BattingSkills, SysMessageType.CardManage_PrankSkills, SysMessageType.CardManage_BallSkills,
    ];

    [Template(LobbyCardUI.Path)]
    static SceneObject Build()
    {
        var page = new Panel("LobbyCardUI");
        var left = page.AtEdge("Left", -1, 0);
        const float behindPlate = 130;
        var stage = left.Sprite("Stage", "stage_tangerine", BatterX, -134, 420, 99);
        var batter = left.Batter("Batter", height: 1000 + behindPlate, below: BatterModelView.Margin + behindPlate);
        batter.MoveTo(BatterX, -144, 0.52f);
        var turn = left.Group("Turn", BatterX, 70, 420, 460).Attach(new BatterDragRotator { Batter = batter });
        turn.Owner.Attach(new BatterPinchZoom { Batter = batter, Stage = stage });
        var status = Status(left, out var best, out var bestNote);

        var panel = page.AtEdge("Right", 1, 0).Frame("Panel", -433, -29, PanelWidth, 564, hasSeam: false);
        var tabs = panel.Tabs(
            "Tabs", 0, 282, TabsWidth,
            SysMessageType.CardManage_Batters, SysMessageType.CardManage_Gear, SysMessageType.CardManage_Skills,
            SysMessageType.CardManage_Balls);
        page.Attach(new LobbyCardUI
        {
            Batter = batter,
            Turn = turn,
            EquippedCards = left.Attach(new EquippedCardsUI
            {
                Gear = Slots(left, "Gear", GearX, SysMessageType.CardManage_Gear, gearSigns),
                Skills = Slots(left, "Skill", SkillX, SysMessageType.CardManage_Skills, skillSigns),
            }),
            StatusInfo = status,
            EquipBestButton = best,
            BestEquippedNote = bestNote,
            Tabs = tabs,
            Contents =
            [
                Content(panel, "Batters", () => User.BatterCardNotice.GetNewItemCount(), () => User.BatterCardNotice.SaveData(),
                    stack => [Section(stack, SysMessageType.None, static () => User.BatterCards)]),
                Content(
                    panel, "Gear", () => User.EquipmentCardNotice.GetNewItemCount(), () => User.EquipmentCardNotice.SaveData(),
                    stack => [.. EquippedCardsUI.GearOrder.Select((type, i) =>
                        Section(stack, gearKinds[i], () => User.EquipmentCards.Where(card => card.EquipType == type)))]),
                Content(panel, "Skills", () => User.SkillCardNotice.GetNewItemCount(), () => User.SkillCardNotice.SaveData(),
                    stack => [.. skillKinds.Select((kind, i) =>
                        Section(stack, kind, () => User.SkillCards.Where(card => card.SlotIndex == i)))]),
                Content(panel, "Balls", () => User.BallItemNotice.GetNewItemCount(), () => User.BallItemNotice.SaveData(),
                    stack => [Balls(stack)]),
            ],
            BadgeLabels =
            [
                .. Enumerable.Range(0, 4).Select(
                    i => panel.Badge($"New{i}", (i + 0.5f) * TabsWidth / 4 - TabsWidth / 2 + 84, 350, "sun")),
            ],
        });
        return page;
    }

    static EquippedCardSlot[] Slots(Widget side, string name, float x, SysMessageType head, string[] kinds)
    {
        side.Label($"{name}Head", x, SlotTop + 71, 112, Style.Outlined(17) with { MinScale = 0.6f }, head);
        return
        [
            .. kinds.Select((kind, i) =>
            {
                var slot = side.GearSlot($"{name}{i}", x, SlotTop - i * SlotStep, kind);
                return slot.Owner.Attach(new EquippedCardSlot { Slot = slot });
            }),
        ];
    }

    static LobbyCardStatusUI Status(Widget left, out Button best, out Widget bestNote)
    {
        var group = left.Group("Status", BatterX, -258);
        var plate = group.Frame("Plate", 0, 0, 704, 104, "night", hasSeam: false);
        const float bestX = 257, bestWidth = 162;
        best = plate.Button("Best", bestX, 3, ButtonLook.Confirm, SysMessageType.CardManage_AutoEquip, ButtonSize.S, bestWidth);
        bestNote = plate.Group("IsBest", bestX, 0, bestWidth, 58);
        bestNote.Sprite("Tick", "mark_used", -66, 0, 30, 30);
        var style = Style.Bold(18, Palette.MintLight) with { MinScale = 0.6f };
        bestNote.Label("Words", 17, 0, 124, style, SysMessageType.CardManage_AutoEquip);
        return group.Attach(new LobbyCardStatusUI
        {
            Pow = Stat(SysMessageType.CardManage_Power, FirstStatX, 111),
            Con = Stat(SysMessageType.CardManage_Contact, -178, 127),
            Imp = Stat(SysMessageType.CardManage_Impact, -54, 121),
            Ball = Stat(SysMessageType.CardManage_Flightspeed, 88, 163),
            BatterName = group.FramedLabel("Name", 0, 74, 150, 50, "tile_cream", 260, 52, Style.Bold(27, Palette.Ink)),
        });

        Label Stat(SysMessageType name, float x, float width)
        {
            const float padding = 30;
            plate.Label($"{name}", x, 18, width - padding, Style.Bold(15, Palette.Stone) with { MinScale = 0.74f }, name);
            if (x > FirstStatX)
                plate.Sprite("Line", "white", x - width / 2, -2, 3, 54).Color = Palette.Opponent;
            return plate.Label("Sum", x, -17, width - padding, Style.Bold(30, Palette.Sun) with { MinScale = 0.74f });
        }
    }

    static CardPageTab Content(
        Widget panel, string name, Func<int> countNew, Action saveSeen, Func<Widget, CardCollectionSection[]> tables)
    {
        var content = panel.Group(name, 0, 2);
        var list = content.AddChild(new ScrollList("List", 0, 0, ListWidth, ListHeight, depth: 1));
        var tab = content.Attach(new CardPageTab
        {
            List = list,
            VerticalStack = list.Content.Attach(new VerticalStack()),
            Tables = tables(list.Content),
            CountNew = countNew,
            SaveSeen = saveSeen,
        });
        content.AddChild(new Panel("Front", depth: 2)).AddChild(
            new ScrollEdgeFade("More", 0, (FadeHeight - ListHeight) / 2, ListWidth, FadeHeight, Palette.Cream)
            {
                List = list,
                GetCutHeight = tab.GetCutHeight,
            });
        return tab;
    }

    static CardCollectionSection Section(Widget stack, SysMessageType head, Func<IEnumerable<UserCardData>> source)
    {
        var section = Place(stack, head == SysMessageType.None ? 0 : CardCollectionSection.HeadHeight, out var grid);
        var summary = BuildSummary(section);
        if (head == SysMessageType.None)
            return section.Attach(new LobbyCardTableUI { Grid = grid, Source = source, Summary = summary });
        var line = section.Group("Head", 0, -CardCollectionSection.HeadHeight / 2, 732, CardCollectionSection.HeadHeight);
        line.Label("Kind", -366, 0, 500, Style.Bold(22, Palette.OpponentShade), head, TextAlign.Left);
        var sum = line.Label("Sum", 366, 0, 100, Style.Bold(19, Palette.StoneShade), "", TextAlign.Right);
        return section.Attach(new LobbyCardTableUI { Grid = grid, Source = source, CardCountLabel = sum, Summary = summary });
    }

    /// <summary>Creates the panel that fills a section's last row and says how many cards the player owns.</summary>
    static CardCollectionSummary BuildSummary(Widget section)
    {
        var place = section.Group("Rest", 0, 0, CardTile.Width, CardTile.Height);
        place.AddChild(new StitchedBorder(Palette.ClayLight, inset: 6));
        return place.Attach(new CardCollectionSummary
        {
            Sign = place.Sprite("Sign", "q_box", 0, 56, 84, 84),
            CardCountLabel = place.Label("Sum", 0, -12, 140, Style.Bold(38, Palette.OpponentShade)),
            NoteLabel = place.Label(
                "Words", 0, -64, 0, Style.Bold(18, Palette.OpponentShade) with { LineHeight = 1.5f, MinScale = 0.7f }, "",
                lines: 2),
        });
    }

    static BallCollectionSection Balls(Widget stack) =>
        Place(stack, 0, out var grid).Attach(new BallCollectionSection { Grid = grid });

    static Widget Place(Widget stack, float headHeight, out Grid grid)
    {
        var section = stack.AddChild(new Widget($"Section{stack.Children.Count}") { Pivot = new Vector2(0.5f, 1) });
        var tiles = section.Group("Tiles", -1.5f * CardTile.StepX, -headHeight - 127);
        grid = tiles.Attach(
            new Grid { Columns = CardCollectionSection.Columns, CellWidth = CardTile.StepX, CellHeight = CardTile.StepY });
        return section;
    }
}
