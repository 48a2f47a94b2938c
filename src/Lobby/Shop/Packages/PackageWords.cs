using System.Text;
using Swingvale;

/// <summary>What a package holds, in words.</summary>
public static class PackageWords
{
    const int InLine = 3, MostBroken = 6;

    extension(PackageInfo package)
    {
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

        /// <summary>All things one after another, three in a line.</summary>
        public string Contents
        {
            get
            {
                if (package.PackageType == PackageType.MonthlyFixed)
                {
                    var (atOnce, daily, days) = package.Shares;
                    return TextOf(SysMessageType.Shop_MonthlyAmountProductDetails, $"{atOnce:n0}", days, $"{daily:n0}");
                }
                var text = new StringBuilder();
                var items = package.PackageItemInfos ?? [];
                for (var i = 0; i < items.Count; i++)
                {
                    if (i is InLine or MostBroken)
                        text.Append('\n');
                    if (NameOf(items[i]) is not { } thing)
                        continue;
                    if (text.Length > 0)
                        text.Append(" + ");
                    text.Append(thing);
                }
                return text.ToString();
            }
        }
    }

    /// <summary>None for what this game doesn't know.</summary>
    static string? NameOf(PackageItemInfo item)
    {
        var name = Common.GetItemName(item.ItemType, item.ItemId);
        return item.ItemType switch
        {
            ItemKind.Gold => TextOf(SysMessageType.Shop_Gold, item.ItemCount),
            ItemKind.Cash => TextOf(SysMessageType.Shop_Jewel, item.ItemCount),
            _ when name.Length == 0 => null,
            ItemKind.Box or ItemKind.ShopBox => name,
            _ => $"{name} ×{item.ItemCount}",
        };
    }
}
