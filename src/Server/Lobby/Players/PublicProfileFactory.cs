/*
 * Turns accounts into the forms that are shown to others, without changing the accounts. Opponent
 * and Profile read everything from the context's account, so the context must belong to the player
 * who is shown, not to the one who is looking. Both use PhotoOf, AtLeastRookie and Batter, so a
 * player's picture, league and batter look the same in a match and in a profile. The two FillIn
 * methods give real and simulated players the same fields, so that they can share a ranking.
 */
using Swingvale;

namespace Server;

/// <summary>Creates the data that other players see: profiles, match opponents and rows of rankings.</summary>
static class PublicProfileFactory
{
    /// <summary>
    /// The picture travels as a text with a prefix, not as a web address: ID 7 becomes "PicId:7".
    /// Without a picture, the text is empty.
    /// </summary>
    public static string PhotoOf(Account account) => account.Profile.PicId > 0 ? $"PicId:{account.Profile.PicId}" : "";

    /// <summary>Fills in a player's ID, name, picture, country and last world rank in a row of a ranking.</summary>
    public static T FillIn<T>(Account account, T row) where T : IRankedPlayer
    {
        // Only the shared fields are set, and the rest of the row stays as the caller made it.
        // Callers should use the returned row, because a struct passed as T is a copy.
        row.Suid = account.Suid;
        row.Nickname = account.Profile.Nickname;
        row.PhotoUrl = PhotoOf(account);
        row.Country = account.Profile.Country;
        row.PreviousGlobalRank = account.World.LastRank;
        return row;
    }

    /// <summary>Fills in a simulated player's ID, name, picture, country and last world rank in a row of a ranking.</summary>
    public static T FillIn<T>(RequestContext context, long suid, T row) where T : IRankedPlayer
    {
        // Simulated players have no account here, so the values are obtained from the ID. The
        // country needs nothing else, while the last rank also depends on the day.
        row.Suid = suid;
        row.Nickname = context.SimulatedPlayers.NameOf(suid);
        row.PhotoUrl = context.SimulatedPlayers.PhotoOf(suid);
        row.Country = SimulatedPlayers.CountryOf(suid);
        row.PreviousGlobalRank = context.SimulatedPlayers.LastRankOf(suid, context.Today);
        return row;
    }

    /// <summary>
    /// A short form of the profile for a match. The win count is the current streak, not the best
    /// one.
    /// </summary>
    public static UserSlimInfo Opponent(RequestContext context) => new()
    {
        Nickname = context.Account.Profile.Nickname,
        PlayerId = context.Account.Suid,
        Trophy = context.Account.Parks.AllTrophies,
        PhotoUrl = PhotoOf(context.Account),
        Batter = Batter(context.Account, context.Account.Collection.Batter),
        Country = context.Account.Profile.Country,
        CurrentLeagueGrade = AtLeastRookie(context.Account.League.Grade),
        CurrentBattleContinueWinCount = context.Account.Profile.Streak,
        PreviousGlobalRank = context.Account.World.LastRank,
        IsNationalTeam = CountryRankingService.IsInTeam(context),
    };

    public static ProfileInfo Profile(RequestContext context)
    {
        var profile = context.Account.Profile;
        // Two streaks are sent: BattleContinueWinCount is the best one, and
        // CurrentBattleContinueWinCount is the one still running. Mixing them up would compile,
        // because both are whole numbers.
        return new()
        {
            Nickname = profile.Nickname,
            PhotoUrl = PhotoOf(context.Account),
            LeagueGrade = AtLeastRookie(context.Account.League.Grade),
            Gold = context.Wallet.AllGold,
            LeagueBestGrade = AtLeastRookie(context.Account.League.BestGrade),
            LeagueBestRank = LeagueService.BestRank(context),
            Trophy = context.Account.Parks.AllTrophies,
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
            Batter = Batter(context.Account, context.Account.Collection.Batter),
            PreviousGlobalRank = context.Account.World.LastRank,
            IsNationalTeam = CountryRankingService.IsInTeam(context),
            StadiumId = ParkProgression.GetLastParkId(context),
        };
    }

    /// <summary>Returns the same league, or the lowest one for players who don't have a league yet.</summary>
    static LeagueGrade AtLeastRookie(LeagueGrade grade) => (LeagueGrade)Math.Max((int)LeagueGrade.Rookie, (int)grade);

    /// <summary>Returns a batter's card with all cards that the batter has equipped.</summary>
    public static BatterData2 Batter(Account account, int batter)
    {
        var collection = account.Collection;
        var outfit = collection.GetOutfit(batter);
        var card = collection.Find(CardType.Batter, batter);
        // A batter that isn't in the collection still gives a valid card, with level 1 and count
        // 0, so callers needn't handle null.
        return new()
        {
            BesBasicId = batter,
            Level = card?.Level ?? 1,
            Count = card?.Count ?? 0,
            Equipments = Equipped(CardType.Equipment, outfit.Equipments),
            Skills = Equipped(CardType.Skill, outfit.Skills),
        };

        // The result has as many entries as the outfit, in the same order, so each card stays in
        // its slot. If the slots hold 5, 0 and 9 and only 5 and 9 are owned, the middle entry is
        // null.
        CardData2?[] Equipped(CardType type, int[] ids) => Array.ConvertAll(
            ids, id => collection.Find(type, id) is { } owned ? new CardData2 { BesBasicId = id, Level = owned.Level } : null);
    }
}
