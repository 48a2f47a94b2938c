using Engine;
using SwingvaleGame;

/// <summary>A button that opens a list of balls. The player selects the ball for the next pitches.</summary>
public sealed class UIBallItem : InGameMember
{
    public const int Columns = 5;
    public const float Step = 96;

    /// <summary>Distance from the centre of the button up to the lower edge of the list that it opens.</summary>
    public const float ListY = 64;

    const int MaxShown = 9999, MinColumns = 4;

    public required Button ItemBtn { get; init; }
    public required Image BallTex { get; init; }
    public required Label BallNumLb { get; init; }
    public required Widget List { get; init; }
    public required Widget Back { get; init; }
    public required DropdownToggle Opening { get; init; }
    public required Label NameLb { get; init; }
    public required UIBallItemSlot[] Slots { get; init; }

    public override void Init()
    {
        base.Init();
        List.Hide();
        Opening.ToggleBy(ItemBtn);
        var place = 0;
        foreach (var item in User.BallItems)
        {
            if (place >= Slots.Length || (place > 0 && item.TotalCount <= 0))
                continue;
            var slot = Slots[place++];
            slot.SetItem(item.Id);
            slot.Button.Clicked = () => OnClickBallItem(slot);
        }
        foreach (var unused in Slots[place..])
            unused.Owner.Hide();
        FitList(place);
        SelectItem(Match.NextBallId);
        Owner.SetActive(Array.Exists(Slots, static slot => slot.IsSelected));
    }

    /// <summary>Updates the number of balls of each kind. If the selected kind has run out, selects the plain ball.</summary>
    public void CheckBallItem()
    {
        foreach (var slot in Slots)
            slot.ResetCount();
        SelectItem(User.BallItems.Find(Match.NextBallId) is { TotalCount: > 0 } ? Match.NextBallId : BallItem.Plain);
        if (User.CurrentBallItemId != Match.NextBallId)
            SendSelection(); // repeats the request, because the last one may have been lost
    }

    public static string FormatCount(UserBallItem item) => item.Id == BallItem.Plain ? "∞"
        : item.TotalCount > MaxShown ? $"{MaxShown}+"
        : $"{item.TotalCount}";

    void FitList(int balls)
    {
        const float margin = 16, nameHeight = 48;
        var rows = (balls + Columns - 1) / Columns;
        List.Width = (Math.Clamp(balls, MinColumns, Columns) * Step) + (2 * margin);
        NameLb.Width = List.Width - 48;
        Back.Size = new(List.Width, nameHeight + (rows * Step) + margin);
        Back.LocalPosition = new(List.Width / 2, -Back.Height / 2, 0);
        List.LocalPosition = List.LocalPosition with { Y = ListY + Back.Height };
    }

    void OnClickBallItem(UIBallItemSlot slot)
    {
        List.FadeOut();
        if (slot.Item is not { } item || (item.TotalCount <= 0 && item.Id != BallItem.Plain))
            return;
        SelectItem(item.Id);
        SendSelection(); // sent even if the ball is already selected, because an earlier request may still be pending
    }

    /// <summary>Sends the selected ball to the server, if the server uses the selection in this game mode.</summary>
    static void SendSelection()
    {
        if (Match.Rules.IsSelectedBallUsed)
            Web.Request(new ConsumableEquipReq { ItemType = ItemKind.Ball, BasicId = Match.NextBallId });
    }

    void SelectItem(int id)
    {
        foreach (var slot in Slots)
            slot.IsSelected = slot.Item?.Id == id;
        if (User.BallItems.Find(id) is not { } selected || selected.GetData() is not { } ball)
            return;
        Match.NextBallId = id;
        NameLb.Show((SysMessageType)ball.ConsumableBallNameId);
        BallTex.SetPicture(Common.GetItemResource(ItemKind.Ball, selected.Id));
        BallNumLb.Text = FormatCount(selected);
    }
}

public sealed class UIBallItemSlot : Component
{
    public required Button Button { get; init; }
    public required Image BallTex { get; init; }
    public required Label BallNumLb { get; init; }

    int id;

    /// <summary>The ball in this slot. It is looked up each time, because the player's data can change during a match.</summary>
    public UserBallItem? Item => User.BallItems.Find(id);

    public bool IsSelected
    {
        get => Button.Face.Sprite == "tile_tangerine";
        set => Button.Face.Sprite = value ? "tile_tangerine" : "tile_night";
    }

    public void SetItem(int ball)
    {
        id = ball;
        Owner.Show();
        BallTex.SetPicture(Common.GetItemResource(ItemKind.Ball, ball));
        ResetCount();
    }

    public void ResetCount()
    {
        if (Item is null)
            return;
        BallNumLb.Text = UIBallItem.FormatCount(Item);
        Button.IsGrey = Item.TotalCount <= 0 && Item.Id != BallItem.Plain;
    }
}

static class UIBallItemLayout
{
    const int Slots = 14;

    /// <summary>Builds the button, and the list that opens above the button.</summary>
    [Template("UI/Prefabs/InGame/BallItem")]
    static SceneObject Build()
    {
        const float reach = 42;
        var panel = new Panel("BallItem", depth: 20);
        var open = panel.TileButton("Open", 0, 0, 84, 84, "tile_night");
        var list = panel.Group("List", -reach, UIBallItem.ListY);
        var back = list.Frame("Back", 0, 0, 0, 0, "night", hasSeam: false);
        var slots = new UIBallItemSlot[Slots];
        for (var i = 0; i < Slots; i++)
        {
            var (row, column) = int.DivRem(i, UIBallItem.Columns);
            var slot = list.TileButton(
                $"{i}", 16 + ((column + 0.5f) * UIBallItem.Step), -96 - (row * UIBallItem.Step), 88, 88, "tile_night");
            slots[i] = slot.Attach(new UIBallItemSlot
            {
                Button = slot,
                BallTex = slot.Content.Sprite("Ball", "", 0, 8, 64, 64),
                BallNumLb = slot.Content.Label("Count", 0, -28, 78, Style.Outlined(16)),
            });
        }
        panel.Attach(new UIBallItem
        {
            ItemBtn = open,
            BallTex = open.Content.Sprite("Ball", "", 0, 8, 66, 66),
            BallNumLb = open.Content.Label("Count", 0, -28, 78, Style.Outlined(18)),
            List = list,
            Back = back,
            Opening = panel.Attach(new DropdownToggle { Menu = list, ButtonReach = reach }),
            NameLb = list.Label("Name", 24, -28, 0, Style.LabelLight, "", TextAlign.Left),
            Slots = slots,
        });
        return panel;
    }
}
