using SwingvaleTable;
using LeagueRow = SwingvaleTable.LeagueGrade;

public static class LeagueTextsAndPictures
{
    /// <summary>The value that stands for league boxes in the reward table.</summary>
    public const int BoxCondition = 4;

    extension(LeagueRow league)
    {
        public string EmblemPath => "Texture/LeagueEmblem/" + league.LeagueGradeEmblemResource;

        public string PennantPath =>
            "Texture/LeagueFlag/" + league.LeagueGradeEmblemResource.Replace("Thu_Emblem_", "Thu_Flag_");

        /// <summary>The name of the emblem's small version, which is a sprite.</summary>
        public string EmblemSprite => league.LeagueGradeEmblemResource.Replace("Thu_Emblem", "league");

        /// <summary>The percentage of additional cards in reward boxes, such as "12.5".</summary>
        public string CardBonusPercent => (Common.RoundToInt(league.BonusCard * 10000d) * 0.01).ToString("G15");
    }

    /// <summary>Returns the reward box for a rank at the end of the season, or <c>null</c> if there is none.</summary>
    public static RewardBasic? FindBox(LeagueSeasonRules lines, int rank) =>
        lines.GetBox(rank) is not Swingvale.RewardBoxType.None and var kind
            ? Tables.RewardBasicTable.Get((RewardBoxType)kind, BoxCondition)
            : null;
}
