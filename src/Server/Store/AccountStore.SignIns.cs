using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Links accounts to external sign-in services and to further devices of their players.</summary>
sealed partial class AccountStore
{
    public long? FindBySignIn(ExternalSignIn signIn)
    {
        lock (gate)
        {
            return database.Number(
                "SELECT suid FROM sign_in WHERE kind = $1 AND outside = $2", (long)signIn.Kind, signIn.OutsideId);
        }
    }

    /// <summary>Returns the service that the account was last linked to, or <see cref="AccountType.None"/> for a guest.</summary>
    public AccountType GetSignInType(long suid)
    {
        lock (gate)
            return (AccountType)(database.Number("SELECT kind FROM sign_in WHERE suid = $1 ORDER BY rowid DESC", suid) ?? 0);
    }

    /// <summary>Links a player's identity at a sign-in service to an account. It replaces a link to another account.</summary>
    public void LinkSignIn(ExternalSignIn signIn, long suid)
    {
        lock (gate)
        {
            database.Run(
                "INSERT OR REPLACE INTO sign_in (kind, outside, suid) VALUES ($1, $2, $3)",
                (long)signIn.Kind, signIn.OutsideId, suid);
        }
    }

    /// <summary>Removes the account's links to sign-in services. Devices that have stored its login ID stay signed in.</summary>
    public void UnlinkSignIns(long suid)
    {
        lock (gate)
            database.Run("DELETE FROM sign_in WHERE suid = $1", suid);
    }

    /// <summary>
    /// Returns the player who last played on this computer without a sign-in service, or null. Accounts that were created on this
    /// computer are marked. Earlier versions didn't mark them, so without any marks and sign-ins, all accounts are considered.
    /// </summary>
    public long? FindLocalPlayer()
    {
        lock (gate)
        {
            return database.Number(
                """
                SELECT suid FROM account WHERE nickname <> '' AND suid NOT IN (SELECT suid FROM sign_in)
                AND (origin LIKE $1 OR NOT EXISTS (SELECT suid FROM account WHERE origin LIKE $1 UNION SELECT suid FROM sign_in))
                ORDER BY (SELECT max(id) FROM answer WHERE answer.suid = account.suid) DESC
                """,
                AuthReq.HostPrefix + "%");
        }
    }

    /// <summary>Adds a secret login ID to the account, for example for another device. Existing login IDs stay valid.</summary>
    public void AddPass(long suid, string pass)
    {
        lock (gate)
            database.Run("INSERT INTO pass (pass, suid) VALUES ($1, $2)", Hash(pass), suid);
    }
}

/// <summary>A player's identity at an external sign-in service.</summary>
/// <param name="OutsideId">The player's ID at the service.</param>
readonly record struct ExternalSignIn(AccountType Kind, string OutsideId);
