using System.Reflection;
using Engine;
using Swingvale;

/// <summary>Lists how long each countdown in the game still runs, including the time until the day and the month end.</summary>
public static class GameCountdownList
{
    static readonly PropertyInfo[] ofPlayer = Find(typeof(UserData)), ofShop = Find(typeof(ShopData));

    public static List<(string What, TimeSpan Left)> Read(App app)
    {
        var now = app.Time.UtcNow;
        var day = new DateTimeOffset(now.Date, TimeSpan.Zero);
        var shop = Shop;
        return
        [
            .. new[]
            {
                ("the day", day.AddDays(1) - now),
                ("the month", day.AddDays(1 - day.Day).AddMonths(1) - now),
            }
            .Concat(Of(User, ofPlayer))
            .Concat(Of(shop, ofShop))
            .Concat(shop.Packages.Select(static offer => ("an offer", offer.RemainTime.Time)))
            .Concat(User.DailyRewards.Select(static gift => ("the wait for a gift", gift.RemainTime)))
            .Concat(User.RewardBoxes.Select(static box => ("a box's time", box.RemainTime)))
            .Where(static end => end.Item2 > TimeSpan.Zero),
        ];
    }

    static IEnumerable<(string What, TimeSpan Left)> Of(object owner, PropertyInfo[] countdowns) =>
        countdowns.Select(property => (property.Name, ((RemainTime)property.GetValue(owner)!).Time));

    static PropertyInfo[] Find(Type type) =>
        Array.FindAll(type.GetProperties(), static property => property.PropertyType == typeof(RemainTime));
}
