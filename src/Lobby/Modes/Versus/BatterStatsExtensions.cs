using Engine;

/// <summary>Creates the labels for a batter's abilities.</summary>
static class BatterStatsExtensions
{
    const float ToWords = 28, Gap = 48;

    static readonly (string Icon, SysMessageType Word)[] stats =
    [
        ("c_ico_power", SysMessageType.CardManage_Power), ("c_ico_contact", SysMessageType.CardManage_Contact),
        ("c_ico_impact", SysMessageType.CardManage_Impact), ("c_ico_accelerate", SysMessageType.CardManage_Flightspeed),
    ];

    extension(Widget bar)
    {
        /// <summary>Creates one column for each of a batter's abilities, and returns the labels for the values.</summary>
        /// <param name="left">Horizontal centre of the first icon.</param>
        /// <param name="lastRoom">Width of the ability's name in the last column, which may be wider than the others.</param>
        public Label[] BatterStats(float left, float step, float lastRoom, Color color) =>
        [
            .. stats.Select((stat, i) =>
            {
                var x = left + i * step;
                bar.Sprite(stat.Icon, stat.Icon, x, 0, 42, 42);
                bar.Label(
                    $"Word{i}", x + ToWords, -20, i < stats.Length - 1 ? step - Gap : lastRoom, Style.Bold(15, Palette.Cream),
                    stat.Word, TextAlign.Left);
                return bar.Label($"Value{i}", x + ToWords, 9, 80, Style.Bold(28, color), "", TextAlign.Left);
            }),
        ];

        /// <summary>Creates one large line for each of a batter's abilities, and returns the labels for the values.</summary>
        /// <param name="top">Vertical centre of the first line.</param>
        public Label[] StatLines(float left, float top, float step) =>
        [
            .. stats.Select((stat, i) =>
            {
                var y = top - (i * step);
                bar.Sprite(stat.Icon, stat.Icon, left + 27, y, 54, 54);
                bar.Label(
                    $"Word{i}", left + 160, y - 3, 190, Style.Outlined(22) with { MinScale = 0.7f }, stat.Word, TextAlign.Left);
                return bar.Label(
                    $"Value{i}", left + 66, y, 84, Style.Outlined(36) with { Color = Palette.Sun, MinScale = 0.7f }, "",
                    TextAlign.Left);
            }),
        ];
    }
}
