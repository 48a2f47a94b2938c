using SwingvaleTable;
using LeagueRow = SwingvaleTable.LeagueGrade;

/// <summary>Leagues as screens show them.</summary>
public static class LeagueDisplay
{
    /// <summary>Among the boxes of a kind, the one for leagues.</summary>
    public const int BoxCondition = 4;

    extension(LeagueRow league)
    {
        public string EmblemPath => "Texture/LeagueEmblem/" + league.LeagueGradeEmblemResource;

        public string PennantPath =>
            "Texture/LeagueFlag/" + league.LeagueGradeEmblemResource.Replace("Thu_Emblem_", "Thu_Flag_");

        /// <summary>The emblem as a sprite, for places where it is small.</summary>
        public string EmblemSprite => league.LeagueGradeEmblemResource.Replace("Thu_Emblem", "league");

        /// <summary>How much more of the cards boxes hold: "12.5".</summary>
        public string CardPercent => (Common.RoundToInt(league.BonusCard * 10000d) * 0.01).ToString("G15");
    }

    /// <summary>The box that a place earns at the season's end; null for none.</summary>
    public static RewardBasic? BoxFor(LeagueLines lines, int place) =>
        lines.BoxFor(place) is not Swingvale.RewardBoxType.None and var kind
            ? Tables.RewardBasicTable.Get((RewardBoxType)kind, BoxCondition)
            : null;
}
