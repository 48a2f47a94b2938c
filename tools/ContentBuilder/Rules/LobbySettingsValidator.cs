/// <summary>Checks that the lobby's settings are complete and valid. Missing ones would count as 0.</summary>
sealed class LobbySettingsValidator : IContentValidator
{
    /// <summary>Number of probabilities that BoxPercent and CardPercent must each contain.</summary>
    const int Steps = 5;

    public void Check(GameTablesAndTexts content)
    {
        var rules = content.Server.Rules;
        var source = Array.Find(content.Sources, table => table.Name == nameof(SwingvaleTable.LobbyRules))!.Source[0];
        foreach (var value in typeof(SwingvaleTable.LobbyRules).GetProperties().Where(value => source.Find(value.Name) is null))
            content.Report(rules, $"{value.Name} is missing, and the servers would use 0: add a value.");
        if (rules.RescueGoldForAGem <= 0 || rules.TrophiesForAGem <= 0)
            content.Report(rules, "RescueGoldForAGem and TrophiesForAGem must be above 0, since servers divide by them.");
        foreach (var (name, shares) in new[] { ("BoxPercent", rules.BoxPercent), ("CardPercent", rules.CardPercent) })
        {
            if (shares.Length != Steps || Math.Abs(shares.Sum() - 100) > 0.01f)
                content.Report(rules, $"The {Steps} numbers of {name} must sum up to 100, not {shares.Sum():0.##}.");
        }
        if (rules.BallPackPercent.Concat(rules.NationSalePercent).Append(rules.RescueDiscountPercent).Max() > 100)
        {
            content.Report(rules, "BallPackPercent, NationSalePercent and RescueDiscountPercent are discounts: use "
                + "at most 100.");
        }
        if (rules.BallPackPercent.Length != rules.BallPacks.Length
            || rules.BallPacks.Length is 0 or > DataTableLimits.BallPacks)
        {
            content.Report(rules, "BallPackPercent must have a number for each of the BallPacks, of which there are 1 to "
                + $"{DataTableLimits.BallPacks}.");
        }
        if (rules.VideoSeconds > DataTableLimits.VideoSeconds)
        {
            content.Report(
                rules, $"The video only takes {DataTableLimits.VideoSeconds} seconds, so no video would be rewarded: set "
                + "VideoSeconds to at most that.");
        }
        foreach (var (name, gold) in new[] { ("ChestGold", rules.ChestGold), ("ChallengeObjectGold", rules.ChallengeObjectGold) })
        {
            if (gold.Length != 2 || gold[0] > gold[1])
                content.Report(rules, $"{name} must be two numbers, the smaller one first.");
        }
    }
}
