/*
 * Lets the player pick which of the batter's skill slots a new skill goes into. Setting shows the
 * skill and fills each slot with the one it holds now, and a click on a slot sends the equip
 * request with that slot's index. The layout at the end builds one tile per slot, from left to
 * right in index order. The popup closes whether the request succeeds or fails.
 */
using Engine;

/// <summary>A popup for choosing a skill's slot.</summary>
public sealed class LobbySkillSelectPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbySkillSelectPopupUI";

    public required UserCardItemBigUI Card { get; init; }
    /// <summary>
    /// The position in this array is the slot index, both for reading the batter's skills and for
    /// the request, so the order must not change.
    /// </summary>
    public required SkillSlot[] Slots { get; init; }

    public void Setting(UserSkillCard data)
    {
        Card.Setting(data);
        var batter = User.GetCurrentBatterCard();
        for (var i = 0; i < Slots.Length; i++)
        {
            // The handlers need their own copy, because a for loop has a single variable for all
            // rounds. With i itself, each click would send the value after the loop, Slots.Length.
            var slotIndex = i;
            // The batter only refers to the skill by its id, so the player's own card is looked up
            // for display. Without a batter or a skill in this place, the slot is shown as empty.
            Slots[i].Setting(batter?.SkillCards[i] is { } equipped ? User.SkillCards.Find(equipped.SkillBasicId) : null);
            Slots[i].Button.Clicked = () => OnClickSkillButton(data, slotIndex);
        }
    }

    void OnClickSkillButton(UserSkillCard data, int slotIndex)
    {
        var request = LobbyCardUI.CreateEquipRequest(data);
        // Counts from zero: the tile named "Skill1" sends 0.
        request.Position = slotIndex;
        this.Ask(request, _ =>
        {
            LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ShowEquipped(data);
            Owner.Destroy();
        }, failed: Owner.Destroy);
    }
}

/// <summary>A skill slot of the batter, with the skill that would be replaced.</summary>
public sealed class SkillSlot : Component
{
    public required Button Button { get; init; }
    public required EquippedCardSlot Slot { get; init; }
    public required Label Name { get; init; }

    /// <summary>Says whether a click replaces the current skill or fills an empty slot.</summary>
    public required Label ActionLabel { get; init; }

    /// <summary>
    /// Null stands for an empty slot: it has no name, and its label offers "use" instead of
    /// "change".
    /// </summary>
    public void Setting(UserSkillCard? equipped)
    {
        Slot.SettingSimple(equipped);
        // Comes after SettingSimple, so that the mark stays hidden whatever that call has set.
        Slot.Slot.LevelUpMark.Hide();
        Name.Text = equipped?.GetName() ?? "";
        ActionLabel.Show(equipped is null ? SysMessageType.CardManage_Use : SysMessageType.Common_Change);
    }
}

static class LobbySkillSelectLayout
{
    /// <summary>
    /// The tiles have their centres at -52, 170, 392 and so on. They are 206 wide, which leaves
    /// gaps of 16. A fourth tile would end at 717, beyond the frame's edge at 550, so more than
    /// three slots need other sizes.
    /// </summary>
    const float FirstPlace = -52, PlaceStep = 222;

    [Template(LobbySkillSelectPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LobbySkillSelectPopupUI", 1100, 450, SysMessageType.CardManage_WhichPlace);
        var card = frame.Box.UserCardBig("Card", -372, 2);
        card.Owner.LocalScale = new(0.62f);
        frame.Box.Sprite("Arrow", "sign_arrow", -212, -14, 96, 96).Color = Palette.Tangerine;
        frame.Root.Attach(new LobbySkillSelectPopupUI
        {
            Card = card,
            Slots =
            [
                .. Enumerable.Range(0, EquippedCardsUI.SkillSlotCount)
                    .Select(i => Place(frame.Box, $"Skill{i + 1}", FirstPlace + i * PlaceStep)),
            ],
        });
        return frame.Root;
    }

    static SkillSlot Place(Widget box, string name, float x)
    {
        var tile = box.TileButton(name, x, -14, 206, 316, "panel_white");
        tile.Attach(new PulseAnimation());
        var slot = tile.Content.GearSlot("Slot", 0, 62);
        // The whole tile is the button, so the slot inside it must not react to clicks itself.
        slot.Button.IsEnabled = false;
        slot.Owner.LocalScale = new(1.5f);
        // Only a picture that looks like a button; the click belongs to the tile around it.
        var action = tile.Content.Sprite("Does", "button_main_S", 0, -112, 170, 54);
        return tile.Attach(new SkillSlot
        {
            Button = tile,
            Slot = slot.Owner.Attach(new EquippedCardSlot { Slot = slot }),
            Name = tile.Content.Label("Name", 0, -52, 186, Style.Bold(19, Palette.Ink) with { MinScale = 0.75f }),
            ActionLabel = action.Label("Words", 0, 0, 140, Style.ButtonSmall),
        });
    }
}
