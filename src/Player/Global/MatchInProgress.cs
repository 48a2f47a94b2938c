using System.IO.Hashing;
using System.Text;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The match with others that the player is in, or their cup, remembered beyond the end of the game: when it was closed in the
/// middle, the next start says what has become of it.
/// </summary>
public static class MatchInProgress
{
    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    /// <summary>
    /// By their number alone, a player could be told at home of a match at a friend's: earlier versions gave out the same ones
    /// everywhere.
    /// </summary>
    static string Player => $"{User.Suid}_{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(User.AccountId)):x8}";

    static string MatchKey => "matchInProgress_" + Player;

    static string CupKey => "cupInProgress_" + Player;

    static string GoldKey => "matchGold_" + Player;

    static string FeeKey => "matchFee_" + Player;

    static string GemsKey => "matchGems_" + Player;

    static string FinalKey => "cupFinal_" + Player;

    public static bool IsOpen => Store.GetInt(MatchKey) > 0;

    /// <summary>None for a player who isn't in a cup.</summary>
    public static TournamentType Cup => IsOpen ? (TournamentType)Store.GetInt(CupKey) : TournamentType.None;

    /// <summary>
    /// What the second of eight was paid. A player who closed the game from the semifinal's victory on has come so far.
    /// </summary>
    public static long SecondPrize =>
        Cup != TournamentType.None && Store.GetInt(FinalKey) > 0 ? Gained(GoldKey, User.Gold) : 0;

    /// <summary>Everybody else had left it before the player did.</summary>
    public static bool WasWon => Gained(GoldKey, User.Gold) > Store.GetInt(FeeKey);

    /// <summary>A match begins. The fee has left the purse.</summary>
    public static void Remember(int fee, TournamentType cup = TournamentType.None)
    {
        Store.Set(MatchKey, 1);
        Store.Set(FeeKey, fee);
        Store.Set(CupKey, (int)cup);
        Store.Set(GoldKey, User.Gold);
        Store.Set(GemsKey, User.Jewel);
    }

    /// <summary>The bracket has told where the player stands.</summary>
    public static void Reach(TournamentStep step) => Store.Set(FinalKey, step == TournamentStep.Final ? 1 : 0);

    /// <summary>The player knows that the match is over for them. Their cup may go on.</summary>
    public static void End()
    {
        if (Cup == TournamentType.None)
            Forget();
    }

    /// <summary>It has ended before the player's eyes.</summary>
    public static void Forget() => Store.Delete(MatchKey);

    /// <summary>Servers that went down in the middle give back what was paid; a player who closed the game has lost.</summary>
    /// <param name="cup">How the player's cup stands now, if it was one.</param>
    public static bool WasPaidBack(TournamentInfo? cup = null) =>
        cup is { Round2Ticket: true } || Gained(GemsKey, User.Jewel) > 0 || (Gained(GoldKey, User.Gold) > 0 && SecondPrize == 0);

    static long Gained(string key, long now) => now - Store.GetLong(key, fallback: now);
}
