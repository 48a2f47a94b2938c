using System.Web;

/// <summary>The data of the payment page, which the server puts into the page's URL. Amounts are in cents.</summary>
/// <param name="Has">The amount in the player's piggy bank, from which purchases are paid.</param>
/// <param name="Daily">The amount that is added to the piggy bank every day.</param>
/// <param name="Wait">The time until the next amount is added, in seconds.</param>
public sealed record TillPage(int Price, int Has, int Daily, int Wait)
{
    public int Missing => Math.Max(0, Price - Has);

    public string Address => $"till?price={Price}&has={Has}&daily={Daily}&wait={Wait}";

    public static TillPage Read(string address)
    {
        var values = HttpUtility.ParseQueryString(address[(address.IndexOf('?') + 1)..]);
        return new(Number("price"), Number("has"), Number("daily"), Number("wait"));

        int Number(string name) => int.TryParse(values[name], out var number) ? number : 0;
    }
}
