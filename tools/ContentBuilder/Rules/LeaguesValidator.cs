using Swingvale;

/// <summary>Checks that every league has a row, and that promotion and demotion don't overlap.</summary>
sealed class LeaguesValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        for (var grade = LeagueGrade.Rookie; grade < LeagueGrade.End; grade++)
        {
            if (content.Tables.LeagueGradeTable.Get(grade) is null)
                content.ReportTable("LeagueGrade", $"The league {grade} is missing: add it.");
        }
        foreach (var league in content.Tables.LeagueGradeTable.Container.Values)
        {
            if (league.DemotedRatio > 0 && league.DemotedRatio < league.PromotionRatio)
            {
                content.Report(
                    league, "DemotedRatio is the share of players who aren't demoted: it must be above PromotionRatio, or 0.");
            }
            if (league.DemotedRatio > 1 || league.PromotionRatio > 1)
                content.Report(league, "PromotionRatio and DemotedRatio are shares of a group: write 1 at most.");
        }
    }
}
