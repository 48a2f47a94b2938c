using Engine;

/// <summary>
/// Most gifts are taken in windows that cover the purse. Then a copy of its figure comes forward, and what was won flies there
/// before the player's eyes.
/// </summary>
static class PurseInFront
{
    const float StayTime = 2, FadeTime = 0.25f;

    /// <param name="figure">In the bar behind the windows.</param>
    /// <param name="coins">Coins that fly to the copy begin there.</param>
    /// <returns>The copy, which goes on its own.</returns>
    public static Label Show(Label figure, bool isGold, out CoinFlight coins)
    {
        var chip = (Widget)figure.Parent!;
        var front = UIManager.Instance.EffectTopPanel.Group("Purse");
        var copy = front.Chip("Figure", 0, 0, chip.Width, isGold ? "ico_gold" : "ico_dia");
        copy.Text = figure.Text;
        copy.LocalPosition = figure.LocalPosition; // while one fades into the other, both are seen
        copy.Parent!.Position = chip.Position;
        if (UIManager.Instance.GetCurrentPopup() is { } window && PopupFrame.TitleOf(window) is { } title)
        {
            StandClearOf(title, (Widget)copy.Parent);
            front.Animate(StayTime + 2 * FadeTime, _ =>
            {
                if (!window.Alive())
                    copy.Parent.Position = chip.Position; // nothing covers the figure any more: two would be one too many
            });
        }
        coins = front.Group("Coins").Attach(new CoinFlight());
        front.Alpha = 0;
        front.FadeTo(1, FadeTime).OnDone(() => front.FadeTo(0, FadeTime).AfterDelay(StayTime).OnDone(front.Destroy));
        return copy;
    }

    /// <summary>Where a window's long title reaches below the figure, the figure stands at the title's end.</summary>
    static void StandClearOf(Widget title, Widget figure)
    {
        const float coin = 24, gap = 12;
        var end = figure.Parent!.ToLocal(title.ToWorld(new(title.Width / 2, 0, 0)));
        var place = figure.LocalPosition;
        if (MathF.Abs(place.Y - end.Y) < (title.Height + figure.Height) / 2)
            figure.LocalPosition = place with { X = MathF.Max(place.X, end.X + gap + coin) };
    }
}
