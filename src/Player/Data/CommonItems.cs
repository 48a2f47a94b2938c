using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>Things that can be won, as small pictures and numbers.</summary>
public static class CommonItems
{
    const string CardFolder = "Texture/CardThumnail/";

    extension(Common)
    {
        /// <summary>The picture of something that can be won; empty when this game doesn't know it.</summary>
        public static string GetItemResource(ItemKind type, int id) => type switch
        {
            _ when Currency.Of(type) is { } money => money.Pile,
            ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill
                when CardFace.Of(Tables, (CardType)type, id) is { Resource: { Length: > 0 } card }
                => CardFolder + card,
            ItemKind.Ball when Tables.ConsumableBallBasicTable.Item(id) is { } ball =>
                "Texture/BallThumnail/" + ball.ConsumableBallIcon,
            ItemKind.Box when Tables.RewardBasicTable.Item(id) is { } box => box.Picture,
            ItemKind.ShopBox when Global.Instance.ShopData.GetProductResource(id) is { } box => "Texture/Box/" + box,
            _ => "",
        };

        /// <summary>The name of something that can be won; empty when this game doesn't know it.</summary>
        public static string GetItemName(ItemKind type, int id)
        {
            if (type == ItemKind.ShopBox)
                return Global.Instance.ShopData.FindProduct(id)?.Info.ProductName ?? "";
            var name = type switch
            {
                _ when Currency.Of(type) is { } money => (int)money.Name,
                ItemKind.Ball => Tables.ConsumableBallBasicTable.Item(id)?.ConsumableBallNameId ?? 0,
                ItemKind.Box => Tables.RewardBasicTable.Item(id)?.BoxNameId ?? 0,
                _ => CardFace.Of(Tables, (CardType)type, id).NameId,
            };
            return name == 0 ? "" : TextOf(name);
        }

        /// <summary>"×3" for what is counted; gold and gems are amounts.</summary>
        public static string GetItemCount(ItemKind type, int count) =>
            Currency.Of(type) is null ? $"×{count:n0}" : $"{count:n0}";

        /// <summary>Shows a thing, and how many when there are several. Gold and gems write their own amounts.</summary>
        public static void SetItemResource(Image tex, Label itemCnt, ItemData2 data)
        {
            tex.SetPicture(Common.GetItemResource(data.ItemType, data.ItemId));
            if (Currency.Of(data.ItemType) is not null)
                return;
            itemCnt.SetActive(data.ItemCount > 1);
            itemCnt.Text = Common.GetItemCount(data.ItemType, data.ItemCount);
        }

        /// <summary>What a box's tooltip says.</summary>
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

        /// <summary>Balls in the pack in use; the last pack shows as full, not as empty.</summary>
        public static int GetShareCount(long totalCount, int onepackCount) =>
            totalCount <= 0 ? 0 : (int)((totalCount - 1) % onepackCount) + 1;

        /// <summary>The same for a number that is counting up.</summary>
        public static float GetShareCount(float totalCount, float onepackCount) =>
            totalCount <= 0 ? 0 : totalCount % onepackCount is > 0 and var rest ? rest : onepackCount;

        /// <summary>Full packs besides the one in use.</summary>
        public static int GetPackCount(long totalCount, int onepackCount) =>
            totalCount <= 0 ? 0 : (int)((totalCount - 1) / onepackCount);
    }
}
