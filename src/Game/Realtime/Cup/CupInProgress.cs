using System.Globalization;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The cup that the player is in, remembered beyond the end of the game: when it was closed in the middle, the next start says
/// what has become of the cup.
/// </summary>
static class CupInProgress
{
    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    static string TypeKey => "cupInProgress_" + User.Suid;

    static string PurseKey => "cupPurse_" + User.Suid;

    /// <summary>Both are paid with, so a fee that was given back shows in their sum.</summary>
    static long Purse => User.Gold + User.Jewel;

    /// <summary>None for a player who isn't in a cup.</summary>
    public static TournamentType Type => (TournamentType)Store.GetInt(TypeKey);

    /// <summary>A match begins. The fee has left the purse.</summary>
    public static void Remember(TournamentType type)
    {
        Store.Set(TypeKey, (int)type);
        Store.Set(PurseKey, Purse.ToString(CultureInfo.InvariantCulture));
        Store.Flush(); // nobody knows how the game will end
    }

    /// <summary>The cup has ended before the player's eyes.</summary>
    public static void Forget() => Store.Delete(TypeKey);

    /// <summary>Servers that went down in the middle give back what was paid; a player who closed the game has lost.</summary>
    public static bool WasPaidBack(TournamentInfo info) =>
        info.Round2Ticket
            || (long.TryParse(Store.GetText(PurseKey), CultureInfo.InvariantCulture, out var purse) && Purse > purse);
}
