using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Sign-ins of other services, each with the account that it opens, and the passes of an account's further devices.
/// </summary>
sealed partial class AccountStore
{
    /// <returns>The player's number, or null for a sign-in that opens no account.</returns>
    public long? FindBySignIn(SignIn signIn)
    {
        lock (gate)
        {
            return database.Number(
                "SELECT suid FROM sign_in WHERE kind = $1 AND outside = $2", (long)signIn.Kind, signIn.OutsideId);
        }
    }

    /// <returns>None for a guest.</returns>
    public AccountType TieOf(long suid)
    {
        lock (gate)
            return (AccountType)(database.Number("SELECT kind FROM sign_in WHERE suid = $1 ORDER BY rowid DESC", suid) ?? 0);
    }

    /// <summary>From now on the sign-in opens this account, and no other.</summary>
    public void Tie(SignIn signIn, long suid)
    {
        lock (gate)
        {
            database.Run(
                "INSERT OR REPLACE INTO sign_in (kind, outside, suid) VALUES ($1, $2, $3)",
                (long)signIn.Kind, signIn.OutsideId, suid);
        }
    }

    /// <summary>No sign-in opens it any more; its devices' passes stay good.</summary>
    public void Untie(long suid)
    {
        lock (gate)
            database.Run("DELETE FROM sign_in WHERE suid = $1", suid);
    }

    /// <summary>
    /// Who has last played at home with nothing but a pass. Earlier versions didn't note who was a friend: their accounts count
    /// only while nobody is known to play at home, which a sign-in tells, too.
    /// </summary>
    public long? FindAtHome()
    {
        lock (gate)
        {
            return database.Number(
                """
                SELECT suid FROM account WHERE nickname <> '' AND suid NOT IN (SELECT suid FROM sign_in)
                AND (origin LIKE $1 OR NOT EXISTS (SELECT suid FROM account WHERE origin LIKE $1 UNION SELECT suid FROM sign_in))
                ORDER BY (SELECT max(id) FROM answer WHERE answer.suid = account.suid) DESC
                """,
                AuthReq.HostMark + "%");
        }
    }

    /// <summary>One more device has the account. The passes of the others stay good.</summary>
    public void AddPass(long suid, string pass)
    {
        lock (gate)
            database.Run("INSERT INTO pass (pass, suid) VALUES ($1, $2)", Hash(pass), suid);
    }
}

/// <summary>Who somebody is, according to a sign-in service.</summary>
/// <param name="OutsideId">The service's own name for the player.</param>
readonly record struct SignIn(AccountType Kind, string OutsideId);
