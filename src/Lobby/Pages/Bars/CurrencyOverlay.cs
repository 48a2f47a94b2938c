using System.Numerics;
using Engine;

/// <summary>
/// Shows a copy of a currency display in front of popups, so that players can see gains arrive while a popup covers the original.
/// </summary>
static class CurrencyOverlay
{
    const float StayTime = 2, FadeTime = 0.25f;

    /// <summary>Shows a copy of a currency display in front of popups for a few seconds. Returns the copy's label.</summary>
    /// <param name="coins">The component that animates coins flying to the copy.</param>
    public static Label Show(Label original, string icon, out FlyingCoins coins)
    {
        var chip = (Widget)original.Parent!;
        var front = UIManager.Instance.EffectTopPanel.Group("Purse");
        var copy = front.AmountLabel("Figure", 0, 0, chip.Width, icon);
        copy.Text = original.Text;
        copy.LocalPosition = original.LocalPosition; // covers the original, which stays visible while the copy fades in
        var frame = (Widget)copy.Parent!;
        frame.Position = chip.Position;
        var window = UIManager.Instance.GetCurrentPopup() is { } popup ? PopupFrame.GetFrontFrame(popup) : null;
        if (window is not null && PopupFrame.FindTitle(window) is { } title)
            AvoidOverlap(title, PopupFrame.FindCloseButton(window), frame);
        front.Animate(StayTime + 2 * FadeTime, _ =>
        {
            if (window is { IsDestroyed: false, IsActiveInTree: true })
                return;
            frame.Position = chip.Position;
            if (UIManager.Instance.GetPopupCount() == 0)
                frame.Alpha = 0;
        });
        coins = front.Group("Coins").Attach(new FlyingCoins());
        front.Alpha = 0;
        front.FadeTo(1, FadeTime).OnDone(() => front.FadeTo(0, FadeTime).AfterDelay(StayTime).OnDone(front.Destroy));
        return copy;
    }

    /// <summary>Moves the amount of gold or gems to the side if it would cover the title or close button of a popup.</summary>
    static void AvoidOverlap(Widget title, Widget? close, Widget copy)
    {
        const float coin = 24, gap = 12;
        var titleEnd = PositionOf(title, title.Width / 2);
        if (IsBeside(title, titleEnd))
            copy.LocalPosition = copy.LocalPosition with { X = MathF.Max(copy.LocalPosition.X, titleEnd.X + gap + coin) };
        if (close is null)
            return;
        var (closeStart, closeEnd) = (PositionOf(close, -close.Width / 2), PositionOf(close, close.Width / 2));
        var x = copy.LocalPosition.X;
        if (IsBeside(close, closeStart) && x - coin < closeEnd.X && x + copy.Width > closeStart.X)
            copy.LocalPosition = copy.LocalPosition with { X = closeStart.X - gap - copy.Width };

        Vector3 PositionOf(Widget part, float x) => copy.Parent!.ToLocal(part.ToWorld(new(x, 0, 0)));
        bool IsBeside(Widget part, Vector3 position) =>
            MathF.Abs(copy.LocalPosition.Y - position.Y) < (part.Height + copy.Height) / 2;
    }
}
