using Swingvale;

/// <summary>What a package holds.</summary>
public static class PackageGoods
{
    static readonly string gems = Common.GetItemResource(ItemKind.Cash, 0);

    extension(PackageInfo package)
    {
        public bool IsMonthly => package.PackageType == PackageType.MonthlyFixed;

        /// <summary>Each thing with its amount.</summary>
        public IEnumerable<Good> Amounts => (package.PackageItemInfos ?? [])
            .Select(static item => new Good(PictureOf(item), Common.GetItemCount(item.ItemType, item.ItemCount)));

        /// <summary>The same by name, without what this game doesn't know. All gems of a month are one heap.</summary>
        public IEnumerable<Good> Names => package.IsMonthly
            ? [new(gems, TextOf(SysMessageType.Shop_Jewel, package.TotalCount))]
            : (package.PackageItemInfos ?? [])
                .Select(static item => new Good(PictureOf(item), NameOf(item)))
                .Where(static good => good.Words.Length > 0);

        /// <summary>What is handed out with the purchase, and what comes each day.</summary>
        public (int AtOnce, int Daily, int Days) Shares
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

        /// <summary>How the gems of a month come.</summary>
        public string Schedule
        {
            get
            {
                var (atOnce, daily, days) = package.Shares;
                return TextOf(SysMessageType.Shop_MonthlyAmountProductDetails, $"{atOnce:n0}", days, $"{daily:n0}");
            }
        }
    }

    static string PictureOf(PackageItemInfo item) => Common.GetItemResource(item.ItemType, item.ItemId);

    static string NameOf(PackageItemInfo item)
    {
        var name = Common.GetItemName(item.ItemType, item.ItemId);
        return item.ItemType switch
        {
            ItemKind.Gold => TextOf(SysMessageType.Shop_Gold, item.ItemCount),
            ItemKind.Cash => TextOf(SysMessageType.Shop_Jewel, item.ItemCount),
            ItemKind.Box or ItemKind.ShopBox => name,
            _ => name.Length == 0 ? "" : $"{name} ×{item.ItemCount}",
        };
    }
}
