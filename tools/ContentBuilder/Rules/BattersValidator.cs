/// <summary>Checks that batters have a profile picture and swing at about the usual speed for their grade.</summary>
sealed class BattersValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        foreach (var batter in content.Tables.BatterBasicTable.Container.Values)
        {
            if (batter.Enable
                && !content.Tables.ProfilePicTable.Container.Exists(picture => picture.BatterBasicId == batter.BatterBasicId))
            {
                content.Report(batter, "This batter has no picture for profiles: add a row to content/tables/ProfilePic.json.");
            }
            var (grade, tuning) = ((GradeType)batter.GradeType, content.Tables.GameModifier);
            var usual = BatterStats.GetSwingSpeed(grade, tuning);
            if (MathF.Abs(batter.SwingSpeed - usual) > usual * 0.1f)
            {
                content.Report(batter, $"SwingSpeed {batter.SwingSpeed} is over 10% away from SwingSpeed_{grade} in "
                    + $"content/tables/GameModifier.json, {usual}: use a closer value, or change both.");
            }
        }
        foreach (var first in content.Tables.BatterTable.Container.Values.Where(
            static level => level is { BatterLevelUpInfo: 1, PhrPointUp: < 1 }))
        {
            content.Report(first, $"PhrPointUp {first.PhrPointUp} would slow the boost gauge down, which no card mentions: "
                + "use at least 1.");
        }
    }
}
