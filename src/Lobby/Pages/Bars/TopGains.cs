using System.Numerics;
using Engine;

/// <summary>
/// The figures of the purse. What was won flies to them and counts up, then the figure's box shakes; what was spent only counts
/// down.
/// </summary>
public sealed class TopGains : Component
{
    /// <summary>No purse has room for more.</summary>
    public const long MostGold = 999_999_999, MostOthers = 9_999_999;

    const int MostInSmallBurst = 10;

    /// <summary>The first coins have arrived.</summary>
    const float FlightTime = 0.6f;

    const float CountTime = 0.7f, CountTimeAlone = 1, TrophyShakeTime = 0.5f;

    static readonly (long Above, int Pieces)[] goldPieces = [(100_000, 70), (10_000, 40), (2_000, 20), (0, 10)];
    static readonly (long Above, int Pieces)[] gemPieces =
        [(10_000, 100), (5_000, 80), (2_000, 60), (1_000, 40), (300, 30), (70, 20), (0, 10)];

    public required Label Gold { get; init; }
    public required Label Cash { get; init; }
    public required Label Trophy { get; init; }
    public required CoinFlight Coins { get; init; }

    protected override void OnShown() => User.WalletChanged += OnWalletChanged;

    protected override void OnHidden() => User.WalletChanged -= OnWalletChanged;

    /// <summary>Whoever has changed the purse may have more to show first, such as a reward.</summary>
    static void OnWalletChanged()
    {
        const float patience = 0.3f;
        if (User.GoldAni.Set || User.JewelAni.Set)
            LobbyController.Current?.CheckGetAni(patience);
    }

    /// <summary>How many coins or gems stand for an amount.</summary>
    public static int PiecesOf(long amount, CoinBurst burst, bool isGold) => burst == CoinBurst.Large
        ? Array.Find(isGold ? goldPieces : gemPieces, step => amount > step.Above).Pieces
        : (int)Math.Min(amount, MostInSmallBurst);

    /// <summary>Shows the amounts as they were before what is still to fly in. Losses are no show: they count at once.</summary>
    public void ShowWithout()
    {
        foreach (var change in (ReadOnlySpan<GetAni>)[User.GoldAni, User.JewelAni, User.TrophyAni])
        {
            if (change.Num < 0)
                change.Reset();
        }
        Gold.Show(Math.Min(User.Gold - User.GoldAni.Num, MostGold));
        Cash.Show(Math.Min(User.Jewel - User.JewelAni.Num, MostOthers));
        Trophy.Show(Math.Min(User.Trophy - User.TrophyAni.Num, MostOthers));
    }

    /// <param name="only">Gold or gems; without a word trophies, too.</param>
    public void Play(ItemKind? only = null)
    {
        if (only is null or ItemKind.Gold)
            Play(Gold, User.GoldAni, User.Gold, MostGold, isGold: true);
        if (only is null or ItemKind.Cash)
            Play(Cash, User.JewelAni, User.Jewel, MostOthers, isGold: false);
        if (only is not null)
            return;
        if (User.TrophyAni.Set)
        {
            Count(Trophy, User.TrophyAni, User.Trophy, MostOthers, CountTimeAlone, delay: 0);
            Shake(Trophy, TrophyShakeTime, delay: 0); // its frame is the player's whole plate
        }
        User.TrophyAni.Reset();
    }

    void Play(Label label, GetAni gain, long total, long most, bool isGold)
    {
        if (gain is { Set: true, Num: > 0 })
        {
            var pieces = PiecesOf(gain.Num, gain.BombType, isGold);
            var from = gain.BombType is not CoinBurst.None ? gain.StartPos : Owner.Position;
            var (shown, coins) = (label, Coins);
            if (UIManager.Instance.GetPopupCount() > 0)
            {
                shown = PurseInFront.Show(label, isGold, out coins);
                CountInFrame(shown, gain, total, most, CountTime, FlightTime);
            }
            coins.Fly(isGold, from, (Widget)shown.Parent!, pieces);
            if (isGold)
                AudioManager.Instance.PlaySFX(SFXType.Effect_EntranceFeeGold);
            else
                AudioManager.Instance.PlaySFX("Sound/FX/Effect_EntranceFeeJewel");
            StartRoutine(AudioManager.Instance.PlaySFXCoroutine(
                isGold ? MenuSounds.CoinsArrive : "Sound/FX/Effect_Jewel", FlightTime));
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
