using Server;

/// <summary>Finds payments of gold or gems that the player didn't intend.</summary>
sealed class UnintendedPaymentDetector(MonkeySession session) : ProblemDetector(session), IDisposable
{
    /// <summary>Maximum time between a click and its payment on a working connection, in seconds.</summary>
    const float MaxPaymentDelay = 20;

    /// <summary>Reasons for changes of the balance that can come long after the last click, such as entry fees.</summary>
    static readonly string[] later = [nameof(WalletChangeReason.Entrance), nameof(WalletChangeReason.Tournament), nameof(
        WalletChangeReason.Royale)];

    AccountDatabase? database;
    long lastEntry = -1;

    public override void AfterAction()
    {
        database ??= AccountDatabase.OpenReadOnly(Session.Monkey.Accounts);
        var (isFirst, last) = (lastEntry < 0, "");
        foreach (var row in database.Rows(
            "SELECT id, reason, gold + free_gold, cash + free_cash FROM ledger WHERE id > $1 AND suid = $2",
            lastEntry, User.Suid))
        {
            var (reason, gold, gems) = ((string)row[1], (long)row[2], (long)row[3]);
            lastEntry = (long)row[0];
            if (isFirst || gold >= 0 && gems >= 0 || Session.TimeSinceFault < MaxPaymentDelay)
                continue;
            if (Explain(reason) is { } fault)
                Session.Find($"{fault}: {reason}", $"{gold} gold, {gems} gems. {Session.Clicks.Unseen}");
            else if (reason == last && Session.Clicks.IsDouble)
                Session.Find($"A double click paid twice: {reason}", $"{gold} gold, {gems} gems the second time.");
            last = reason;
        }
    }

    public void Dispose() => database?.Dispose();

    string? Explain(string reason) =>
        Session.Clicks.Unseen.Length > 0 ? "A click paid that was meant for something else"
        : Session.Now - Session.Clicks.LastInput > MaxPaymentDelay && !later.Contains(reason) ? "A payment without a click"
        : null;
}
