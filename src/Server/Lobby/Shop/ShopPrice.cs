using Swingvale;

namespace Server;

/// <summary>The price that a player pays for a product today.</summary>
/// <param name="Basic">The price before discounts.</param>
/// <param name="NationRank">The rank of the player's country if it earns a discount, otherwise 0.</param>
readonly record struct ShopPrice(PriceType Type, float Value, float Basic, int NationRank)
{
    /// <summary>The discount in percent.</summary>
    public int Discount => Basic > Value ? (int)MathF.Round(100 - (Value * 100 / Basic)) : 0;

    public static ShopPrice Of(RequestContext context, int type, float value, float basic) =>
        Of(context, (PriceType)type, value, basic);

    /// <summary>Returns today's price. Players from the best countries get a discount on prices in gold and gems.</summary>
    /// <param name="basic">The price before all discounts.</param>
    public static ShopPrice Of(RequestContext context, PriceType type, float value, float basic)
    {
        var rank = type is PriceType.Gold or PriceType.Jewel ? CountryRankingDiscount.RankOf(context) : 0;
        if (rank == 0)
            return new(type, value, basic, 0);
        var percent = context.Rules.NationSalePercent[rank - 1];
        return new(type, MathF.Max(1, MathF.Floor(value * (100 - percent) / 100)), MathF.Max(value, basic), rank);
    }
}

/// <summary>A discount for the players of the best countries, for a few days after each season of the world ranking.</summary>
static class CountryRankingDiscount
{
    public static TimeSpan GetTimeLeft(RequestContext context) =>
        RankOf(context) == 0 ? TimeSpan.Zero : context.Until(End(context));

    /// <summary>Returns the rank of the player's country if it earns a discount now, otherwise 0.</summary>
    public static int RankOf(RequestContext context)
    {
        var rank = context.Account.World.LastNationRank;
        return rank > 0 && rank <= context.Rules.NationSalePercent.Length && context.Now < End(context) ? rank : 0;
    }

    static DateTimeOffset End(RequestContext context) =>
        new(DateTime.SpecifyKind(context.Account.World.Date, DateTimeKind.Utc).AddDays(context.Rules.NationSaleDays));
}
