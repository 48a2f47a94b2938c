/*
 * Collects what others may see of a player from the account, wallet, league and ranking data, and
 * only reads them. Profile and Opponent describe the player in the context they are given, so
 * PlayerData.ShowProfile passes a context made for the requested player. The two Name methods fill
 * in ranking rows, one from an account and one for simulated players. Batter is the common helper
 * that combines a batter's card with its outfit.
 */
using Swingvale;

namespace Server;

/// <summary>Creates the data that other players see: profiles, match opponents and rows of rankings.</summary>
static class PublicProfiles
{
    /// <summary>
    /// Other code relies on this for pictures too: ProfileRequests.ChangePhoto returns the same
    /// text, so a player sees their picture in the form that others receive.
    /// </summary>
    public static string PhotoOf(Account account) => account.Profile.PicId > 0 ? $"PicId:{account.Profile.PicId}" : "";

    /// <summary>Fills in a player's name, picture and country in a row of a ranking.</summary>
    public static T Name<T>(Account account, T row) where T : IRankedPlayer
    {
        // Writes into the row it was given and returns it, so the call can be used inside an
        // expression. Scores and other fields of the row aren't touched.
        row.Suid = account.Suid;
        row.Nickname = account.Profile.Nickname;
        row.PhotoUrl = PhotoOf(account);
        row.Country = account.Profile.Country;
        row.PreviousGlobalRank = account.World.LastRank;
        return row;
    }

    /// <summary>Fills in a simulated player's name, picture and country in a row of a ranking.</summary>
    public static T Name<T>(RequestContext visit, long suid, T row) where T : IRankedPlayer
    {
        row.Suid = suid;
        row.Nickname = visit.SimulatedPlayers.NameOf(suid);
        row.PhotoUrl = visit.SimulatedPlayers.PhotoOf(suid);
        row.Country = SimulatedPlayers.CountryOf(suid);
        // The last rank is asked for with today's date, so unlike the country it isn't fixed by
        // the ID alone.
        row.PreviousGlobalRank = visit.SimulatedPlayers.LastRankOf(suid, visit.Today);
        return row;
    }

    /// <summary>
    /// Contains what an opponent is shown for a match, with the selected batter and its equipped
    /// cards. Totals such as wins and losses are only in Profile.
    /// </summary>
    public static UserSlimInfo Opponent(RequestContext visit) => new()
    {
        Nickname = visit.Account.Profile.Nickname,
        PlayerId = visit.Account.Suid,
        Trophy = visit.Account.Parks.AllTrophies,
        PhotoUrl = PhotoOf(visit.Account),
        Batter = Batter(visit.Account, visit.Account.Collection.Batter),
        Country = visit.Account.Profile.Country,
        CurrentLeagueGrade = AtLeastRookie(visit.Account.League.Grade),
        CurrentBattleContinueWinCount = visit.Account.Profile.Streak,
        PreviousGlobalRank = visit.Account.World.LastRank,
        IsNationalTeam = Nations.HasInTeam(visit),
    };

    public static ProfileInfo Profile(RequestContext visit)
    {
        var profile = visit.Account.Profile;
        // Both league grades go through AtLeastRookie, so a grade below Rookie is sent as Rookie
        // and higher ones stay the same. Gold comes from the wallet in the context, and EarnedGold
        // from the separate total in the profile.
        return new()
        {
            Nickname = profile.Nickname,
            PhotoUrl = PhotoOf(visit.Account),
            LeagueGrade = AtLeastRookie(visit.Account.League.Grade),
            Gold = visit.Wallet.AllGold,
            LeagueBestGrade = AtLeastRookie(visit.Account.League.BestGrade),
            LeagueBestRank = Leagues.BestRank(visit),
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
            Batter = Batter(visit.Account, visit.Account.Collection.Batter),
            PreviousGlobalRank = visit.Account.World.LastRank,
            IsNationalTeam = Nations.HasInTeam(visit),
            StadiumId = ParkRules.Farthest(visit),
        };
    }

    /// <summary>Returns the lowest league for players who don't have one yet.</summary>
    static LeagueGrade AtLeastRookie(LeagueGrade grade) => (LeagueGrade)Math.Max((int)LeagueGrade.Rookie, (int)grade);

    /// <summary>Returns a batter's card with all cards that the batter has equipped.</summary>
    public static BatterData2 Batter(Account account, int batter)
    {
        var collection = account.Collection;
        var outfit = collection.GetOutfit(batter);
        var card = collection.Find(CardType.Batter, batter);
        // The requested ID is returned even if the card isn't found. Level 1 and count 0 then
        // stand in for the missing values.
        return new()
        {
            BesBasicId = batter,
            Level = card?.Level ?? 1,
            Count = card?.Count ?? 0,
            Equipments = Worn(CardType.Equipment, outfit.Equipments),
            Skills = Worn(CardType.Skill, outfit.Skills),
        };

        // Levels are looked up in the collection, because the outfit stores only IDs. An ID
        // without a card becomes null instead of being left out, which keeps the later slots in
        // their places.
        CardData2?[] Worn(CardType type, int[] ids) => Array.ConvertAll(
            ids, id => collection.Find(type, id) is { } worn ? new CardData2 { BesBasicId = id, Level = worn.Level } : null);
    }
}
