using System.Numerics;
using Engine;

/// <summary>
/// The figures of the purse. What was won flies to them and counts up, then the figure's box shakes; what was spent only counts
/// down.
/// </summary>
public sealed class TopGains : Component
{
    const long MostTrophies = 9_999_999;

    /// <summary>The first coins have arrived.</summary>
    const float FlightTime = 0.6f;

    const float CountTime = 0.7f, CountTimeAlone = 1, TrophyShakeTime = 0.5f;

    public required IReadOnlyList<(Currency Money, Label Figure)> Purse { get; init; }
    public required Label Trophy { get; init; }
    public required CoinFlight Coins { get; init; }

    protected override void OnShown() => User.WalletChanged += OnWalletChanged;

    protected override void OnHidden() => User.WalletChanged -= OnWalletChanged;

    /// <summary>Whoever has changed the purse may have more to show first, such as a reward.</summary>
    static void OnWalletChanged()
    {
        const float patience = 0.3f;
        if (Currency.All.Any(static money => money.GainOf(User).Set))
            LobbyController.Current?.CheckGetAni(patience);
    }

    /// <summary>Shows the amounts as they were before what is still to fly in. Losses are no show: they count at once.</summary>
    public void ShowWithout()
    {
        foreach (var (money, figure) in Purse)
            ShowWithout(figure, money.GainOf(User), money.OwnedBy(User), money.Most);
        ShowWithout(Trophy, User.TrophyAni, User.Trophy, MostTrophies);
    }

    static void ShowWithout(Label figure, GetAni gain, long total, long most)
    {
        if (gain.Num < 0)
            gain.Reset();
        figure.Show(Math.Min(total - gain.Num, most));
    }

    /// <param name="only">Without a word all, and trophies, too.</param>
    public void Play(Currency? only = null)
    {
        foreach (var (money, figure) in Purse.Where(each => only is null || only == each.Money))
            Play(figure, money);
        if (only is not null)
            return;
        if (User.TrophyAni.Set)
        {
            Count(Trophy, User.TrophyAni, User.Trophy, MostTrophies, CountTimeAlone, delay: 0);
            Shake(Trophy, TrophyShakeTime, delay: 0); // its frame is the player's whole plate
        }
        User.TrophyAni.Reset();
    }

    void Play(Label label, Currency money)
    {
        var (gain, total, most) = (money.GainOf(User), money.OwnedBy(User), money.Most);
        if (gain is { Set: true, Num: > 0 })
        {
            var pieces = money.PiecesOf(gain.Num, gain.BombType);
            var from = gain.BombType is not CoinBurst.None ? gain.StartPos : Owner.Position;
            var (shown, coins) = (label, Coins);
            if (UIManager.Instance.GetPopupCount() > 0)
            {
                shown = PurseInFront.Show(label, money.Icon, out coins);
                CountInFrame(shown, gain, total, most, CountTime, FlightTime);
            }
            coins.Fly(money.Flight, from, (Widget)shown.Parent!, pieces);
            AudioManager.Instance.PlaySFX(money.StartSound);
            StartRoutine(AudioManager.Instance.PlaySFXCoroutine(money.ArrivalSound, FlightTime));
            CountInFrame(label, gain, total, most, CountTime, FlightTime);
        }
        else if (gain.Set)
        {
            CountInFrame(label, gain, total, most, CountTimeAlone, delay: 0);
        }
        gain.Reset();
    }

    static void CountInFrame(Label label, GetAni gain, long total, long most, float time, float delay)
    {
        Count(label, gain, total, most, time, delay);
        Shake(label.Parent!, time, delay);
    }

    static void Count(Label label, GetAni gain, long total, long most, float time, float delay) =>
        NumberCounter.Begin(label, Math.Min(total - gain.Num, most), Math.Min(total, most), time, delay: delay);

    static void Shake(SceneObject thing, float time, float delay) =>
        UIManager.Instance.ShakeScale(thing, time, new Vector3(0.05f), delay, everyFrames: 2);
}
