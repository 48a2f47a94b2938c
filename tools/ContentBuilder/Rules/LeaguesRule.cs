using Swingvale;

/// <summary>Every league that a player can be in has its row.</summary>
sealed class LeaguesRule : IContentRule
{
    public void Check(Content content)
    {
        for (var grade = LeagueGrade.Rookie; grade < LeagueGrade.End; grade++)
        {
            if (content.Tables.LeagueGradeTable.Get(grade) is null)
            {
                content.ReportTable("LeagueGrade", $"The league {grade} is missing: add it.");
            }
        }
    }
}
