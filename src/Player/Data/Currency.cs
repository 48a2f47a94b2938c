using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// Gold, or gems: all that tells them apart. Whoever shows, sells or wins money asks here, and never takes for gems what isn't
/// gold.
/// </summary>
/// <param name="Colors">Those of this grade.</param>
/// <param name="Icon">A single coin or gem.</param>
/// <param name="Pile">A picture of many.</param>
/// <param name="Amount">So much of it.</param>
/// <param name="Shortage">The player can't pay with it, and is asked into the shop.</param>
/// <param name="Missing">So much more is needed.</param>
/// <param name="GainOf">What the lobby has still to show.</param>
/// <param name="Most">No purse has room for more.</param>
/// <param name="Flight">What flies into the purse.</param>
/// <param name="Pieces">How many of them stand for a gain above an amount.</param>
public sealed record Currency(
    ItemKind Kind, PriceType Price, ProductType Product, ShopItemType Shelf, GradeType Colors, string Icon, string Pile,
    SysMessageType Name, SysMessageType Amount, SysMessageType Shortage, SysMessageType Missing, SysMessageType GetMore,
    Func<UserData, long> OwnedBy, Func<UserData, GetAni> GainOf, long Most,
    ParticleSettings Flight, (long Above, int Count)[] Pieces, string StartSound, string ArrivalSound)
{
    const int MostInSmallBurst = 10;

    public static readonly Currency Gold = new(
        ItemKind.Gold, PriceType.Gold, ProductType.Gold, ShopItemType.Gold, Colors: GradeType.Allstar,
        Icon: "ico_gold", Pile: "Texture/CardThumnail/Thu_Package_Gold",
        Name: SysMessageType.Common_Gold, Amount: SysMessageType.Shop_Gold, Shortage: SysMessageType.Match_GoldShortage,
        Missing: SysMessageType.Shop_GoldMissing, GetMore: SysMessageType.Shop_GetGold,
        OwnedBy: static player => player.Gold, GainOf: static player => player.GoldAni, Most: 999_999_999,
        Flight: CoinFlight.Coins, Pieces: [(100_000, 70), (10_000, 40), (2_000, 20), (0, 10)],
        StartSound: "Sound/FX/Pool/Effect_EntranceFeeGold", ArrivalSound: MenuSounds.CoinsArrive);

    public static readonly Currency Gems = new(
        ItemKind.Cash, PriceType.Jewel, ProductType.Jewel, ShopItemType.Gem, Colors: GradeType.Major,
        Icon: "ico_dia", Pile: "Texture/CardThumnail/Thu_Package_Gem",
        Name: SysMessageType.Common_Jewelry, Amount: SysMessageType.Shop_Jewel, Shortage: SysMessageType.Shop_Jewelry_Buy_Store,
        Missing: SysMessageType.Shop_GemsMissing, GetMore: SysMessageType.Shop_GetGems,
        OwnedBy: static player => player.Jewel, GainOf: static player => player.JewelAni, Most: 9_999_999,
        Flight: CoinFlight.Gems,
        Pieces: [(10_000, 100), (5_000, 80), (2_000, 60), (1_000, 40), (300, 30), (70, 20), (0, 10)],
        StartSound: "Sound/FX/Effect_EntranceFeeJewel", ArrivalSound: "Sound/FX/Effect_Jewel");

    public static readonly IReadOnlyList<Currency> All = [Gold, Gems];

    /// <returns>None for all other things.</returns>
    public static Currency? Of(ItemKind kind) => All.FirstOrDefault(money => money.Kind == kind);

    /// <returns>None for real money, films, and what this game doesn't know.</returns>
    public static Currency? Of(PriceType price) => All.FirstOrDefault(money => money.Price == price);

    /// <returns>None for a chest.</returns>
    public static Currency? Of(ProductType product) => All.FirstOrDefault(money => money.Product == product);

    /// <summary>How many coins or gems stand for a gain.</summary>
    public int PiecesOf(long amount, CoinBurst burst) => burst == CoinBurst.Large
        ? Array.Find(Pieces, step => amount > step.Above).Count
        : (int)Math.Min(amount, MostInSmallBurst);

    /// <summary>All that has come into the purse will fly there from this place.</summary>
    public static void Burst(CoinBurst burst, Vector3 from)
    {
        foreach (var gain in All.Select(static money => money.GainOf(User)).Where(static gain => gain.Num > 0))
            gain.Burst(burst, from);
    }
}
