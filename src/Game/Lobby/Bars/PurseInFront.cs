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
        coins = front.Group("Coins").Attach(new CoinFlight());
        front.Alpha = 0;
        front.FadeTo(1, FadeTime).OnDone(() => front.FadeTo(0, FadeTime).AfterDelay(StayTime).OnDone(front.Destroy));
        return copy;
    }
}
