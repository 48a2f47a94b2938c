using LeagueRow = SwingvaleTable.LeagueGrade;

/// <summary>Leagues as screens show them.</summary>
public static class LeagueDisplay
{
    extension(LeagueRow league)
    {
        public string EmblemPath => "Texture/LeagueEmblem/" + league.LeagueGradeEmblemResource;

        /// <summary>How much more of the cards boxes hold: "12.5".</summary>
        public string CardPercent => (Common.RoundToInt(league.BonusCard * 10000d) * 0.01).ToString("G15");
    }
}
