using Engine;

/// <summary>What a zone in the field has brought: gold, power or contact. It waits for a mission with such zones.</summary>
public sealed class MissionComplete : Component
{
    public const string Path = "UI/Prefabs/InGame/MissionComplete";

    /// <summary>Zones of each kind, from the smallest gain to the largest.</summary>
    const int Sizes = 3;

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
        number.SetView($"{Tables.MissionZoneTable.Container[index].SingleValue:n0}");
    }
}

static class MissionCompleteLayout
{
    [Template(MissionComplete.Path)]
    static SceneObject Build()
    {
        var panel = new Panel("MissionComplete", depth: 30);
        var tile = panel.Tile("Tile", 0, 0, 250, 104, "night");
        panel.Attach(new MissionComplete { Gains = [Gain("ico_gold"), Gain("c_ico_power"), Gain("c_ico_contact")] });
        return panel;

        (Image, NumberUI) Gain(string icon)
        {
            var picture = tile.Sprite(icon, icon, -70, 2, 72, 72);
            picture.Hide();
            return (picture, picture.AddChild(new NumberUI("Number", 40) { Align = NUMBER_ALIGN.LEFT, GabRate = 0.7f }));
        }
    }
}
