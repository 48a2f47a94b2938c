using System.Numerics;
using Engine;

/// <summary>One thing that a card does: what it is worth now, and what another level adds.</summary>
public sealed class CardInfoStatUI : Component
{
    /// <summary>What decides is large; the rest is as high as its two lines.</summary>
    public const float LargeHeight = 104, SmallHeight = 72;

    const float Inset = 10, Sign = 44;

    static readonly Color Resting = Color.White.Fade(0.5f), Better = Color.Hex("FFE38A");

    /// <summary>For values that a higher level changes.</summary>
    public static readonly Color Gain = Color.Hex("0B8A6E");

    public required Image Strip { get; init; }

    /// <summary>What stands for it: a picture, or the zones that it works in.</summary>
    public required Widget Signs { get; init; }
    public required Image Icon { get; init; }
    public required HotZones Zones { get; init; }

    /// <summary>The upper line.</summary>
    public required Widget Head { get; init; }
    public required Label Title { get; init; }

    /// <summary>Behind the title: it is better than that of the card beside this one.</summary>
    public required Image BetterSign { get; init; }
    public required Label Level { get; init; }

    /// <summary>The lower line.</summary>
    public required Widget Values { get; init; }
    public required Label Stat { get; init; }

    /// <summary>Before a value that takes the place of the old one.</summary>
    public required Image Arrow { get; init; }
    public required Label StatPlus { get; init; }

    public required TooltipButtonUI Tooltip { get; init; }

    /// <summary>The card beside this one does it less well.</summary>
    public bool IsBetter
    {
        set
        {
            Strip.Color = value ? Better : Resting;
            BetterSign.SetActive(value);
        }
    }

    /// <param name="left">Its left edge, seen from the sheet's middle.</param>
    /// <param name="top">Its upper edge, seen from the sheet's.</param>
    public void Place(float left, float top, float width, bool isLarge)
    {
        var height = isLarge ? LargeHeight : SmallHeight;
        Widget.LocalPosition = new(left + width / 2, top - height / 2, 0);
        Widget.Size = Strip.Size = new Vector2(width, height);
        Signs.LocalPosition = new((Sign - width) / 2 + Inset, 0, 0);
        var text = Inset + Sign + 8 - width / 2;
        Head.LocalPosition = new(text, isLarge ? 28 : 16, 0);
        Values.LocalPosition = new(text, isLarge ? -14 : -15, 0);
        Head.Width = Values.Width = width / 2 - Inset - text;
    }

    /// <param name="gain">What another level adds, or the value that it brings; empty for none.</param>
    /// <param name="isChanged">The value is one that the player doesn't have yet, or goes with the next level.</param>
    public void Setting(CardStat stat, string gain, bool isChanged, bool isLarge)
    {
        Icon.SetActive(stat.HotZones.Count == 0);
        Icon.SpriteName = stat.Icon;
        Zones.Setting(stat.HotZones);
        Title.Text = stat.Title;
        Level.SetActive(stat.Level > 0);
        Level.Show(SysMessageType.Common_Level, stat.Level);
        Stat.Text = stat.Value;
        Stat.Style = Style.Heavy(isLarge ? 35 : stat.Note.Length > 0 ? 20 : 24, isChanged ? Gain : Palette.Ink);
        StatPlus.SetActive(gain.Length > 0);
        StatPlus.Text = gain;
        Arrow.SetActive(gain.Length > 0 && !stat.IsSum);
        Tooltip.Enabled = stat.Tooltip.Length > 0;
        Tooltip.SetTooltip(stat.Tooltip);
    }

    public static CardInfoStatUI Build(Widget sheet, string name)
    {
        var row = sheet.Group(name);
        var strip = row.Sprite("Strip", "box_small_white");
        var signs = row.Group("Signs");
        var head = Line("Head", gap: 8);
        var values = Line("Values", gap: 9);
        return row.Attach(new CardInfoStatUI
        {
            Strip = strip,
            Signs = signs,
            Icon = signs.Sprite("Icon", "", 0, 0, Sign, Sign),
            Zones = HotZones.Build(signs, 0, 0, Sign),
            Head = head,
            Title = head.Label("Title", 0, 0, 0, Style.Heavy(18, Palette.Night)),
            BetterSign = head.Sprite("Better", "sign_up", 0, 0, 22, 22).Tinted(Palette.Ink),
            Level = head.Label("Level", 0, 0, 0, Style.Heavy(15, Palette.StoneShade)),
            Values = values,
            Stat = values.Label("Stat", 0, 0, 0, Style.Heavy(35, Palette.Ink)),
            Arrow = Next(values),
            StatPlus = values.Label("Plus", 0, 0, 0, Style.Heavy(18, Gain)),
            Tooltip = row.Tooltip(0, 16),
        });

        Widget Line(string line, float gap)
        {
            var group = row.Group(line);
            group.Pivot = new Vector2(0, 0.5f);
            group.Attach(new LineUp { Gap = gap, Align = TextAlign.Left });
            return group;
        }
    }

    /// <summary>A small arrow between an old value and a new one.</summary>
    public static Image Next(Widget line)
    {
        var arrow = line.Sprite("Arrow", "sign_next", 0, 0, 20, 20);
        arrow.Color = Gain;
        return arrow;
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
            Cells[i].Color = zones.Contains(i + 1) ? Palette.Sun : Palette.StoneShade; // the lighter ones for every eye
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
