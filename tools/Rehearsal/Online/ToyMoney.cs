using Server;

/// <summary>Players who needn't save for what they try.</summary>
public static class ToyMoney
{
    extension(LocalServers servers)
    {
        /// <param name="cents">In the player's piggy bank from now on; without a number it is full.</param>
        public void GiveToyMoney(long suid, int? cents = null) =>
            servers.Store.Change(suid, account => account.Customer.Cents = cents ?? GameFiles.Rules.MostCents);
    }
}
