using System.IO.Hashing;
using System.Text;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Stores that an online match is running. If the game is closed, the next start can show the outcome.</summary>
public static class MatchInProgress
{
    static IPreferenceStore Store => App.Current.Options.Preferences;

    /// <summary>Identifies the player in the storage keys. Players of different servers can have the same ID.</summary>
    static string Player => $"{User.Suid}_{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(User.AccountId)):x8}";

    static string MatchKey => "matchInProgress_" + Player;

    static string CupKey => "cupInProgress_" + Player;

    static string GoldKey => "matchGold_" + Player;

    static string FeeKey => "matchFee_" + Player;

    static string GemsKey => "matchGems_" + Player;

    static string FinalKey => "cupFinal_" + Player;

    public static bool HasMatch => Store.GetInt(MatchKey) > 0;

    /// <summary>The kind of tournament that the player is in, or <c>None</c>.</summary>
    public static TournamentType Cup => HasMatch ? (TournamentType)Store.GetInt(CupKey) : TournamentType.None;

    /// <summary>
    /// The gold that the player has received for second place in a tournament, or 0. A player who closes the game during the
    /// final still gets this prize.
    /// </summary>
    public static long RunnerUpPrize =>
        Cup != TournamentType.None && Store.GetInt(FinalKey) > 0 ? Gained(GoldKey, User.Gold) : 0;

    /// <summary>Whether the player has won the interrupted match. Only a victory pays more than the entry fee.</summary>
    public static bool WasWon => Gained(GoldKey, User.Gold) > Store.GetInt(FeeKey);

    /// <summary>Stores that a match has begun, with the player's gold and gems. The entry fee must already be deducted.</summary>
    public static void Begin(int fee, TournamentType cup = TournamentType.None)
    {
        Store.Set(MatchKey, 1);
        Store.Set(FeeKey, fee);
        Store.Set(CupKey, (int)cup);
        Store.Set(GoldKey, User.Gold);
        Store.Set(GemsKey, User.Jewel);
    }

    /// <summary>Stores whether the player has reached the final of the tournament.</summary>
    public static void SetCupStep(TournamentStep step) => Store.Set(FinalKey, step == TournamentStep.Final ? 1 : 0);

    /// <summary>Removes the stored match, unless it belongs to a tournament, which may continue.</summary>
    public static void End()
    {
        if (Cup == TournamentType.None)
            Clear();
    }

    /// <summary>Removes the stored match or tournament.</summary>
    public static void Clear() => Store.Delete(MatchKey);

    /// <summary>Returns whether the player got the entry fee back, for example because the servers were shut down.</summary>
    /// <param name="cup">The current state of the player's tournament, or null for other matches.</param>
    public static bool WasRefunded(TournamentInfo? cup = null) =>
        cup is { Round2Ticket: true } || Gained(GemsKey, User.Jewel) > 0
            || (Gained(GoldKey, User.Gold) > 0 && RunnerUpPrize == 0);

    static long Gained(string key, long now) => now - Store.GetLong(key, fallback: now);
}
