using Server;

/// <summary>Gives players toy money, which pays for packages and gems in the shop and takes days to earn.</summary>
public static class ToyMoneyExtensions
{
    extension(LocalServers servers)
    {
        /// <param name="cents">The new amount in cents, or null for the maximum.</param>
        public void GiveToyMoney(long suid, int? cents = null) =>
            servers.Store.Change(suid, account => account.Customer.Cents = cents ?? GameFiles.Rules.MostCents);
    }
}
