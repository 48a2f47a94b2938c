using SwingvaleTable;

namespace Server;

/// <summary>The players' toy money, which pays for products that would otherwise cost real money.</summary>
static class ToyMoneyWallet
{
    /// <summary>
    /// Adds the money for one day, up to the maximum. Missed days add nothing, so players don't get more money by setting the
    /// computer's date far ahead. If a patch has lowered the maximum, a higher amount stays as it is.
    /// </summary>
    public static int Fill(int cents, LobbyRules rules) => Math.Max(cents, Math.Min(cents + rules.DailyCents, rules.MostCents));
}
