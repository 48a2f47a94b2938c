using Swingvale;

namespace Server;

/// <summary>What a thing costs a player today.</summary>
/// <param name="Basic">Before the discounts.</param>
/// <param name="NationRank">The place of the player's country, when they pay less for it; 0 otherwise.</param>
readonly record struct Price(PriceType Type, float Value, float Basic, int NationRank)
{
    /// <summary>Percent taken off.</summary>
    public int Discount => Basic > Value ? (int)MathF.Round(100 - (Value * 100 / Basic)) : 0;

    public static Price Of(Visit visit, int type, float value, float basic) => Of(visit, (PriceType)type, value, basic);

    /// <summary>The sale of the nations is for gold and gems: the prices in money are the store's.</summary>
    public static Price Of(Visit visit, PriceType type, float value, float basic)
    {
        var rank = type is PriceType.Gold or PriceType.Jewel ? NationSale.RankOf(visit) : 0;
        if (rank == 0)
            return new(type, value, basic, 0);
        var percent = visit.Rules.NationSalePercent[rank - 1];
        return new(type, MathF.Max(1, MathF.Floor(value * (100 - percent) / 100)), MathF.Max(value, basic), rank);
    }
}

/// <summary>After a season of the world ranking, players of the best countries pay less for a few days.</summary>
static class NationSale
{
    public static TimeSpan Left(Visit visit) => RankOf(visit) == 0 ? TimeSpan.Zero : visit.Until(End(visit));

    /// <summary>The place that brings the player a lower price now; 0 for none.</summary>
    public static int RankOf(Visit visit)
    {
        var rank = visit.Account.World.LastNationRank;
        return rank > 0 && rank <= visit.Rules.NationSalePercent.Length && visit.Now < End(visit) ? rank : 0;
    }

    static DateTimeOffset End(Visit visit) =>
        new(DateTime.SpecifyKind(visit.Account.World.Date, DateTimeKind.Utc).AddDays(visit.Rules.NationSaleDays));
}
