/*
 * Hands out rewards and purchases by adding them to the player's wallet or card collection. Give
 * is the central path: it sends plain items to GiveItem and boxes to Open, which calls Give again
 * for the contents of a shop box, so a box inside it is opened too. GiveAndReturnAmounts wraps
 * Give and compares the wallet before and after. Cards pass from GiveItem to GiveCards, which also
 * updates quests and turns surplus copies into gold.
 */
using Swingvale;

namespace Server;

/// <summary>Adds rewards and purchases to a player's account.</summary>
static class ItemGranter
{
    /// <summary>Returns whether an item exists in this version of the game.</summary>
    public static bool Exists(TableManager tables, ItemKind kind, int id) => kind switch
    {
        ItemKind.Box => tables.RewardBasicTable.Item(id) is not null,
        ItemKind.ShopBox => tables.ShopBasicTable.Get(id) is not null,
        ItemKind.Ball => tables.ConsumableBallBasicTable.Item(id) is not null,
        ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill => CardInfo.Of(tables, (CardType)kind, id) != CardInfo.Unknown,
        _ => true,
    };

    /// <summary>Adds items and returns them for display. Boxes are opened and replaced with their contents.</summary>
    public static List<ItemData> Give(RequestContext context, WalletChangeReason reason, params IEnumerable<ItemData> items)
    {
        var shown = new List<ItemData>();
        foreach (var item in items)
        {
            if (IsBox(item))
            {
                // Each box is opened separately, so a count of 3 gives three independent openings,
                // and a count of 0 gives none.
                for (var i = 0; i < item.Count; i++)
                    shown.AddRange(Open(context, reason, item));
                continue;
            }
            GiveItem(context, reason, item);
            shown.Add(item);
        }
        return shown;
    }

    /// <summary>Adds a reward. Returns the added gold and gems and, if it was a box, the contents of the box.</summary>
    public static GoldCashItems GiveAndReturnAmounts(RequestContext context, WalletChangeReason reason, ItemData prize)
    {
        // The balances must be read before Give, because the result is the difference. It
        // therefore covers all changes to free gold and gems on the way, including those from
        // opened boxes.
        var (gold, gems) = (context.Wallet.FreeGold, context.Wallet.FreeCash);
        var shown = Give(context, reason, prize);
        return new()
        {
            Gold = context.Wallet.FreeGold - gold,
            Cash = context.Wallet.FreeCash - gems,
            Items = IsBox(prize) ? shown : [],
        };
    }

    static bool IsBox(ItemData item) => item.ItemType is ItemKind.Box or ItemKind.ShopBox;

    /// <summary>Opens a box and returns its contents.</summary>
    static List<ItemData> Open(RequestContext context, WalletChangeReason reason, ItemData box) =>
        box.ItemType == ItemKind.ShopBox
        ? Give(context, reason, ProductDelivery.OpenChest(context, box.BesBasicId))
        : RewardBoxContents.Draw(context, box.BesBasicId, ParkProgression.GetLastParkId(context)).Open(context);

    static void GiveItem(RequestContext context, WalletChangeReason reason, ItemData item)
    {
        var wallet = context.Wallet;
        switch (item.ItemType)
        {
            // Only gold and gems bought with real money are booked as bought. For any other reason
            // the guard fails and the Earn cases below apply.
            case ItemKind.Gold when reason == WalletChangeReason.RealMoney: wallet.AddBought(reason, gold: item.Count); break;
            case ItemKind.Cash when reason == WalletChangeReason.RealMoney: wallet.AddBought(reason, cash: item.Count); break;
            case ItemKind.Gold: wallet.Earn(reason, gold: item.Count); break;
            case ItemKind.Cash: wallet.Earn(reason, cash: item.Count); break;
            case ItemKind.Ball:
                var balls = context.Account.Collection.Balls;
                // The sum is computed as long and capped, because an int sum above int.MaxValue
                // would wrap to a negative number. A ball without an entry starts from 0.
                balls[item.BesBasicId] = (int)Math.Min(int.MaxValue, balls.GetValueOrDefault(item.BesBasicId) + (long)item.Count);
                break;
            case ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill:
                GiveCards(context, (CardType)item.ItemType, item.BesBasicId, item.Count);
                break;
            default:
                throw new ArgumentException($"Players can't receive {item.ItemType} {item.BesBasicId}.", nameof(item));
        }
    }

    /// <summary>Adds copies of a card. Copies that aren't needed for the highest level are exchanged for gold.</summary>
    static void GiveCards(RequestContext context, CardType type, int id, int count)
    {
        var collection = context.Account.Collection;
        var card = collection.Find(type, id);
        // A new card starts with a count of 0; its first copy is added with the others below.
        if (card is null)
            collection.Cards.Add(card = new() { Type = type, Id = id, Level = 1 });
        var grade = CardInfo.Of(context.Tables, type, id).Grade;
        var most = CardLevelCalculator.GetCardsToMaxLevel(context.Tables, type, id, card.Level);
        // With 8 copies held, 5 added and 10 needed from the current level on, 3 are spare and the
        // count becomes 10. If the count was already above the need, the old excess is exchanged
        // as well.
        var spare = Math.Max(0, card.Count + count - most);
        card.Count += count - spare;
        // The grade's distance from Normal selects the quest type, so both enums must keep the
        // same order. Spare copies count towards the quest too.
        if (grade is >= GradeType.Normal and <= GradeType.Allstar)
            QuestService.Count(context, QuestType.NormalCardGet + (grade - GradeType.Normal), count);
        // The cast to long keeps a large product from overflowing. A grade without a table entry
        // pays 0 gold.
        context.Wallet.Earn(
            WalletChangeReason.SpareCards, gold: (long)spare * (context.Tables.CardMaxLevelTable.Get(grade)?.Reward ?? 0));
    }
}
