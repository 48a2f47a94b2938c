using System.Numerics;
using Engine;

/// <summary>
/// Animates changes in the player's gold, gems and trophies. The amount in the top bar counts to its new value and shakes. New
/// gold and gems fly to the amount first.
/// </summary>
public sealed class BalanceAnimator : Component
{
    const long MostTrophies = 9_999_999;

    /// <summary>Time until the first coins or gems arrive, in seconds.</summary>
    const float FlightTime = 0.6f;

    const float CountTime = 0.7f, CountTimeAlone = 1, TrophyShakeTime = 0.5f;

    public required IReadOnlyList<(Currency Money, Label Figure)> Balances { get; init; }
    public required Label Trophy { get; init; }
    public required FlyingCoins Coins { get; init; }

    protected override void OnShown() => User.WalletChanged += OnWalletChanged;

    protected override void OnHidden() => User.WalletChanged -= OnWalletChanged;

    /// <summary>
    /// Animates the changed gold and gems after a short delay. While a popup is open, the animations wait until it has closed.
    /// </summary>
    static void OnWalletChanged()
    {
        const float delay = 0.3f;
        if (Currency.All.Any(static money => money.GainOf(User).Set))
            LobbyController.Current?.CheckGetAni(delay);
    }

    /// <summary>Shows the amounts without the gains that haven't been animated yet.</summary>
    public void ShowWithoutGains()
    {
        foreach (var (money, label) in Balances)
            ShowWithoutGains(label, money.GainOf(User), money.OwnedBy(User), money.MaxShown);
        ShowWithoutGains(Trophy, User.TrophyAni, User.Trophy, MostTrophies);
    }

    static void ShowWithoutGains(Label label, GetAni gain, long total, long max)
    {
        if (gain.Num < 0)
            gain.Reset();
        label.Show(Math.Min(total - gain.Num, max));
    }

    /// <summary>Plays the animations of new gains and expenses.</summary>
    /// <param name="only">The currency to animate, or null for all currencies and trophies.</param>
    public void Play(Currency? only = null)
    {
        foreach (var (money, label) in Balances.Where(each => only is null || only == each.Money))
            Play(label, money);
        if (only is not null)
            return;
        if (User.TrophyAni.Set)
        {
            Count(Trophy, User.TrophyAni, User.Trophy, MostTrophies, CountTimeAlone, delay: 0);
            Shake(Trophy, TrophyShakeTime, delay: 0);
        }
        User.TrophyAni.Reset();
    }

    void Play(Label label, Currency money)
    {
        var (gain, total, max) = (money.GainOf(User), money.OwnedBy(User), money.MaxShown);
        if (gain is { Set: true, Num: > 0 })
        {
            var coinCount = money.GetParticleCount(gain.Num, gain.BombType);
            var from = gain.BombType is not CoinBurstSize.None ? gain.StartPos : Owner.Position;
            var (shown, coins) = (label, Coins);
            if (UIManager.Instance.GetPopupCount() > 0)
            {
                shown = CurrencyOverlay.Show(label, money.Icon, out coins);
                CountInFrame(shown, gain, total, max, CountTime, FlightTime);
            }
            coins.Fly(money.Flight, from, (Widget)shown.Parent!, coinCount);
            AudioManager.Instance.PlaySFX(money.StartSound);
            StartCoroutine(AudioManager.Instance.PlaySFXCoroutine(money.ArrivalSound, FlightTime));
            CountInFrame(label, gain, total, max, CountTime, FlightTime);
        }
        else if (gain.Set)
        {
            CountInFrame(label, gain, total, max, CountTimeAlone, delay: 0);
        }
        gain.Reset();
    }

    static void CountInFrame(Label label, GetAni gain, long total, long max, float time, float delay)
    {
        Count(label, gain, total, max, time, delay);
        Shake(label.Parent!, time, delay);
    }

    static void Count(Label label, GetAni gain, long total, long max, float time, float delay) =>
        NumberCounter.Begin(label, Math.Min(total - gain.Num, max), Math.Min(total, max), time, delay: delay);

    static void Shake(SceneObject target, float time, float delay) =>
        UIManager.Instance.ShakeScale(target, time, new Vector3(0.05f), delay, everyFrames: 2);
}
