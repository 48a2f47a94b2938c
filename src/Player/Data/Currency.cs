using System.Numerics;
using Engine;
using Swingvale;

/// <summary>A currency of the game, either gold or gems, with everything that differs between the two.</summary>
public sealed class Currency
{
    const int MaxSmallBurst = 10;

    public required ItemKind Kind { get; init; }
    public required PriceType PriceType { get; init; }
    public required ProductType ProductType { get; init; }

    public required ShopItemType ShopSection { get; init; }

    /// <summary>The card grade whose colours the currency uses.</summary>
    public required GradeType Grade { get; init; }

    /// <summary>The sprite of a single coin or gem.</summary>
    public required string Icon { get; init; }

    public required string PilePicture { get; init; }

    public required SysMessageType Name { get; init; }

    /// <summary>The text for an amount, such as "500 gold".</summary>
    public required SysMessageType AmountText { get; init; }

    /// <summary>The message that the player can't afford a price, with an offer to open the shop.</summary>
    public required SysMessageType ShortageText { get; init; }

    /// <summary>The text for the amount that the player still needs.</summary>
    public required SysMessageType MissingText { get; init; }

    public required SysMessageType GetMoreText { get; init; }
    public required Func<UserData, long> OwnedBy { get; init; }

    /// <summary>Returns the change of the balance that the lobby hasn't animated yet.</summary>
    public required Func<UserData, GetAni> GainOf { get; init; }

    public required long MaxShown { get; init; }

    /// <summary>The particle effect of coins or gems that fly to the balance.</summary>
    public required ParticleSettings Flight { get; init; }

    /// <summary>How many coins or gems a large burst has for gains above an amount. The highest amount comes first.</summary>
    public required (long Above, int Count)[] ParticleCounts { get; init; }

    public required string StartSound { get; init; }
    public required string ArrivalSound { get; init; }

    public static Currency Gold { get; } = new()
    {
        Kind = ItemKind.Gold,
        PriceType = PriceType.Gold,
        ProductType = ProductType.Gold,
        ShopSection = ShopItemType.Gold,
        Grade = GradeType.Allstar,
        Icon = "ico_gold",
        PilePicture = "Texture/CardThumnail/Thu_Package_Gold",
        Name = SysMessageType.Common_Gold,
        AmountText = SysMessageType.Shop_Gold,
        ShortageText = SysMessageType.Match_GoldShortage,
        MissingText = SysMessageType.Shop_GoldMissing,
        GetMoreText = SysMessageType.Shop_GetGold,
        OwnedBy = static player => player.Gold,
        GainOf = static player => player.GoldAni,
        MaxShown = 999_999_999,
        Flight = FlyingCoins.Coins,
        ParticleCounts = [(100_000, 70), (10_000, 40), (2_000, 20), (0, 10)],
        StartSound = "Sound/FX/Pool/Effect_EntranceFeeGold",
        ArrivalSound = MenuSounds.CoinsArrive,
    };

    public static Currency Gems { get; } = new()
    {
        Kind = ItemKind.Cash,
        PriceType = PriceType.Jewel,
        ProductType = ProductType.Jewel,
        ShopSection = ShopItemType.Gem,
        Grade = GradeType.Major,
        Icon = "ico_dia",
        PilePicture = "Texture/CardThumnail/Thu_Package_Gem",
        Name = SysMessageType.Common_Jewelry,
        AmountText = SysMessageType.Shop_Jewel,
        ShortageText = SysMessageType.Shop_Jewelry_Buy_Store,
        MissingText = SysMessageType.Shop_GemsMissing,
        GetMoreText = SysMessageType.Shop_GetGems,
        OwnedBy = static player => player.Jewel,
        GainOf = static player => player.JewelAni,
        MaxShown = 9_999_999,
        Flight = FlyingCoins.Gems,
        ParticleCounts = [(10_000, 100), (5_000, 80), (2_000, 60), (1_000, 40), (300, 30), (70, 20), (0, 10)],
        StartSound = "Sound/FX/Effect_EntranceFeeJewel",
        ArrivalSound = "Sound/FX/Effect_Jewel",
    };

    public static IReadOnlyList<Currency> All { get; } = [Gold, Gems];

    public static Currency? Of(ItemKind kind) => All.FirstOrDefault(currency => currency.Kind == kind);

    /// <summary>Returns the currency of a price, or null if the price isn't in gold or gems.</summary>
    public static Currency? Of(PriceType price) => All.FirstOrDefault(currency => currency.PriceType == price);

    public static Currency? Of(ProductType product) => All.FirstOrDefault(currency => currency.ProductType == product);

    /// <summary>Returns how many coins or gems the animation of a gain shows.</summary>
    public int GetParticleCount(long amount, CoinBurstSize burst) => burst == CoinBurstSize.Large
        ? Array.Find(ParticleCounts, step => amount > step.Above).Count
        : (int)Math.Min(amount, MaxSmallBurst);

    /// <summary>Sets how many coins and gems fly to the balance for the player's latest gains, and from where.</summary>
    public static void SetBurstForGains(CoinBurstSize burst, Vector3 from)
    {
        foreach (var gain in All.Select(static currency => currency.GainOf(User)).Where(static gain => gain.Num > 0))
            gain.SetBurst(burst, from);
    }
}
