using System.Web;

/// <summary>What the till tells the player, as servers write it into its address. Money is in cents.</summary>
/// <param name="Has">What is in the player's piggy bank.</param>
/// <param name="Daily">What falls into it each day.</param>
/// <param name="Wait">Until it does so next, in seconds.</param>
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
