using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The cup that the player is in, remembered beyond the end of the game: when it was closed in the middle, the next start says
/// what has become of the cup.
/// </summary>
public static class CupInProgress
{
    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    static string TypeKey => "cupInProgress_" + User.Suid;

    static string GoldKey => "cupGold_" + User.Suid;

    static string GemsKey => "cupGems_" + User.Suid;

    static string FinalKey => "cupFinal_" + User.Suid;

    /// <summary>None for a player who isn't in a cup.</summary>
    public static TournamentType Type => (TournamentType)Store.GetInt(TypeKey);

    /// <summary>
    /// What the second of eight was paid. A player who closed the game from the semifinal's victory on has come so far.
    /// </summary>
    public static long SecondPrize => Store.GetInt(FinalKey) > 0 ? Gained(GoldKey, User.Gold) : 0;

    /// <summary>A match begins. The fee has left the purse.</summary>
    public static void Remember(TournamentType type)
    {
        Store.Set(TypeKey, (int)type);
        Store.Set(GoldKey, User.Gold);
        Store.Set(GemsKey, User.Jewel);
        Store.Flush(); // nobody knows how the game will end
    }

    /// <summary>The bracket has told where the player stands.</summary>
    public static void Reach(TournamentStep step) => Store.Set(FinalKey, step == TournamentStep.Final ? 1 : 0);

    /// <summary>The cup has ended before the player's eyes.</summary>
    public static void Forget() => Store.Delete(TypeKey);

    /// <summary>Servers that went down in the middle give back what was paid; a player who closed the game has lost.</summary>
    public static bool WasPaidBack(TournamentInfo info) =>
        info.Round2Ticket || Gained(GemsKey, User.Jewel) > 0 || (Gained(GoldKey, User.Gold) > 0 && SecondPrize == 0);

    static long Gained(string key, long now) => now - Store.GetLong(key, fallback: now);
}
