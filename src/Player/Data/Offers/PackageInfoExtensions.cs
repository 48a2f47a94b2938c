using System.Text;
using Swingvale;

/// <summary>The contents of packages, as items and as text.</summary>
public static class PackageInfoExtensions
{
    const int FirstBreak = 3, SecondBreak = 6;

    static readonly string gems = Common.GetItemResource(ItemKind.Cash, 0);

    extension(PackageInfo package)
    {
        public bool IsMonthly => package.PackageType == PackageType.MonthlyFixed;

        /// <summary>The items with their amounts. For a monthly package, this is the sum of the gems for all days.</summary>
        public IEnumerable<ItemDisplayData> Amounts => package.IsMonthly
            ? [new(gems, TextOf(SysMessageType.Shop_Quantity, package.TotalCount), HeightShare: HeightShareOf(ItemKind.Cash))]
            : (package.PackageItemInfos ?? []).Select(static item => new ItemDisplayData(
                Common.GetItemResource(item.ItemType, item.ItemId), Common.GetItemCount(item.ItemType, item.ItemCount),
                (int)CardInfo.Of(Tables, (CardType)item.ItemType, item.ItemId).Grade, HeightShareOf(item.ItemType)));

        /// <summary>The gems that a monthly package pays at once and on each day, and the number of days.</summary>
        public (int AtOnce, int Daily, int Days) Payouts
        {
            get
            {
                var items = package.PackageItemInfos ?? [];
                var daily = items.FindAll(item => item.ProvideAccessType != PackageProvideAccessType.None);
                return (
                    items.Except(daily).Sum(item => item.ItemCount), daily.Sum(item => item.ItemCount),
                    daily.LastOrDefault()?.ProvideTerm ?? 0);
            }
        }

        /// <summary>A text that lists all items. For a monthly package, it says when the gems are paid out.</summary>
        public string Contents
        {
            get
            {
                if (package.IsMonthly)
                {
                    var (atOnce, daily, days) = package.Payouts;
                    return TextOf(SysMessageType.Shop_MonthlyAmountProductDetails, $"{atOnce:n0}", days, $"{daily:n0}");
                }
                var text = new StringBuilder();
                foreach (var (index, item) in (package.PackageItemInfos ?? []).Index())
                {
                    if (index is FirstBreak or SecondBreak)
                        text.Append('\n');
                    if (NameOf(item) is not { } name)
                        continue;
                    if (text.Length > 0)
                        text.Append(" + ");
                    text.Append(name);
                }
                return text.ToString();
            }
        }
    }

    /// <summary>Returns the share of the picture's height that an item fills.</summary>
    static float HeightShareOf(ItemKind kind) => kind switch
    {
        ItemKind.Ball => 1,
        _ when Currency.Of(kind) is not null => 0.58f,
        _ => 0.75f,
    };

    /// <summary>Returns an item's name with its amount, or null if the item is unknown.</summary>
    static string? NameOf(PackageItemInfo item)
    {
        var name = Common.GetItemName(item.ItemType, item.ItemId);
        return item.ItemType switch
        {
            var kind when Currency.Of(kind) is { } currency => TextOf(currency.AmountText, item.ItemCount),
            _ when name.Length == 0 => null,
            ItemKind.Box or ItemKind.ShopBox when item.ItemCount == 1 => name,
            _ => $"{name} ×{item.ItemCount}",
        };
    }
}
