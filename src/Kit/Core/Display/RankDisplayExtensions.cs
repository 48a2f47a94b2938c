using System.Globalization;
using Engine;

public static class RankDisplayExtensions
{
    const string Emblem = "Texture/GlobalThumnail/Thu_Emblem_Global";

    extension(Common)
    {
        /// <summary>Returns a rank as text, such as "1st" or "1,234th", or "-" if there is no rank.</summary>
        public static string GetRankingStr(int rank)
        {
            if (rank <= 0)
                return "-";
            var text = TableManager.Instance.SysMessageTable.GetText((rank % 100, rank % 10) switch
            {
                (11 or 12 or 13, _) => SysMessageType.Userprofile_th,
                (_, 1) => SysMessageType.Userprofile_1St,
                (_, 2) => SysMessageType.Userprofile_2nd,
                (_, 3) => SysMessageType.Userprofile_3rd,
                _ => SysMessageType.Userprofile_th,
            });
            return string.Format(CultureInfo.CurrentCulture, text, rank);
        }

        /// <summary>Returns the path of the emblem for a rank in the world ranking.</summary>
        public static string GetStringGlobalSymbol(int rank) => rank switch
        {
            <= 0 or > 100 => Emblem,
            <= 3 => $"{Emblem}Top{rank}",
            <= 10 => $"{Emblem}Top10",
            <= 50 => $"{Emblem}Top50",
            _ => $"{Emblem}Top100",
        };

        public static string GetSpriteNameRankingBack(int rank, bool bMy) => bMy ? "c_bar_me" : rank switch
        {
            1 => "c_bar_gold",
            2 => "c_bar_silver",
            3 => "c_bar_bronze",
            _ => "c_bar_you",
        };

        /// <summary>Shows a medal for the first three ranks, and hides the image for all other ranks.</summary>
        public static void SetSpriteMedal(int rank, Image sp)
        {
            sp.SetActive(rank is >= 1 and <= 3);
            if (sp.IsActiveSelf)
                sp.SpriteName = rank switch { 1 => "c_medal_gold", 2 => "c_medal_silver", _ => "c_medal_bronze" };
        }

        /// <summary>Shows a medal with a number for the first three ranks, and hides the image for all other ranks.</summary>
        public static void SetSpriteRank(int rank, Image sp)
        {
            sp.SetActive(rank is >= 1 and <= 3);
            if (sp.IsActiveSelf)
                sp.SpriteName = rank switch { 1 => "rank_1st", 2 => "rank_2nd", _ => "rank_3rd" };
        }

        /// <summary>Returns the sprite of the medal for the ranks 1 to 5, or an empty string for all other ranks.</summary>
        public static string GetSpriteNameShopNationRanking(int rank) => rank switch
        {
            1 => "ranking_nation_1st",
            2 => "ranking_nation_2nd",
            3 => "ranking_nation_3rd",
            4 => "ranking_nation_4th",
            5 => "ranking_nation_5th",
            _ => "",
        };
    }
}
