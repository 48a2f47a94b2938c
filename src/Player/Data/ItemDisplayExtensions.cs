using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>Pictures, names and amounts of the items that players can win or buy.</summary>
public static class ItemDisplayExtensions
{
    const string CardFolder = "Texture/CardThumnail/";

    extension(Common)
    {
        /// <summary>Returns the path of an item's picture, or an empty string if the item is unknown.</summary>
        public static string GetItemResource(ItemKind type, int id) => type switch
        {
            _ when Currency.Of(type) is { } currency => currency.PilePicture,
            ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill
                when CardInfo.Of(Tables, (CardType)type, id) is { Resource: { Length: > 0 } card }
                => CardFolder + card,
            ItemKind.Ball when Tables.ConsumableBallBasicTable.Item(id) is { } ball =>
                "Texture/BallThumnail/" + ball.ConsumableBallIcon,
            ItemKind.Box when Tables.RewardBasicTable.Item(id) is { } box => box.Picture,
            ItemKind.ShopBox when Shop.FindProduct(id)?.Info.ProductResource is { } box => "Texture/Box/" + box,
            _ => "",
        };

        /// <summary>Returns the name of an item, or an empty string if the item is unknown.</summary>
        public static string GetItemName(ItemKind type, int id)
        {
            if (type == ItemKind.ShopBox)
                return Shop.FindProduct(id)?.Info.ProductName ?? "";
            var name = type switch
            {
                _ when Currency.Of(type) is { } currency => (int)currency.Name,
                ItemKind.Ball => Tables.ConsumableBallBasicTable.Item(id)?.ConsumableBallNameId ?? 0,
                ItemKind.Box => Tables.RewardBasicTable.Item(id)?.BoxNameId ?? 0,
                _ => CardInfo.Of(Tables, (CardType)type, id).NameId,
            };
            return name == 0 ? "" : TextOf(name);
        }

        /// <summary>Formats the number of an item, such as "×3". Gold and gems are formatted without the "×".</summary>
        public static string GetItemCount(ItemKind type, int count) =>
            Currency.Of(type) is null ? $"×{count:n0}" : $"{count:n0}";

        /// <summary>Shows an item's picture, and its number if above 1. For gold and gems, only sets the picture.</summary>
        public static void SetItemResource(Image tex, Label itemCnt, ItemData2 data)
        {
            tex.SetPicture(Common.GetItemResource(data.ItemType, data.ItemId));
            if (Currency.Of(data.ItemType) is not null)
                return;
            itemCnt.SetActive(data.ItemCount > 1);
            itemCnt.Text = Common.GetItemCount(data.ItemType, data.ItemCount);
        }

        /// <summary>Returns the title and text of a box's tooltip.</summary>
        public static (string Title, string Text) GetTooltip(RewardBasic box)
        {
            SysMessageType? text = (RewardBoxType)box.RewardBoxType switch
            {
                RewardBoxType.Daily_Box => SysMessageType.Ranking_BoxInfo_Normal,
                RewardBoxType.Silver_Box => SysMessageType.Ranking_BoxInfo_Silver,
                RewardBoxType.Gold_Box => SysMessageType.Ranking_BoxInfo_Gold,
                RewardBoxType.Rare_Box => SysMessageType.Ranking_BoxInfo_Rare,
                RewardBoxType.Unique_Box => SysMessageType.Ranking_BoxInfo_Unique,
                RewardBoxType.Epic_Box => SysMessageType.Ranking_BoxInfo_Epic,
                _ => null,
            };
            return (TextOf(box.BoxNameId), text is { } known ? TextOf(known) : "");
        }

        /// <summary>Returns how many balls are left in the player's opened pack. All other packs are full.</summary>
        public static int GetShareCount(long totalCount, int onepackCount) =>
            totalCount <= 0 ? 0 : (int)((totalCount - 1) % onepackCount) + 1;

        /// <summary>Returns how many balls are left in the player's opened pack. Accepts numbers with decimals.</summary>
        public static float GetShareCount(float totalCount, float onepackCount) =>
            totalCount <= 0 ? 0 : totalCount % onepackCount is > 0 and var rest ? rest : onepackCount;

        /// <summary>Returns the number of unopened packs.</summary>
        public static int GetPackCount(long totalCount, int onepackCount) =>
            totalCount <= 0 ? 0 : (int)((totalCount - 1) / onepackCount);
    }
}
