using Engine;

/// <summary>Chooses the ball for the next pitches from those that the player owns.</summary>
public sealed class UIBallItem : InGameMember
{
    const int MostShown = 9999;
    UserBallItem? selected;

    public required Button ItemBtn { get; init; }
    public required Image BallTex { get; init; }
    public required Label BallNumLb { get; init; }
    public required Widget List { get; init; }
    public required ClosesOutside Opening { get; init; }
    public required Label NameLb { get; init; }
    public required UIBallItemSlot[] Slots { get; init; }

    public override void Init()
    {
        base.Init();
        List.Hide();
        ItemBtn.Clicked = Opening.Toggle;
        var place = 0;
        foreach (var item in User.BallItems)
        {
            if (place >= Slots.Length || (place > 0 && item.TotalCount <= 0))
                continue;
            var slot = Slots[place++];
            slot.SetItem(item);
            slot.Button.Clicked = () => OnClickBallItem(slot);
        }
        foreach (var unused in Slots[place..])
            unused.Owner.Hide();
        SelectItem(Match.NextBallId);
        Owner.SetActive(selected is not null);
    }

    /// <summary>Counts may have changed; a ball that has run out gives way to the basic one.</summary>
    public void CheckBallItem()
    {
        foreach (var slot in Slots)
            slot.ResetCount();
        if (selected is null || (selected.TotalCount <= 0 && selected.Id != BallItem.Plain))
            SelectItem(BallItem.Plain);
        else
            BallNumLb.Text = CountOf(selected);
    }

    public static string CountOf(UserBallItem item) => item.Id == BallItem.Plain ? "∞"
        : item.TotalCount > MostShown ? $"{MostShown}+"
        : $"{item.TotalCount}";

    void OnClickBallItem(UIBallItemSlot slot)
    {
        if (slot.Item is { } item && (item.TotalCount > 0 || item.Id == BallItem.Plain))
            SelectItem(item.Id);
        List.Vanish();
    }

    void SelectItem(int id)
    {
        foreach (var slot in Slots)
        {
            slot.IsSelected = slot.Item?.Id == id;
            if (slot.IsSelected)
                selected = slot.Item;
        }
        if (selected?.GetData() is not { } ball)
            return;
        Match.NextBallId = selected.Id;
        NameLb.Show((SysMessageType)ball.ConsumableBallNameId);
        BallTex.SetPicture(Common.GetItemResource(ItemKind.Ball, selected.Id));
        BallNumLb.Text = CountOf(selected);
    }
}

public sealed class UIBallItemSlot : Component
{
    public required Button Button { get; init; }
    public required Image BallTex { get; init; }
    public required Label BallNumLb { get; init; }

    public UserBallItem? Item { get; private set; }

    public bool IsSelected
    {
        get => Button.Face.Sprite == "tile_tangerine";
        set => Button.Face.Sprite = value ? "tile_tangerine" : "tile_night";
    }

    public void SetItem(UserBallItem item)
    {
        Item = item;
        Owner.Show();
        BallTex.SetPicture(Common.GetItemResource(ItemKind.Ball, item.Id));
        ResetCount();
    }

    public void ResetCount()
    {
        if (Item is null)
            return;
        BallNumLb.Text = UIBallItem.CountOf(Item);
        Button.IsGrey = Item.TotalCount <= 0 && Item.Id != BallItem.Plain;
    }
}

static class BallItemLayout
{
    const int Slots = 14, Columns = 7;
    const float Step = 96;

    /// <summary>Its origin is the middle of the button; the list opens above it, to the right.</summary>
    [Template("UI/Prefabs/InGame/BallItem")]
    static SceneObject Build()
    {
        const float width = (Columns * Step) + 32;
        var panel = new Panel("BallItem", depth: 20);
        var open = panel.TileButton("Open", 0, 0, 84, 84, "tile_night");
        var list = panel.Group("List", -42, 64, width);
        list.Frame("Back", width / 2, 128, width, 256, "night", hasSeam: false);
        var slots = new UIBallItemSlot[Slots];
        for (var i = 0; i < Slots; i++)
        {
            var slot = list.TileButton($"{i}", 16 + (i % Columns + 0.5f) * Step, 160 - i / Columns * Step, 88, 88, "tile_night");
            slots[i] = slot.Attach(new UIBallItemSlot
            {
                Button = slot,
                BallTex = slot.Content.Sprite("Ball", "", 0, 8, 64, 64),
                BallNumLb = slot.Content.Label("Count", 0, -28, 78, Style.Lined(16)),
            });
        }
        panel.Attach(new UIBallItem
        {
            ItemBtn = open,
            BallTex = open.Content.Sprite("Ball", "", 0, 8, 66, 66),
            BallNumLb = open.Content.Label("Count", 0, -28, 78, Style.Lined(18)),
            List = list,
            Opening = panel.Attach(new ClosesOutside { Opened = list }),
            NameLb = list.Label("Name", 24, 228, 500, Style.LabelLight, "", TextAlign.Left),
            Slots = slots,
        });
        return panel;
    }
}
