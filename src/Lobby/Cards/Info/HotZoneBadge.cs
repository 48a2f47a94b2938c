using Engine;

/// <summary>A small picture of the strike zone that highlights the parts in which a skill works.</summary>
public sealed class HotZoneBadge : Component
{
    public required Image[] Cells { get; init; }

    public void Setting(IReadOnlyList<int> zones)
    {
        Owner.SetActive(zones.Count > 0);
        for (var i = 0; i < Cells.Length; i++)
            // The two colours also differ in brightness, so that colour-blind players can tell them apart.
            Cells[i].Color = zones.Contains(i + 1) ? Palette.Sun : Palette.StoneShade;
    }

    public static HotZoneBadge Build(SceneObject parent, float x, float y, float size)
    {
        const float gridShare = 0.54f, groundShare = 0.86f;
        var badge = parent.Group("HotZones", x, y);
        var step = size * gridShare / 3;
        badge.Sprite("Ground", "circle_white", 0, 0, size * groundShare, size * groundShare).Color = Palette.Night;
        badge.Sprite("Ring", "photo_ring_stone", 0, 0, size, size);
        return badge.Attach(new HotZoneBadge
        {
            Cells = [.. Enumerable.Range(0, 9).Select(i =>
                badge.Sprite($"{i}", "white", (i % 3 - 1) * step, (1 - i / 3) * step, step * 0.86f, step * 0.86f))],
        });
    }
}
