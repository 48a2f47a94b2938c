using Engine;

/// <summary>Shows the reward for hitting a zone on the field.</summary>
public sealed class MissionComplete : Component
{
    public const string Path = "UI/Prefabs/InGame/MissionComplete";

    /// <summary>Number of zones on the field for each kind of reward. Each of these zones gives a different amount.</summary>
    const int Sizes = 3;

    public required ParticleWidget Confetti { get; init; }

    /// <summary>The picture and the number for each kind of reward.</summary>
    public required (Widget Gain, NumberUI Number)[] Gains { get; init; }

    public void Setting(MissionZoneType zone)
    {
        foreach (var (gain, _) in Gains)
            gain.Hide();
        if (zone is <= MissionZoneType.None or >= MissionZoneType.End)
            return;
        var index = (int)zone - 1;
        var (shown, number) = Gains[index / Sizes];
        shown.Show();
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
        var confetti = panel.Confetti("Confetti", 0, 480, width: 400);
        var card = panel.Frame("Card", 0, 0, width, height);
        card.Sprite("Rays", "burst_outer", 0, pictureY, 300, 300).Color = Palette.Sun;
        card.Ribbon("Title", 0, height / 2, width - 30, SysMessageType.OpeningMission_Clear);
        panel.Attach(new MissionComplete
        {
            Confetti = confetti,
            Gains =
            [
                Gain("Gold", SysMessageType.Common_Gold, 210, Common.GetItemResource(ItemKind.Gold, 0)),
                Gain("Power", SysMessageType.CardManage_Power, 120, "c_ico_power"),
                Gain("Contact", SysMessageType.CardManage_Contact, 120, "c_ico_contact"),
            ],
        });
        return panel;

        (Widget, NumberUI) Gain(string name, SysMessageType caption, float size, string look)
        {
            var gain = card.Group(name);
            var picture = gain.Sprite("Picture", "", 0, pictureY, size, size);
            if (look.Contains('/'))
                picture.SetPicture(look);
            else
                picture.SpriteName = look;
            gain.Label("Word", 0, wordY, width - 80, Style.Label, caption);
            gain.Hide();
            var number = gain.AddChild(new NumberUI("Number", 0, numberY) { GabRate = 0.7f });
            number.LocalScale = new(numberSize);
            return (gain, number);
        }
    }
}
