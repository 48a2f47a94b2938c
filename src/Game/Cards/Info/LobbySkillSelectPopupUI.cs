using Engine;
using SwingvaleGame;

/// <summary>
/// Asks into which of the batter's places a skill is to go. The game's own pages never open it: there each kind of skill has its
/// place.
/// </summary>
public sealed class LobbySkillSelectPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbySkillSelectPopupUI";

    public required CardTile Card { get; init; }
    public required SkillPlace[] Places { get; init; }

    public void Setting(UserSkillCard data)
    {
        Card.Set(data.GetPicture(), (int)data.Grade, data.Level, data.Count, data.NextLevelCards);
        Card.Name.Text = data.GetName();
        var batter = User.GetCurrentBatterCard();
        for (var i = 0; i < Places.Length; i++)
        {
            var place = i;
            Places[i].Setting(batter?.SkillCards[i] is { } worn ? User.SkillCards.Find(worn.SkillBasicId) : null);
            Places[i].Button.Clicked = () => OnClickSkillButton(data, place);
        }
    }

    void OnClickSkillButton(UserSkillCard data, int place)
    {
        var request = new CardEquipReq
        {
            CardType = data.CardType,
            BesBasicId = data.BasicId,
            BatterBasicId = User.CurrentBatterCardId,
            Position = place,
        };
        this.Ask(request, _ =>
        {
            LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card)?.PutToUse(data);
            Owner.Destroy();
        }, failed: Owner.Destroy);
    }
}

/// <summary>A place with the skill that lies in it, and what a click does to that.</summary>
public sealed class SkillPlace : Component
{
    public required Button Button { get; init; }
    public required UserCardSlotUI Slot { get; init; }
    public required Label Name { get; init; }
    public required Image Strip { get; init; }
    public required Label Action { get; init; }

    public void Setting(UserSkillCard? worn)
    {
        Slot.SettingSimple(worn);
        Name.Text = worn?.GetName() ?? "";
        Strip.SpriteName = worn is null ? "tag_tangerine" : "tag_mint";
        Action.Show(worn is null ? SysMessageType.CardManage_Use : SysMessageType.Common_Change);
    }
}

static class LobbySkillSelectLayout
{
    const float FirstPlace = -56, PlaceStep = 202;

    [Template(LobbySkillSelectPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("LobbySkillSelectPopupUI", 1000, 410, SysMessageType.CardManage_WhichPlace);
        var card = frame.Box.CardTile("Card", -346, -12);
        card.Button.IsEnabled = false;
        card.Owner.LocalScale = new(1.2f);
        frame.Box.Sprite("Arrow", "sign_arrow", -200, -8, 60, 60).Color = Palette.Tangerine;
        frame.Root.Attach(new LobbySkillSelectPopupUI
        {
            Card = card,
            Places =
            [
                .. Enumerable.Range(0, WornCardsUI.OpenSkills)
                    .Select(i => Place(frame.Box, $"Skill{i + 1}", FirstPlace + i * PlaceStep)),
            ],
        });
        return frame.Root;
    }

    static SkillPlace Place(Widget box, string name, float x)
    {
        var tile = box.TileButton(name, x, -12, 176, 272, "panel_white");
        tile.Attach(new Breathe());
        var slot = tile.Content.GearSlot("Slot", 0, 54);
        slot.Button.IsEnabled = false;
        slot.Owner.LocalScale = new(1.2f);
        var strip = tile.Content.Sprite("Strip", "tag_mint", 0, -101, 148, 38);
        return tile.Attach(new SkillPlace
        {
            Button = tile,
            Slot = slot.Owner.Attach(new UserCardSlotUI { Slot = slot }),
            Name = tile.Content.Label("Name", 0, -50, 160, Style.Heavy(16, Palette.Ink) with { LineHeight = 1.1f }, "", lines: 2),
            Strip = strip,
            Action = strip.Label("Action", 0, 1, 132, Style.Lined(18)),
        });
    }
}
