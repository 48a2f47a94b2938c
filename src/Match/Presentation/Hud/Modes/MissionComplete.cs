using Engine;

/// <summary>What a zone in the field has brought: gold, power or contact. It waits for a mission with such zones.</summary>
public sealed class MissionComplete : Component
{
    public const string Path = "UI/Prefabs/InGame/MissionComplete";

    /// <summary>Zones of each kind, from the smallest gain to the largest.</summary>
    const int Sizes = 3;

    public required ParticleWidget Confetti { get; init; }

    /// <summary>In the order of the zones' kinds. The picture carries the number.</summary>
    public required (Image Picture, NumberUI Number)[] Gains { get; init; }

    /// <summary>Shows no gain for what is no zone.</summary>
    public void Setting(MissionZoneType zone)
    {
        foreach (var gain in Gains)
            gain.Picture.Hide();
        if (zone is <= MissionZoneType.None or >= MissionZoneType.End)
            return;
        var index = (int)zone - 1;
        var (picture, number) = Gains[index / Sizes];
        picture.Show();
        Confetti.Play();
        number.SetView($"{Tables.MissionZoneTable.Container[index].SingleValue:n0}");
    }
}

static class MissionCompleteLayout
{
    [Template(MissionComplete.Path)]
    static SceneObject Build()
    {
        const float width = 580, height = 440, pictureY = 62, numberY = -100, numberSize = 1.4f, wordY = -174;
        var panel = new Panel("MissionComplete", depth: 30);
        var confetti = panel.Confetti("Confetti", 0, 480, width: 400); // behind the card
        var card = panel.Frame("Card", 0, 0, width, height);
        card.Sprite("Rays", "burst_outer", 0, pictureY, 300, 300).Color = Palette.Sun;
        card.Ribbon("Title", 0, height / 2, width - 30, SysMessageType.OpeningMission_Clear);
        var gold = Gain("Gold", SysMessageType.Common_Gold, 210);
        gold.Picture.SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
        panel.Attach(new MissionComplete
        {
            Confetti = confetti,
            Gains =
            [
                gold,
                Gain("Power", SysMessageType.CardManage_Power, 120, "c_ico_power"),
                Gain("Contact", SysMessageType.CardManage_Contact, 120, "c_ico_contact"),
            ],
        });
        return panel;

        (Image Picture, NumberUI Number) Gain(string name, SysMessageType word, float size, string sprite = "")
        {
            var picture = card.Sprite(name, sprite, 0, pictureY, size, size);
            picture.Label("Word", 0, wordY - pictureY, width - 80, Style.Label, word);
            picture.Hide();
            var number = picture.AddChild(new NumberUI("Number", 0, numberY - pictureY) { GabRate = 0.7f });
            number.LocalScale = new(numberSize);
            return (picture, number);
        }
    }
}
