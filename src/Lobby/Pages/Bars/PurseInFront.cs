using System.Numerics;
using Engine;

/// <summary>
/// Most gifts are taken in windows that cover the purse. Then a copy of its figure comes forward, and what was won flies there
/// before the player's eyes.
/// </summary>
static class PurseInFront
{
    const float StayTime = 2, FadeTime = 0.25f;

    /// <param name="figure">In the bar behind the windows.</param>
    /// <param name="icon">What stands before it.</param>
    /// <param name="coins">Coins that fly to the copy begin there.</param>
    /// <returns>The copy, which goes on its own.</returns>
    public static Label Show(Label figure, string icon, out CoinFlight coins)
    {
        var chip = (Widget)figure.Parent!;
        var front = UIManager.Instance.EffectTopPanel.Group("Purse");
        var copy = front.Chip("Figure", 0, 0, chip.Width, icon);
        copy.Text = figure.Text;
        copy.LocalPosition = figure.LocalPosition; // while one fades into the other, both are seen
        var frame = (Widget)copy.Parent!;
        frame.Position = chip.Position;
        var window = UIManager.Instance.GetCurrentPopup() is { } popup ? PopupFrame.FrontOf(popup) : null;
        if (window is not null && PopupFrame.TitleOf(window) is { } title)
            StandClearOf(title, PopupFrame.CloseOf(window), frame);
        front.Animate(StayTime + 2 * FadeTime, _ =>
        {
            if (window is { IsDestroyed: false, ActiveInTree: true })
                return;
            frame.Position = chip.Position; // beside the title it would lie on another figure now
            if (UIManager.Instance.GetPopupCount() == 0)
                frame.Alpha = 0; // nothing covers the figure any more, nor the way to more; coins still fly on
        });
        coins = front.Group("Coins").Attach(new CoinFlight());
        front.Alpha = 0;
        front.FadeTo(1, FadeTime).OnDone(() => front.FadeTo(0, FadeTime).AfterDelay(StayTime).OnDone(front.Destroy));
        return copy;
    }

    /// <summary>
    /// Where a window's long title reaches below the figure, the figure stands at the title's end; and it leaves the way out in
    /// sight.
    /// </summary>
    static void StandClearOf(Widget title, Widget? close, Widget figure)
    {
        const float coin = 24, gap = 12;
        var titleEnd = PlaceOf(title, title.Width / 2);
        if (IsBeside(title, titleEnd))
            figure.LocalPosition = figure.LocalPosition with { X = MathF.Max(figure.LocalPosition.X, titleEnd.X + gap + coin) };
        if (close is null)
            return;
        var (closeStart, closeEnd) = (PlaceOf(close, -close.Width / 2), PlaceOf(close, close.Width / 2));
        var x = figure.LocalPosition.X;
        if (IsBeside(close, closeStart) && x - coin < closeEnd.X && x + figure.Width > closeStart.X)
            figure.LocalPosition = figure.LocalPosition with { X = closeStart.X - gap - figure.Width };

        Vector3 PlaceOf(Widget part, float x) => figure.Parent!.ToLocal(part.ToWorld(new(x, 0, 0)));
        bool IsBeside(Widget part, Vector3 place) =>
            MathF.Abs(figure.LocalPosition.Y - place.Y) < (part.Height + figure.Height) / 2;
    }
}
