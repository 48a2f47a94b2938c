using Swingvale;

namespace Server;

/// <summary>Adds rewards and purchases to a player's account.</summary>
static class Grants
{
    /// <summary>
    /// Returns whether an item exists in the current tables. Items can disappear with an update or when a patch is removed.
    /// </summary>
    public static bool Exists(TableManager tables, ItemKind kind, int id) => kind switch
    {
        ItemKind.Box => tables.RewardBasicTable.Item(id) is not null,
        ItemKind.ShopBox => tables.ShopBasicTable.Get(id) is not null,
        ItemKind.Ball => tables.ConsumableBallBasicTable.Item(id) is not null,
        ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill => CardInfo.Of(tables, (CardType)kind, id) != CardInfo.Unknown,
        _ => true,
    };

    /// <summary>Adds items to the account. Boxes are opened at once.</summary>
    /// <returns>The items to show to the player, with the contents of boxes instead of the boxes.</returns>
    public static List<ItemData> Give(RequestContext visit, Reason reason, params IEnumerable<ItemData> items)
    {
        var shown = new List<ItemData>();
        foreach (var item in items)
        {
            if (IsBox(item))
            {
                for (var i = 0; i < item.Count; i++)
                    shown.AddRange(Open(visit, reason, item));
                continue;
            }
            GiveOne(visit, reason, item);
            shown.Add(item);
        }
        return shown;
    }

    /// <summary>Adds a reward, for responses that report gold and gems as the amounts added.</summary>
    /// <returns>The added amounts. If the reward was a box, its contents are included as items.</returns>
    public static GoldCashItems GiveAsAmounts(RequestContext visit, Reason reason, ItemData prize)
    {
        var (gold, gems) = (visit.Wallet.FreeGold, visit.Wallet.FreeCash);
        var shown = Give(visit, reason, prize);
        return new()
        {
            Gold = visit.Wallet.FreeGold - gold,
            Cash = visit.Wallet.FreeCash - gems,
            Items = IsBox(prize) ? shown : [],
        };
    }

    static bool IsBox(ItemData item) => item.ItemType is ItemKind.Box or ItemKind.ShopBox;

    /// <summary>Opens a box. A shop box is identified by its product ID, any other box by its box ID.</summary>
    static List<ItemData> Open(RequestContext visit, Reason reason, ItemData box) => box.ItemType == ItemKind.ShopBox
        ? Give(visit, reason, ProductDelivery.OpenChest(visit, box.BesBasicId))
        : BoxContents.Draw(visit, box.BesBasicId, ParkRules.Farthest(visit)).Open(visit);

    static void GiveOne(RequestContext visit, Reason reason, ItemData item)
    {
        var wallet = visit.Wallet;
        switch (item.ItemType)
        {
            case ItemKind.Gold when reason == Reason.RealMoney: wallet.Buy(reason, gold: item.Count); break;
            case ItemKind.Cash when reason == Reason.RealMoney: wallet.Buy(reason, cash: item.Count); break;
            case ItemKind.Gold: wallet.Earn(reason, gold: item.Count); break;
            case ItemKind.Cash: wallet.Earn(reason, cash: item.Count); break;
            case ItemKind.Ball:
                var balls = visit.Account.Collection.Balls;
                balls[item.BesBasicId] = (int)Math.Min(int.MaxValue, balls.GetValueOrDefault(item.BesBasicId) + (long)item.Count);
                break;
            case ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill:
                GiveCards(visit, (CardType)item.ItemType, item.BesBasicId, item.Count);
                break;
            default:
                throw new ArgumentException($"Players can't receive {item.ItemType} {item.BesBasicId}.", nameof(item));
        }
    }

    /// <summary>Adds copies of a card. Copies that aren't needed for the highest level are exchanged for gold.</summary>
    static void GiveCards(RequestContext visit, CardType type, int id, int count)
    {
        var collection = visit.Account.Collection;
        var card = collection.Find(type, id);
        if (card is null)
            collection.Cards.Add(card = new() { Type = type, Id = id, Level = 1 });
        var grade = CardInfo.Of(visit.Tables, type, id).Grade;
        var most = CardLevels.CardsToMax(visit.Tables, type, id, card.Level);
        var spare = Math.Max(0, card.Count + count - most);
        card.Count += count - spare;
        if (grade is >= GradeType.Normal and <= GradeType.Allstar)
            Quests.Count(visit, QuestType.NormalCardGet + (grade - GradeType.Normal), count);
        visit.Wallet.Earn(Reason.SpareCards, gold: (long)spare * (visit.Tables.CardMaxLevelTable.Get(grade)?.Reward ?? 0));
    }
}
