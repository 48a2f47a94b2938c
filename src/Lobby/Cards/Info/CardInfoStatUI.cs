using System.Numerics;
using Engine;

/// <summary>A line in a card's list of stats, with a value and a second value for comparison.</summary>
public sealed class CardInfoStatUI : Component
{
    public const float LargeHeight = 50, SmallHeight = 42;

    const float Width = LobbyCardInfoLayout.InnerWidth, Inset = 12, IconSize = 44, TextLeft = 2 * Inset + IconSize - Width / 2;
    const float ValueWidth = 126, OtherValueWidth = 122, ValueGap = 24, WorseSize = 28;

    static readonly Color DefaultColor = Color.White.Fade(0.5f), BetterColor = Color.Hex("FFE38A");

    /// <summary>The text colour of values that change with a higher level.</summary>
    public static readonly Color GainColor = Color.Hex("0B8A6E");

    /// <summary>The background of the line. Only the main stats have one.</summary>
    public required Image Background { get; init; }

    /// <summary>The parent of the stat's symbol, which is either an icon or a picture of the strike zone.</summary>
    public required Widget SymbolGroup { get; init; }
    public required Image Icon { get; init; }
    public required HotZoneBadge Zones { get; init; }

    public required Widget TitleGroup { get; init; }
    public required Label Title { get; init; }

    public required Label Level { get; init; }

    public required Label Value { get; init; }

    public required Label OtherLevelValueLabel { get; init; }

    public required TooltipButtonUI Tooltip { get; init; }

    /// <param name="top">The upper edge of the line, relative to the upper edge of the list of stats.</param>
    public void Place(float top, bool isLarge)
    {
        var height = isLarge ? LargeHeight : SmallHeight;
        Widget.LocalPosition = new(0, top - height / 2, 0);
        Widget.Size = Background.Size = new Vector2(Width, height);
        Background.SetActive(isLarge);
        SymbolGroup.LocalScale = new(isLarge ? 1 : 0.7f);
        Title.Style = isLarge ? Style.Bold(23, Palette.Night) : Style.Text with { Size = 20, Color = Palette.Night };
    }

    public void PlaceValues(float valueRight, float otherRight)
    {
        Value.LocalPosition = new(valueRight, 0, 0);
        OtherLevelValueLabel.LocalPosition = new(otherRight, 0, 0);
        TitleGroup.Width = MathF.Min(valueRight, otherRight) - ValueWidth - ValueGap - TextLeft;
    }

    /// <summary>Highlights the line if its card has the better value of two compared cards. A worse value turns grey.</summary>
    /// <param name="lead">Greater than 0 if the value is better, less than 0 if it is worse.</param>
    public void Compare(int lead)
    {
        if (lead > 0)
            Background.Color = BetterColor;
        else if (lead < 0)
            Value.Style = Value.Style with { Size = WorseSize, Color = Palette.StoneShade };
    }

    /// <summary>Shows a stat at the card's current level, or at a higher level as a preview.</summary>
    /// <param name="otherValue">A second value for comparison, such as the change at the next level. Can be empty.</param>
    /// <param name="isChanged">Whether to highlight the stat's value.</param>
    /// <param name="isFuture">Whether this is a preview of a higher level.</param>
    public void Setting(CardStat stat, string otherValue, bool isChanged, bool isFuture, bool isLarge)
    {
        Background.Color = DefaultColor;
        Icon.SetActive(stat.HotZones.Count == 0);
        Icon.SpriteName = stat.Icon;
        Zones.Setting(stat.HotZones);
        Title.Text = stat.Title;
        Level.SetActive(stat.Level > 0);
        Level.Show(SysMessageType.Common_Level, stat.Level);
        Value.Text = stat.Value;
        var style = isLarge ? Style.Bold(34, Palette.Ink) : Style.Text with { Size = 20 };
        Value.Style = style with { Color = isChanged ? GainColor : Palette.Ink, MinScale = 0.55f };
        OtherLevelValueLabel.Text = otherValue;
        style = isLarge ? Style.Bold(22, Palette.Ink) : Style.Text with { Size = 18 };
        OtherLevelValueLabel.Style = style with { Color = isFuture ? Palette.StoneShade : GainColor, MinScale = 0.7f };
        Tooltip.IsEnabled = stat.Tooltip.Length > 0;
        Tooltip.SetTooltip(stat.Tooltip);
    }

    public static CardInfoStatUI Build(Widget sheet, string name)
    {
        var row = sheet.Group(name);
        var strip = row.Sprite("Strip", "box_small_white");
        var signs = row.Group("Signs", Inset + (IconSize - Width) / 2, 0);
        var head = row.Group("Head", TextLeft, 0);
        head.Pivot = new Vector2(0, 0.5f);
        head.Attach(new HorizontalStack { Gap = 8, Align = TextAlign.Left });
        return row.Attach(new CardInfoStatUI
        {
            Background = strip,
            SymbolGroup = signs,
            Icon = signs.Sprite("Icon", "", 0, 0, IconSize, IconSize),
            Zones = HotZoneBadge.Build(signs, 0, 0, IconSize),
            TitleGroup = head,
            Title = head.Label("Title", 0, 0, 0, Style.Text),
            Level = head.Label("Level", 0, 0, 0, Style.Small with { Color = Palette.StoneShade }),
            Value = row.Label("Value", 0, 0, ValueWidth, Style.Text, "", TextAlign.Right),
            OtherLevelValueLabel = row.Label("Aside", 0, 0, OtherValueWidth, Style.Text, "", TextAlign.Right),
            Tooltip = row.Tooltip(0, 16),
        });
    }
}
