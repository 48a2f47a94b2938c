using System.Web;

/// <summary>The data of the payment page, which the server puts into the page's URL. Amounts are in cents.</summary>
/// <param name="Balance">The player's toy money, which pays for purchases instead of real money.</param>
/// <param name="Daily">The amount that is added next. It is 0 if the balance has reached its maximum.</param>
/// <param name="Wait">The time until the next amount is added, in seconds.</param>
public sealed record PaymentPageData(int Price, int Balance, int Daily, int Wait)
{
    public int MissingAmount => Math.Max(0, Price - Balance);

    public string Url => $"till?price={Price}&has={Balance}&daily={Daily}&wait={Wait}";

    public static PaymentPageData Read(string address)
    {
        var values = HttpUtility.ParseQueryString(address[(address.IndexOf('?') + 1)..]);
        return new(Number("price"), Number("has"), Number("daily"), Number("wait"));

        int Number(string name) => int.TryParse(values[name], out var number) ? number : 0;
    }
}
