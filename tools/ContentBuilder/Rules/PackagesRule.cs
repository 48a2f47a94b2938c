using Swingvale;

/// <summary>Checks that the sale period, duration and value shown with a package are correct.</summary>
sealed class PackagesRule : IContentRule
{
    public void Check(Content content)
    {
        foreach (var package in content.Server.Packages.Container)
        {
            if (content.Server.PackageTerms.Item(package.ProductId) is not { } terms)
                continue;
            if (terms.EveryDays > 0 && terms.SaleDays >= terms.EveryDays)
                content.Report(terms, "This sale begins anew before it ends: let SaleDays be less than EveryDays.");
            var days = content.Server.PackageContents.Container.Where(thing => thing.PackageId == package.ProductId)
                .Max(static thing => thing.Days);
            if (days != terms.CoolTimeDay)
            {
                content.Report(terms, $"The package pays for {days} days, and the shop says CoolTimeDay, {terms.CoolTimeDay}: "
                    + "let that agree with Days in content/tables/PackageContent.json.");
            }
            var worth = (int)(package.PriceBasicValue * 100 / package.PriceValue);
            if ((StampType)package.StampType == StampType.Value && terms.StampValue != worth)
                content.Report(terms, $"The package is worth {worth} percent of its price: write that as StampValue.");
        }
    }
}
