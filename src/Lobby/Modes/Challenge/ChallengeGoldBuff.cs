using Engine;
using Swingvale;

/// <summary>One step of the gold bonus. The more trophies a player has, the higher the step and the bonus.</summary>
public sealed class ChallengeGoldBuff : Component
{
    public required Image Mark { get; init; }
    public required Label GoldLb { get; init; }
    public required Label TrophyLb { get; init; }

    /// <param name="distance">Number of steps from the player's current bonus up to this one. Negative for lower bonuses.</param>
    public void Init(GoldBuff buff, int distance)
    {
        var size = distance == 0 ? 40 : 34;
        Mark.SpriteName = distance > 0 ? "c_empty_skill" : distance == 0 ? "mark_used" : "level_disc";
        Mark.Size = new(size, size);
        GoldLb.Text = GetText(buff);
        GoldLb.Style = distance == 0 ? Style.Bold(27, Palette.OpponentShade) : Style.Bold(24, Palette.Ink);
        TrophyLb.Show(buff.Trophy);
    }

    public static string GetText(GoldBuff? buff) => $"×{buff?.Buff ?? 1:0.##}";
}

/// <summary>The layout of the gold bonus: a button with the current bonus, and a bubble with all bonus steps.</summary>
static class ChallengeGoldBuffLayout
{
    const int Steps = DataTableLimits.GoldBuffs;
    const float BarY = -20;
    const float StepWidth = 138, Tail = 20;

    const float BubbleWidth = RankingItemLayout.Width + 24, BubbleHeight = 166;

    /// <summary>Creates the button and its bubble. Returns the label for the player's current bonus factor.</summary>
    public static Label Build(Widget day, float x, float y, out Gauge ladder, out ChallengeGoldBuff[] steps)
    {
        var button = day.TileButton("Ladder", x, y, 204, 66, "tile_night");
        button.Content.Sprite("Coin", "ico_gold", -70, 1, 50, 50);
        button.Content.Label(
            "Caption", 24, 19, 130, Style.Bold(16, Color.White) with { MinScale = 0.7f },
            SysMessageType.Challenge_GoldBuff);
        var bubble = button.AddChild(new Panel("Bubble", 0, 30, depth: 60));
        const float coverSize = UIManager.CoverSize;
        bubble.AddChild(new Image("Shade", "white", 0, 0, coverSize, coverSize) { Color = Palette.Ink, Alpha = 0.45f });
        var aboveRows = RankingListLayout.RowsX - x;
        bubble.Sprite("Back", "bubble_cream", aboveRows, Tail + (BubbleHeight / 2), BubbleWidth, BubbleHeight);
        bubble.Sprite("Tail", "bubble_tail_cream", 0, Tail - 8, 30, 18);
        var inside = bubble.Group("Inside", aboveRows, Tail + (BubbleHeight / 2));
        var text = inside.Label(
            "Words", 0, 62, BubbleWidth - 60, Style.Bold(22, Palette.Ink), SysMessageType.Challenge_GoldBuffInfo);
        ladder = inside.Gauge("Bar", 0, BarY, (Steps - 1) * StepWidth, "M", "sun", hasFigures: false);
        steps = [.. Enumerable.Range(0, Steps).Select(i => Step(inside, $"Step{i}", (i - ((Steps - 1) / 2f)) * StepWidth, BarY))];
        button.Attach(new TooltipButtonUI { Tooltip = bubble, Label = text });
        return button.Content.Label("Factor", 24, -11, 120, Style.Bold(26, Palette.Sun));
    }

    static ChallengeGoldBuff Step(Widget inside, string name, float x, float y)
    {
        var step = inside.Group(name, x, y);
        var mark = step.Sprite("Mark", "level_disc", 0, 0, 34, 34);
        var trophies = step.Group("Trophies", 0, -40, StepWidth - 8, 30);
        trophies.Attach(new HorizontalStack { Gap = 4 });
        trophies.Sprite("Icon", "ico_trophy", 0, 0, 30, 30);
        return step.Attach(new ChallengeGoldBuff
        {
            Mark = mark,
            GoldLb = step.Label("Gold", 0, 43, StepWidth - 8, Style.Outlined(27)),
            TrophyLb = trophies.Label("Count", 0, 0, 0, Style.Bold(20, Palette.Ink)),
        });
    }
}
