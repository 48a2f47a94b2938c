using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// Gold, or gems: all that tells them apart. Whoever shows, sells or wins money asks here, and never takes for gems what isn't
/// gold.
/// </summary>
public sealed class Currency
{
    const int MostInSmallBurst = 10;

    public required ItemKind Kind { get; init; }
    public required PriceType PriceType { get; init; }
    public required ProductType ProductType { get; init; }

    /// <summary>Where the shop sells it.</summary>
    public required ShopItemType Shelf { get; init; }

    /// <summary>Those of this grade.</summary>
    public required GradeType Colors { get; init; }

    /// <summary>A single coin or gem.</summary>
    public required string Icon { get; init; }

    /// <summary>A picture of many.</summary>
    public required string Pile { get; init; }

    public required SysMessageType Name { get; init; }

    /// <summary>So much of it.</summary>
    public required SysMessageType Amount { get; init; }

    /// <summary>The player can't pay with it, and is asked into the shop.</summary>
    public required SysMessageType Shortage { get; init; }

    /// <summary>So much more is needed.</summary>
    public required SysMessageType Missing { get; init; }

    public required SysMessageType GetMore { get; init; }
    public required Func<UserData, long> OwnedBy { get; init; }

    /// <summary>What the lobby has still to show.</summary>
    public required Func<UserData, GetAni> GainOf { get; init; }

    /// <summary>No purse has room for more.</summary>
    public required long Most { get; init; }

    /// <summary>What flies into the purse.</summary>
    public required ParticleSettings Flight { get; init; }

    /// <summary>How many of them stand for a gain above an amount.</summary>
    public required (long Above, int Count)[] Pieces { get; init; }

    public required string StartSound { get; init; }
    public required string ArrivalSound { get; init; }

    public static Currency Gold { get; } = new()
    {
        Kind = ItemKind.Gold,
        PriceType = PriceType.Gold,
        ProductType = ProductType.Gold,
        Shelf = ShopItemType.Gold,
        Colors = GradeType.Allstar,
        Icon = "ico_gold",
        Pile = "Texture/CardThumnail/Thu_Package_Gold",
        Name = SysMessageType.Common_Gold,
        Amount = SysMessageType.Shop_Gold,
        Shortage = SysMessageType.Match_GoldShortage,
        Missing = SysMessageType.Shop_GoldMissing,
        GetMore = SysMessageType.Shop_GetGold,
        OwnedBy = static player => player.Gold,
        GainOf = static player => player.GoldAni,
        Most = 999_999_999,
        Flight = CoinFlight.Coins,
        Pieces = [(100_000, 70), (10_000, 40), (2_000, 20), (0, 10)],
        StartSound = "Sound/FX/Pool/Effect_EntranceFeeGold",
        ArrivalSound = MenuSounds.CoinsArrive,
    };

    public static Currency Gems { get; } = new()
    {
        Kind = ItemKind.Cash,
        PriceType = PriceType.Jewel,
        ProductType = ProductType.Jewel,
        Shelf = ShopItemType.Gem,
        Colors = GradeType.Major,
        Icon = "ico_dia",
        Pile = "Texture/CardThumnail/Thu_Package_Gem",
        Name = SysMessageType.Common_Jewelry,
        Amount = SysMessageType.Shop_Jewel,
        Shortage = SysMessageType.Shop_Jewelry_Buy_Store,
        Missing = SysMessageType.Shop_GemsMissing,
        GetMore = SysMessageType.Shop_GetGems,
        OwnedBy = static player => player.Jewel,
        GainOf = static player => player.JewelAni,
        Most = 9_999_999,
        Flight = CoinFlight.Gems,
        Pieces = [(10_000, 100), (5_000, 80), (2_000, 60), (1_000, 40), (300, 30), (70, 20), (0, 10)],
        StartSound = "Sound/FX/Effect_EntranceFeeJewel",
        ArrivalSound = "Sound/FX/Effect_Jewel",
    };

    public static IReadOnlyList<Currency> All { get; } = [Gold, Gems];

    /// <returns>None for all other things.</returns>
    public static Currency? Of(ItemKind kind) => All.FirstOrDefault(money => money.Kind == kind);

    /// <returns>None for real money, films, and what this game doesn't know.</returns>
    public static Currency? Of(PriceType price) => All.FirstOrDefault(money => money.PriceType == price);

    /// <returns>None for a chest.</returns>
    public static Currency? Of(ProductType product) => All.FirstOrDefault(money => money.ProductType == product);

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
