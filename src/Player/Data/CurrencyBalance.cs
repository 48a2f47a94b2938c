/// <summary>The player's gold or gems, split into a free and a purchased part.</summary>
public sealed class CurrencyBalance(Action onChanged)
{
    public long Free { get; private set; }

    public long Charge { get; private set; }

    public long Total => Free + Charge;

    /// <summary>The change that the lobby hasn't animated yet.</summary>
    public GetAni Gain { get; } = new();

    public void Set(long free, long charge)
    {
        Gain.Add(free + charge - Total);
        (Free, Charge) = (free, charge);
        onChanged();
    }

    /// <summary>Deducts a price. Gold or gems that the player got for free are used before purchased ones.</summary>
    public void Pay(long price)
    {
        var free = Math.Min(Free, price);
        Set(Free - free, Charge - (price - free));
    }
}
