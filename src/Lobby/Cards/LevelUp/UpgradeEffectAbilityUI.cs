using Engine;

/// <summary>A stat on the level-up screen. Simple numbers, such as the batter's power, count up to their new value.</summary>
public sealed class UpgradeEffectAbilityUI : Component
{
    const float GainTime = 0.4f, CountTime = 0.2f, SlideTime = 0.15f, SlideWay = 40;

    public required Image Icon { get; init; }
    public required HotZoneBadge Zones { get; init; }
    public required Label Title { get; init; }
    public required Label Before { get; init; }
    public required Image Arrow { get; init; }
    public required Label Ability { get; init; }

    /// <summary>The dividing line above this stat, or <c>null</c> for the first stat.</summary>
    public required Widget? Line { get; init; }

    public void Place(int number, float height)
    {
        Owner.LocalPosition = new(0, -number * height, 0);
        if (Line is not null)
            Line.LocalPosition = new(0, height / 2, 0);
    }

    /// <param name="before">The stat at the previous level, or <c>null</c> if it is new.</param>
    public void Setting(CardStat stat, CardStat? before)
    {
        Owner.Show();
        Icon.SetActive(stat.HotZones.Count == 0);
        Icon.SpriteName = stat.Icon;
        Zones.Setting(stat.HotZones);
        Title.Text = stat.Title;
        var gain = before?.FormatGain(stat) ?? "";
        Before.Text = before?.Value ?? "";
        Before.SetActive(gain.Length > 0);
        Arrow.SetActive(gain.Length > 0);
        Ability.Style = Ability.Style with { Size = stat.Note.Length > 0 ? 22 : 32 };
        Ability.Text = stat.Value;
        if (stat is { Format: "{0}", IsAdditive: true } && gain.Length > 0)
        {
            Ability.Text = gain;
            After(GainTime, () => NumberCounter.Begin(Ability, before!.Amount, stat.Amount, CountTime, "{0:F0}"));
        }

        var target = Owner.LocalPosition;
        Owner.LocalPosition = target with { X = target.X + SlideWay };
        Owner.MoveTo(target.X, target.Y, SlideTime).With(Ease.QuadOut);
        Widget.Alpha = 0;
        Widget.FadeTo(1, SlideTime);
    }
}
