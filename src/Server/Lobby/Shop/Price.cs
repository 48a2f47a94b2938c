using Swingvale;

namespace Server;

/// <summary>The price that a player pays for a product today.</summary>
/// <param name="Basic">The price before discounts.</param>
/// <param name="NationRank">The rank of the player's country if it earns a discount, otherwise 0.</param>
readonly record struct Price(PriceType Type, float Value, float Basic, int NationRank)
{
    /// <summary>The discount in percent.</summary>
    public int Discount => Basic > Value ? (int)MathF.Round(100 - (Value * 100 / Basic)) : 0;

    public static Price Of(RequestContext visit, int type, float value, float basic) => Of(visit, (PriceType)type, value, basic);

    /// <summary>
    /// Applies the discount for top countries. It is only given on prices in gold and gems, because the
    /// store sets the prices in money.
    /// </summary>
    public static Price Of(RequestContext visit, PriceType type, float value, float basic)
    {
        var rank = type is PriceType.Gold or PriceType.Jewel ? NationSale.RankOf(visit) : 0;
        if (rank == 0)
            return new(type, value, basic, 0);
        var percent = visit.Rules.NationSalePercent[rank - 1];
        return new(type, MathF.Max(1, MathF.Floor(value * (100 - percent) / 100)), MathF.Max(value, basic), rank);
    }
}

/// <summary>A discount for the players of the best countries, for a few days after each season of the world ranking.</summary>
static class NationSale
{
    public static TimeSpan Left(RequestContext visit) => RankOf(visit) == 0 ? TimeSpan.Zero : visit.Until(End(visit));

    /// <summary>Returns the rank of the player's country if it earns a discount now, otherwise 0.</summary>
    public static int RankOf(RequestContext visit)
    {
        var rank = visit.Account.World.LastNationRank;
        return rank > 0 && rank <= visit.Rules.NationSalePercent.Length && visit.Now < End(visit) ? rank : 0;
    }

    static DateTimeOffset End(RequestContext visit) =>
        new(DateTime.SpecifyKind(visit.Account.World.Date, DateTimeKind.Utc).AddDays(visit.Rules.NationSaleDays));
}
