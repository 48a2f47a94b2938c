/*
 * Runs rounds of promotion popups for one player and moves the clock to the next day in between.
 * Check starts a round that raises finished when it ends, and Close waits for a popup, sets its
 * toggle and destroys it.
 */
using Engine;
using Tamrik;

public sealed class PromoEventPopupTests : IDisposable
{
    readonly OnlinePlayer player = new();
    int finished;

    public void Dispose() => player.Dispose();

    [Fact]
    public void DismissedPromotions_StayHiddenUntilMidnight()
    {
        player.LogIn();
        foreach (var name in new[] { "Balls", "Festival", "Gear" })
            player.Servers.Events.Add(new() { Image = "Texture/Banner/Pack_" + name, Uri = "https://swingvale.example/" });
        Check();
        Close(today: false);
        // Ticking the toggle on the second of three promotions ends the round: the third never
        // opens.
        Close(today: true);
        player.Play(() => finished == 1);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());

        Check();
        Assert.Equal(2, finished);
        // A full day crosses midnight whatever the starting time.
        player.Clock.Advance(TimeSpan.FromDays(1));
        Check();
        Close(today: false);
    }

    void Check() => PromoEvents.CheckPromoEvents(SwingvaleDialogController.Instance.OpenPromoEventWindow, () => finished++);

    void Close(bool today)
    {
        player.Play(() => UIManager.Instance.GetPopupCount() == 1);
        var window = UIManager.Instance.GetPopupComponent<PromoEventPopupUI>()!;
        Assert.NotNull(window.Picture.Picture);
        window.HideTodayToggle.IsOn = today;
        window.Owner.Destroy();
        player.Play(() => window.IsDestroyed);
    }
}
