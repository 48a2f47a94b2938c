using Engine;

/// <summary>One line of a card's details: what it does now, and what another level adds.</summary>
public sealed class CardInfoStatUI : Component
{
    public const float Width = 636;

    /// <summary>Where values end: at the edge, or before the column of what the next level adds.</summary>
    const float ValueEnd = Width / 2 - 14, ValueEndBesideGain = ValueEnd - 136;

    /// <summary>Most lines are quiet, so that the few that would change stand out.</summary>
    static readonly Color Rising = Color.Hex("C9F2DF"), Resting = Color.White.Fade(0.5f);

    /// <summary>For values that a higher level changes.</summary>
    public static readonly Color Gain = Color.Hex("0B8A6E");

    public required Image Strip { get; init; }
    public required Image Icon { get; init; }
    public required HotZones Zones { get; init; }
    public required Label Title { get; init; }
    public required Label Level { get; init; }
    public required Label Stat { get; init; }
    public required Label StatPlus { get; init; }

    /// <summary>Before a value that takes the place of the old one.</summary>
    public required Image Arrow { get; init; }

    public required TooltipButtonUI Tooltip { get; init; }

    public static Color ColorOf(bool isRising) => isRising ? Rising : Resting;

    /// <param name="gain">What another level adds, or the value that it brings; empty for none.</param>
    /// <param name="isRising">Another level changes it.</param>
    /// <param name="isChanged">The value is one that the player doesn't have yet.</param>
    /// <param name="besideGains">Some line of the card has a gain.</param>
    public void Setting(CardStat stat, string gain, bool isRising, bool isChanged, bool besideGains)
    {
        var hasNote = stat.Note.Length > 0;
        Strip.Color = ColorOf(isRising);
        Icon.SetActive(stat.HotZones.Count == 0);
        Icon.SpriteName = stat.Icon;
        Zones.Setting(stat.HotZones);
        Title.Text = stat.Title;
        Title.Width = stat.Level > 0 ? 206 : hasNote ? 226 : 270;
        Level.SetActive(stat.Level > 0);
        Level.Show(SysMessageType.Common_Level, stat.Level);
        Stat.Text = stat.Value;
        Stat.Width = hasNote ? 165 : 126;
        Stat.LocalPosition = Stat.LocalPosition with { X = besideGains ? ValueEndBesideGain : ValueEnd };
        Stat.Style = Style.Heavy(hasNote ? 18 : stat.Level > 0 ? 20 : 23, isChanged ? Gain : Palette.Ink);
        StatPlus.Text = gain;
        Arrow.SetActive(gain.Length > 0 && !stat.IsSum);
        Arrow.LocalPosition = StatPlus.LocalPosition - new System.Numerics.Vector3(StatPlus.PrintedSize.X + 13, 0, 0);
        Tooltip.Enabled = stat.Tooltip.Length > 0;
        Tooltip.SetTooltip(stat.Tooltip);
    }
}

/// <summary>
/// The nine cells of the strike zone on a badge like those of other skills; the ones in which the skill works are lit.
/// </summary>
public sealed class HotZones : Component
{
    public required Image[] Cells { get; init; }

    public void Setting(IReadOnlyList<int> zones)
    {
        Owner.SetActive(zones.Count > 0);
        for (var i = 0; i < Cells.Length; i++)
            Cells[i].Color = zones.Contains(i + 1) ? Palette.Coral : Palette.Stone;
    }

    public static HotZones Build(SceneObject parent, float x, float y, float size)
    {
        const float gridShare = 0.54f, groundShare = 0.86f;
        var badge = parent.Group("HotZones", x, y);
        var step = size * gridShare / 3;
        badge.Sprite("Ground", "circle_white", 0, 0, size * groundShare, size * groundShare).Color = Palette.Night;
        badge.Sprite("Ring", "photo_ring_stone", 0, 0, size, size);
        return badge.Attach(new HotZones
        {
            Cells = [.. Enumerable.Range(0, 9).Select(i =>
                badge.Sprite($"{i}", "white", (i % 3 - 1) * step, (1 - i / 3) * step, step * 0.86f, step * 0.86f))],
        });
    }
}
