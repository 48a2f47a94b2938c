using System.Text;
using Swingvale;

/// <summary>What a package holds.</summary>
public static class PackageGoods
{
    const int InLine = 3, MostBroken = 6;

    static readonly string gems = Common.GetItemResource(ItemKind.Cash, 0);

    extension(PackageInfo package)
    {
        public bool IsMonthly => package.PackageType == PackageType.MonthlyFixed;

        /// <summary>Each thing with its amount. All gems of a month are one heap.</summary>
        public IEnumerable<Good> Amounts => package.IsMonthly
            ? [new(gems, TextOf(SysMessageType.Shop_Quantity, package.TotalCount), High: HighOf(ItemKind.Cash))]
            : (package.PackageItemInfos ?? []).Select(static item => new Good(
                Common.GetItemResource(item.ItemType, item.ItemId), Common.GetItemCount(item.ItemType, item.ItemCount),
                (int)CardFace.Of(Tables, (CardType)item.ItemType, item.ItemId).Grade, HighOf(item.ItemType)));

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

        /// <summary>All things one after another, three in a line; of a month, how its gems come.</summary>
        public string Contents
        {
            get
            {
                if (package.IsMonthly)
                {
                    var (atOnce, daily, days) = package.Shares;
                    return TextOf(SysMessageType.Shop_MonthlyAmountProductDetails, $"{atOnce:n0}", days, $"{daily:n0}");
                }
                var text = new StringBuilder();
                foreach (var (place, item) in (package.PackageItemInfos ?? []).Index())
                {
                    if (place is InLine or MostBroken)
                        text.Append('\n');
                    if (NameOf(item) is not { } thing)
                        continue;
                    if (text.Length > 0)
                        text.Append(" + ");
                    text.Append(thing);
                }
                return text.ToString();
            }
        }
    }

    /// <summary>Balls fill their pictures, money lies in flat heaps, and boxes are in between.</summary>
    static float HighOf(ItemKind kind) => kind switch
    {
        ItemKind.Ball => 1,
        _ when Currency.Of(kind) is not null => 0.58f,
        _ => 0.75f,
    };

    /// <summary>None for what this game doesn't know.</summary>
    static string? NameOf(PackageItemInfo item)
    {
        var name = Common.GetItemName(item.ItemType, item.ItemId);
        return item.ItemType switch
        {
            var kind when Currency.Of(kind) is { } money => TextOf(money.Amount, item.ItemCount),
            _ when name.Length == 0 => null,
            ItemKind.Box or ItemKind.ShopBox when item.ItemCount == 1 => name,
            _ => $"{name} ×{item.ItemCount}",
        };
    }
}
