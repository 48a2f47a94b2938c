/// <summary>Checks that chances are between 0 and 1, and that the chances of all alternatives add up to 1.</summary>
sealed class ProbabilitiesValidator : IContentValidator
{
    const float Tolerance = 0.0001f;

    public void Check(GameTablesAndTexts content)
    {
        foreach (var park in content.Tables.BaseballStadiumTable.Container)
        {
            (int Pitcher, float Ratio)[] slots =
            [
                (park.PitcherId1, park.PitcherId1Ratio), (park.PitcherId2, park.PitcherId2Ratio),
                (park.PitcherId3, park.PitcherId3Ratio),
                (park.PitcherId4, park.PitcherId4Ratio), (park.PitcherId5, park.PitcherId5Ratio),
            ];
            SumUp(park, [.. slots.Select(slot => slot.Ratio)], "The pitchers'");
            if (slots.Any(slot => slot.Pitcher == 0 && slot.Ratio > 0))
                content.Report(park, "A slot without a pitcher has a probability: name the pitcher or set the Ratio to 0.");
        }
        foreach (var charger in content.Tables.ChargerPhrTable.Container)
            SumUp(charger, [charger.BatterId1Ratio, charger.BatterId2Ratio, charger.BatterId3Ratio], "The three skills'");
        foreach (var skill in content.Tables.SkillTable.Container.Values.Where(skill => skill.OperationRatio is < 0 or > 1))
            content.Report(skill, $"OperationRatio {skill.OperationRatio} isn't a probability: it must be between 0 and 1.");
        foreach (var skill in content.Tables.SkillTable.Container.Values.Where(skill => skill.SkillHballVelocityRatio > 1))
        {
            content.Report(skill, $"SkillHballVelocityRatio {skill.SkillHballVelocityRatio} is above a hit's full speed: use "
                + "at most 1.");
        }
        foreach (var reward in content.Tables.RewardTable.Container.Where(reward => reward.RatioValue is <= 0 or > 1))
            content.Report(reward, $"RatioValue {reward.RatioValue} isn't a probability: it must be above 0 and at most 1.");

        void SumUp(object row, float[] ratios, string whose)
        {
            if (Math.Abs(ratios.Sum() - 1) > Tolerance || ratios.Any(ratio => ratio < 0))
                content.Report(row, $"{whose} probabilities sum up to {ratios.Sum():0.###}: change them so that the sum is 1.");
        }
    }
}
