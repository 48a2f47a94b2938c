/*
 * Turns an account into the forms in which a player is shown: Opponent gives a short one and
 * Profile a full one with the career records. Both take the picture from PhotoOf and the batter
 * from CurrentBatter, so these look the same in each. Nothing here changes the account.
 */
using Swingvale;

namespace Server;

/// <summary>How others see a player.</summary>
static class Faces
{
    /// <summary>
    /// Refers to a picture by number, as in "PicId:7". Zero or less means no picture and gives an
    /// empty text.
    /// </summary>
    public static string PhotoOf(Account account) => account.Profile.PicId > 0 ? $"PicId:{account.Profile.PicId}" : "";

    public static UserSlimInfo Opponent(Visit visit) => new()
    {
        Nickname = visit.Account.Profile.Nickname,
        PlayerId = visit.Account.Suid,
        Trophy = visit.Account.Parks.AllTrophies,
        PhotoUrl = PhotoOf(visit.Account),
        Batter = CurrentBatter(visit.Account),
        Country = visit.Account.Profile.Country,
        CurrentBattleContinueWinCount = visit.Account.Profile.Streak,
    };

    /// <summary>
    /// Trophy is the sum over all ballparks, so 100 in one and 40 in another show as 140. StadiumId
    /// is 0 if no duel ballpark is unlocked.
    /// </summary>
    public static ProfileInfo Profile(Visit visit)
    {
        var profile = visit.Account.Profile;
        return new()
        {
            Nickname = profile.Nickname,
            PhotoUrl = PhotoOf(visit.Account),
            Trophy = visit.Account.Parks.AllTrophies,
            EarnedGold = profile.EarnedGold,
            TournamentVictoryCount = profile.CupsWon,
            BattleRoyaleVictoryCount = profile.RoyalesWon,
            BattleGameCount = profile.Duels,
            BattleWinCount = profile.DuelsWon,
            BattleLoseCount = profile.DuelsLost,
            BattleContinueWinCount = profile.BestStreak,
            CurrentBattleContinueWinCount = profile.Streak,
            BestHitDistance = profile.BestDistance,
            BestCombo = profile.BestCombo,
            BestContinueCritical = profile.BestCritical,
            Country = profile.Country,
            Batter = CurrentBatter(visit.Account),
            StadiumId = ParkRules.Farthest(visit),
        };
    }

    /// <summary>
    /// A batter without a saved outfit gets a new, default one, and a batter without a card counts
    /// as level 1 with 0 copies, so neither case fails.
    /// </summary>
    static BatterData2 CurrentBatter(Account account)
    {
        var collection = account.Collection;
        var outfit = collection.Outfits.GetValueOrDefault(collection.Batter) ?? new();
        var card = collection.Find(CardType.Batter, collection.Batter);
        return new()
        {
            BesBasicId = collection.Batter,
            Level = card?.Level ?? 1,
            Count = card?.Count ?? 0,
            Equipments = Worn(CardType.Equipment, outfit.Equipments),
            Skills = Worn(CardType.Skill, outfit.Skills),
        };

        // Keeps each item in its slot: if the second of three IDs has no card in the collection,
        // the result has null in second place. Levels come from the collection, because the outfit
        // holds only IDs.
        CardData2?[] Worn(CardType type, int[] ids) =>
            Array.ConvertAll(ids, id => collection.Find(type, id) is { } worn ? new CardData2 { BesBasicId = id, Level = worn.Level } : null);
    }
}
