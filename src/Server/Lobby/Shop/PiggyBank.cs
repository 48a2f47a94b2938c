using SwingvaleTable;

namespace Server;

/// <summary>Toy money pays for what costs real money elsewhere. It is scarce, or gold and gems would be worth nothing.</summary>
static class PiggyBank
{
    /// <summary>
    /// What a day makes of it. Days without a visit add nothing: they look like a date that was set forwards. Where a patch has
    /// other rules, one that holds more than they allow stays as it is.
    /// </summary>
    public static int Fill(int cents, LobbyRules rules) => Math.Max(cents, Math.Min(cents + rules.DailyCents, rules.MostCents));
}
