/*
 * Turns the texts in the game's windows into DisplayedAmount values, which RewardChecker compares
 * with the player's account. Plain text is split into a number and a name. A name that belongs to
 * a box is replaced by the range of things that the box can hold, because the contents are what
 * the account gains. Box popups, box previews and prices have their own readers, which give the
 * same type.
 */
using System.Text.RegularExpressions;
using Engine;
using Swingvale;

/// <summary>Reads the displayed items and amounts from windows.</summary>
static partial class DisplayedRewardReader
{
    /// <summary>Returns all numbers in a text, without their signs.</summary>
    public static long[] NumbersIn(string text) =>
        [.. Number().Matches(text).Select(static number => long.Parse(number.Value.Replace(",", "")))];

    /// <summary>Reads a text such as "Silver box", "5,000 gold" or "Rocco ×20". For a box, returns its contents.</summary>
    public static IEnumerable<DisplayedAmount> Read(string text)
    {
        // "Rocco ×20" becomes "Rocco" with the amount 20. A text without a number counts as one
        // item.
        var amount = NumbersIn(text) is [var number, ..] ? number : 1;
        return Read(Number().Replace(text, "").Trim(' ', '×'), amount);
    }

    /// <summary>Reads the items that a package lists and adds up equal items. For boxes, returns their contents.</summary>
    public static IEnumerable<DisplayedAmount> ReadPackage(string text) =>
        Add(text.Split([" + ", "\n"], StringSplitOptions.RemoveEmptyEntries).SelectMany(static one =>
            Shop.Products.FirstOrDefault(product => one.StartsWith(product.Info.ProductName!)) is { } box
                ? Enumerable.Repeat(GetContents(BoxPreview.Of(box.Info)), one.Contains('×') ? (int)NumbersIn(one)[0] : 1)
                    .SelectMany(static held => held)
                : Read(one)));

    public static IEnumerable<DisplayedAmount> Add(IEnumerable<DisplayedAmount> all) => all.GroupBy(static amount => amount.Item)
        .Select(static same =>
            new DisplayedAmount(same.Key, same.Sum(static amount => amount.Least), same.Sum(static amount => amount.Most)));

    public static IEnumerable<DisplayedAmount> Read(string name, long amount)
    {
        // Turns "gold" in a running text into "Gold", because names are compared with their case.
        // An empty name throws here.
        name = char.ToUpperInvariant(name[0]) + name[1..];
        return Tables.RewardBasicTable.Container.Values.FirstOrDefault(box => TextOf(box.BoxNameId) == name) is { } kind
            ? GetContents((RewardBoxType)kind.RewardBoxType, amount)
            : [new(name, amount)];
    }

    public static DisplayedAmount PriceOf(CurrencyUI price)
    {
        // A price with cents consists of two numbers: "1.99" gives 1 and 99, so 100 * 1 + 99 =
        // 199, returned as -199 because paying reduces the balance. A single number is only
        // negated.
        var amount = -NumbersIn(price.PurchaseValue.Text).Aggregate(static (whole, cents) => (100 * whole) + cents);
        var isToyMoney = !price.PurchaseIcon.IsActiveSelf || price.PurchaseIcon.SpriteName.Length == 0;
        return new(
            isToyMoney ? RewardChecker.ToyMoney
            : TextOf(price.PurchaseIcon.SpriteName == "ico_dia" ? SysMessageType.Common_Jewelry : SysMessageType.Common_Gold),
            amount);
    }

    /// <summary>Returns the displayed amount of gold, the total number of cards, and the number of cards of each grade.</summary>
    public static IEnumerable<DisplayedAmount> Read(RewardBoxInfoPopupUI box)
    {
        // The pattern "is var" matches anything and only names the array. One number gives equal
        // limits, two give a range.
        if (box.RewardGold.Parent!.IsActiveSelf && NumbersIn(box.RewardGold.Text) is var gold)
            yield return new(TextOf(SysMessageType.Common_Gold), gold[0], gold[^1]);
        var cards = NumbersIn(box.TotalCardCount.Text)[0];
        var tiles = box.GradeTiles.Where(static tile => tile.Owner.IsActiveSelf).ToList();
        var bonus = box.TotalBonusCardCount.IsActiveSelf ? NumbersIn(box.TotalBonusCardCount.Text)[0] : tiles.Sum(BonusOn);
        yield return new(RewardChecker.Cards, cards + bonus);
        foreach (var tile in tiles)
            yield return new(tile.Grade.Text, NumbersIn(tile.Count.Text)[0] + BonusOn(tile));

        static long BonusOn(BoxCardCountRow tile) =>
            tile.ExtraCardsLabel.IsActiveSelf && NumbersIn(tile.ExtraCardsLabel.Text) is [var bonus] ? bonus : 0;
    }

    /// <summary>
    /// Index 0 of the arrays belongs to grade 1. Gold is added after the filter, so it stays in the
    /// list even if its maximum is 0.
    /// </summary>
    static IEnumerable<DisplayedAmount> GetContents(BoxPreview box) => Enumerable.Range(0, box.Cards.Length)
        .Select(
            grade => new DisplayedAmount(TextOf(GradeTextsAndSprites.GetText(grade + 1)), box.Cards[grade] + box.Bonus[grade]))
        .Where(static cards => cards.Most > 0)
        .Prepend(new(TextOf(SysMessageType.Common_Gold), box.GoldMin, box.GoldMax));

    /// <summary>Returns the possible contents of boxes that are opened in the player's most advanced ballpark.</summary>
    static IEnumerable<DisplayedAmount> GetContents(RewardBoxType kind, long boxes)
    {
        // Relies on the table listing the ballparks from lowest to highest. Last throws if the
        // player owns none of them.
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Last(
            static park => User.Stadiums.Exists(own => own.StadiumId == park.StadiumId));
        var mostBonus = Tables.LeagueGradeTable.Container.Values.Max(static league => league!.BonusCard);
        var rows = Tables.RewardTable.Container.Where(row => row.RewardBoxType == (int)kind);
        foreach (var group in rows.GroupBy(static row => (Kind: (ItemKind)row.ItemType, row.GradeType)))
        {
            // Gold rows hold a percentage of the park's WinGold: 40 with a WinGold of 500 gives
            // 200. For other items, the 100 cancels the division below.
            var unit = group.Key.Kind == ItemKind.Gold ? park.WinGold : 100;
            var bonus = group.Key.GradeType > 0 ? mostBonus : 0;
            var name = group.Key.GradeType > 0
                ? TextOf(GradeTextsAndSprites.GetText(group.Key.GradeType))
                : Common.GetItemName(group.Key.Kind, 0);
            // Rows with a chance below 1 may give nothing, so they add 0 to the minimum, while
            // their maximum counts in full. The maximum is rounded up for one box before it is
            // multiplied: 10 cards with a bonus of 0.25 give 13, and two boxes give 26.
            yield return new(
                name, group.Sum(row => row.RatioValue < 1 ? 0 : row.RewardMin * unit / 100) * boxes,
                (long)MathF.Ceiling(group.Sum(row => row.RewardMax * unit / 100) * (1 + bonus)) * boxes);
        }
    }

    [GeneratedRegex(@"\d+(,\d{3})*")]
    private static partial Regex Number();
}
