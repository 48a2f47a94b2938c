using Swingvale;
using SwingvaleTable;
using ItemKind = Swingvale.ItemType;

/// <summary>Checks that each package has contents, and a correct sale period, duration and value.</summary>
sealed class ShopPackagesValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        foreach (var package in content.Server.Packages.Container)
        {
            var things = content.Server.PackageContents.Container.FindAll(thing => thing.PackageId == package.ProductId);
            if (things.Count == 0)
            {
                content.Report(package, "This package is empty: add its contents to content/tables/PackageContent.json.");
                continue;
            }
            foreach (var thing in things.Where(static thing => thing.BesbasicId == 0 && !IsMoney(thing)))
                content.Report(thing, "It is unclear which item the package contains: set its BesbasicId.");
            if (content.Server.PackageTerms.Item(package.ProductId) is not { } terms)
                continue;
            if (terms.EveryDays > 0 && terms.SaleDays >= terms.EveryDays)
                content.Report(terms, "This sale is repeated before it ends: SaleDays must be less than EveryDays.");
            var days = things.Max(static thing => thing.Days);
            if (days != terms.CoolTimeDay)
            {
                content.Report(terms, $"The package pays for {days} days, but the shop shows CoolTimeDay, {terms.CoolTimeDay}: "
                    + "make it match Days in content/tables/PackageContent.json.");
            }
            var worth = (int)(package.PriceBasicValue * 100 / package.PriceValue);
            if ((StampType)package.StampType == StampType.Value && terms.StampValue != worth)
                content.Report(terms, $"The package is worth {worth} percent of its price: set StampValue to that.");
        }
    }

    static bool IsMoney(PackageContent thing) => (ItemKind)thing.ItemType is ItemKind.Gold or ItemKind.Cash;
}
