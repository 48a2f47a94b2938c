using Swingvale;
using Tamrik;

/// <summary>Several things under one price: when it is shown, and when it can be bought.</summary>
public sealed class PackageData(PackageInfo info) : IComparable<PackageData>
{
    /// <summary>It can be bought again on the last day that the servers count, so that no day goes without.</summary>
    static readonly TimeSpan lastDay = TimeSpan.FromDays(1);

    public PackageInfo Info { get; } = info;

    /// <summary>What the store for real money says of it; none while the store doesn't know it.</summary>
    public IAPProduct? Iap { get; set; }

    /// <summary>How long it is still on sale.</summary>
    public RemainTime RemainTime { get; } = new(info.RemainTime);

    /// <summary>Until it can be bought again.</summary>
    public RemainTime PurchaseRemainTime { get; } = new(info.PurchaseRemainTime - lastDay);

    public bool BuyAble() =>
        !(Info.IsLimitTime && RemainTime.IsOver)
        && (Info.BuyLimit < 1 || Info.BuyCount < Info.BuyLimit)
        && (Info.CoolTimeDay < 1 || PurchaseRemainTime.IsOver);

    /// <summary>Whether the shop shows it, if only with a lock.</summary>
    public bool ViewAble() => Info.PackageType switch
    {
        PackageType.Beginner => !RemainTime.IsOver && Info.BuyCount < Info.BuyLimit,
        PackageType.Package => !RemainTime.IsOver,
        PackageType.CountLimited when Info.BuyLimit > 0 => Info.BuyCount < Info.BuyLimit,
        _ => true,
    };

    /// <summary>What can be bought comes first.</summary>
    public int CompareTo(PackageData? other) =>
        (!BuyAble(), Info.UIPosition).CompareTo(other is null ? default : (!other.BuyAble(), other.Info.UIPosition));
}
