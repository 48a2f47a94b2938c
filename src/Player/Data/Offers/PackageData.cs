using Swingvale;
using Tamrik;

/// <summary>A package of several items for one price, with the times at which the shop shows and sells it.</summary>
public sealed class PackageData(PackageInfo info) : IComparable<PackageData>
{
    /// <summary>A package with daily rewards can be bought again on its last day, so that no day is without rewards.</summary>
    static readonly TimeSpan lastDay = TimeSpan.FromDays(1);

    public PackageInfo Info { get; } = info;

    /// <summary>The data for a purchase with the game's free toy money, or null if that isn't possible.</summary>
    public IAPProduct? Iap { get; set; }

    /// <summary>The time until the package goes off sale, or zero if its sale isn't limited.</summary>
    public RemainTime RemainTime { get; } = new(info.RemainTime);

    /// <summary>The time until the package can be bought again.</summary>
    public RemainTime PurchaseRemainTime { get; } = new(info.PurchaseRemainTime - lastDay);

    public bool BuyAble() =>
        !(Info.IsLimitTime && RemainTime.IsOver)
        && (Info.BuyLimit < 1 || Info.BuyCount < Info.BuyLimit)
        && (Info.CoolTimeDay < 1 || PurchaseRemainTime.IsOver);

    /// <summary>Returns whether the shop shows the package, even if it can't be bought at the moment.</summary>
    public bool ViewAble() => Info.PackageType switch
    {
        PackageType.Beginner => !RemainTime.IsOver && Info.BuyCount < Info.BuyLimit,
        PackageType.Package => !RemainTime.IsOver,
        PackageType.CountLimited when Info.BuyLimit > 0 => Info.BuyCount < Info.BuyLimit,
        _ => true,
    };

    /// <summary>Sorts packages by their position in the shop. Packages that can't be bought now come last.</summary>
    public int CompareTo(PackageData? other) =>
        (!BuyAble(), Info.UIPosition).CompareTo(other is null ? default : (!other.BuyAble(), other.Info.UIPosition));
}
