using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>A player's current season in the leagues, and their best result.</summary>
sealed class LeagueSeason
{
    /// <summary>The first day of the season, or the default value before the player's first one.</summary>
    public DateTime Date { get; set; }

    public LeagueGrade Grade { get; set; }

    /// <summary>Gold won in this season.</summary>
    public long Gold { get; set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    public LeagueGrade BestGrade { get; set; }

    public int BestRank { get; set; }

    /// <summary>
    /// The result of the previous season, or null. It is reported until the next season ends, and the game shows it once.
    /// </summary>
    public FinishedSeason? Finished { get; set; }
}

/// <param name="Grade">The league in which the player competed.</param>
/// <param name="Box">The reward for the rank.</param>
/// <param name="Gold">Gold won in that season.</param>
sealed record FinishedSeason(
    DateTime Date, LeagueGrade Grade, int Rank, BoxKind Box, long Gold = 0, int Wins = 0, int Losses = 0)
{
    /// <summary>The contents of the reward box, or null if it hasn't been paid yet.</summary>
    public GoldCashItems? Finds { get; set; }
}

/// <summary>
/// The weekly leagues. The players of a league compete in groups. The best ones are promoted, and good ranks earn reward boxes.
/// </summary>
static class Leagues
{
    public static readonly TimeSpan Season = TimeSpan.FromDays(7);

    /// <summary>The start of the first season, a Monday. All other seasons are calculated from it.</summary>
    public static readonly DateTime FirstSeason = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    public const int GroupSize = 60;

    public static void Register(Routes routes)
    {
        routes.On<LeagueGradeTableGetReq>(ShowGrades);
        routes.On<LeagueRankGetReq>(Show);
    }

    public static TimeSpan Left(RequestContext visit) => SeasonOf(visit.Now) + Season - visit.Now.UtcDateTime;

    /// <summary>Adds the result of a duel to the player's season.</summary>
    public static void Count(RequestContext visit, DuelOutcome outcome, long gold)
    {
        var own = Renew(visit);
        own.Gold += gold;
        own.Wins += outcome == DuelOutcome.Won ? 1 : 0;
        own.Losses += outcome == DuelOutcome.Lost ? 1 : 0;
    }

    /// <summary>Returns the additional gold for a win. It depends on the player's league.</summary>
    public static int BonusGold(RequestContext visit, int gold) =>
        (int)(gold * (visit.Tables.LeagueGradeTable.Get(visit.Account.League.Grade)?.BonusGold ?? 0));

    /// <summary>
    /// Returns the share of additional cards that boxes contain, as a fraction. It depends on the player's league.
    /// </summary>
    public static float BonusCards(RequestContext visit) =>
        visit.Tables.LeagueGradeTable.Get(visit.Account.League.Grade)?.BonusCard ?? 0;

    /// <summary>
    /// Returns the player's best rank in the best league that they have reached. If they have just been promoted to
    /// it, this is their current rank.
    /// </summary>
    public static int BestRank(RequestContext visit) => visit.Account.League is { BestRank: 0, Finished: not null } own
        ? GroupNow(visit, own).Rank
        : visit.Account.League.BestRank;

    static ProtocolRes ShowGrades(RequestContext visit, LeagueGradeTableGetReq request) => new LeagueGradeTableGetRes
    {
        LeagueGradeInfos = [.. visit.Tables.LeagueGradeTable.Container.Values.Select(row => new LeagueGradeInfo
        {
            LeagueGradeId = row!.LeagueGradeId,
            LeagueGradeType = (LeagueGrade)row.LeagueGradeType,
            PromotionRatio = row.PromotionRatio,
            DemotedRatio = row.DemotedRatio,
            RewardBoxFinOrUnderLeagueRank = row.RewardBoxFinOrUnderLeagueRank,
            RewardBoxType1 = (BoxKind)row.RewardBoxType1,
            RewardBoxType2 = (BoxKind)row.RewardBoxType2,
            RewardBoxType3 = (BoxKind)row.RewardBoxType3,
            RewardBoxTypeHalf = (BoxKind)row.RewardBoxTypeHalf,
            RewardBoxTypeRest = (BoxKind)row.RewardBoxTypeRest,
            BonusCard = row.BonusCard,
            BonusGold = row.BonusGold,
            BonusLevel = row.BonusLv,
            Enable = row.Enable,
        })],
    };

    /// <summary>
    /// Returns the current ranking of the player's group. The first request after the end of a season
    /// also pays that season's reward.
    /// </summary>
    static ProtocolRes Show(RequestContext visit, LeagueRankGetReq request)
    {
        var own = Renew(visit);
        var answer = new LeagueRankGetRes
        {
            CurrentLeagueInfo = GroupNow(visit, own),
            CurrentLeagueRemainTime = Left(visit),
        };
        if (own.Finished is not { } last)
            return answer;
        answer.BeforeLeagueInfo = Group(
            visit, new() { Date = last.Date, Grade = last.Grade, Gold = last.Gold, Wins = last.Wins, Losses = last.Losses },
            share: 1);
        answer.BeforeLeagueInfo.Rank = last.Rank;
        if (BoxOf(visit, last) is { } box)
        {
            answer.RewardBoxType = last.Box;
            answer.Rewards = last.Finds ??= Grants.GiveAsAmounts(visit, Reason.League, Gift.Box(box.RewardBasicId));
        }
        return answer;
    }

    /// <returns>The reward box, or null if the rank hasn't earned one.</returns>
    static SwingvaleTable.RewardBasic? BoxOf(RequestContext visit, FinishedSeason season) =>
        visit.Tables.RewardBasicTable.Get((RewardBoxType)season.Box, BoxSource.League);

    /// <summary>Ends the player's previous season if it is over, and returns the current one.</summary>
    static LeagueSeason Renew(RequestContext visit)
    {
        var own = visit.Account.League;
        var date = SeasonOf(visit.Now);
        if (own.Date == date)
            return own;
        if (own.Date == default)
            own.Grade = own.BestGrade = LeagueGrade.Rookie;
        else
            End(visit, own);
        (own.Date, own.Gold, own.Wins, own.Losses) = (date, 0, 0, 0);
        return own;
    }

    static void End(RequestContext visit, LeagueSeason own)
    {
        // The reward of an earlier season was never claimed, so it is sent by mail. This happens if a duel around midnight ended
        // that season and the player hasn't opened the rankings since.
        if (own.Finished is { Finds: null } missed && BoxOf(visit, missed) is { } box)
            Mailbox.Send(visit, MailTitle.UnpaidReward, ItemKind.Box, box.RewardBasicId, 1);
        var lines = new LeagueResult(visit.Tables.LeagueGradeTable.Get(own.Grade)!, GroupSize);
        var rank = Group(visit, own, share: 1).Rank;
        own.Finished = new(
            own.Date, own.Grade, rank, own.Wins > 0 ? lines.BoxFor(rank) : BoxKind.None, own.Gold, own.Wins, own.Losses);
        if (own.Grade == own.BestGrade)
            own.BestRank = own.BestRank == 0 ? rank : Math.Min(own.BestRank, rank);
        own.Grade = lines.NextGrade(rank);
        if (own.Grade > own.BestGrade)
            (own.BestGrade, own.BestRank) = (own.Grade, 0);
    }

    static LeagueInfo GroupNow(RequestContext visit, LeagueSeason own) =>
        Group(visit, own, share: Math.Min(1, (visit.Now.UtcDateTime - own.Date) / Season));

    /// <summary>
    /// Returns the ranking of a league group. A player without any gold is always last, so losing duels never improves the rank.
    /// </summary>
    /// <param name="share">The part of the season that is over, from 0 to 1. The simulated players' gold grows with it.</param>
    static LeagueInfo Group(RequestContext visit, LeagueSeason own, double share)
    {
        var pictures = new Dictionary<string, int>();
        var ranks = visit.SimulatedPlayers.GroupOf(visit.Account.Suid, own.Grade, own.Date)
            .Select(suid => TakeTurn(CreateSimulatedRank(visit, own, suid, share)))
            .Append(PublicProfiles.Name(visit.Account, new LeagueRank
            {
                Gold = own.Gold,
                WinCount = own.Wins,
                LoseCount = own.Losses,
                CreateTime = own.Date,
            })).OrderBy(rank => rank.Suid == visit.Account.Suid && rank.Gold == 0).ThenBy(static rank => rank).ToList();
        return new()
        {
            LeagueDate = own.Date,
            Grade = own.Grade,
            Channel = SimulatedPlayers.ChannelOf(visit.Account.Suid, own.Date) + 1,
            Ranks = ranks,
            Rank = ranks.FindIndex(rank => rank.Suid == visit.Account.Suid) + 1,
        };

        // In the first days many players have the same gold, and the earlier one ranks higher. Players with the same picture get
        // different times, so that they aren't listed next to each other.
        LeagueRank TakeTurn(LeagueRank rank)
        {
            var same = pictures[rank.PhotoUrl!] = pictures.GetValueOrDefault(rank.PhotoUrl!) + 1;
            rank.CreateTime = own.Date.AddMinutes(GroupSize - same);
            return rank;
        }
    }

    /// <summary>Returns the row of a simulated player, with the results of their duels so far.</summary>
    static LeagueRank CreateSimulatedRank(RequestContext visit, LeagueSeason own, long suid, double share)
    {
        var (played, won) = SimulatedPlayers.DuelsOf(suid, own.Date, share);
        return PublicProfiles.Name(visit, suid, new LeagueRank
        {
            Gold = (long)won * visit.SimulatedPlayers.ParkOf(suid, own.Grade).WinGold,
            WinCount = won,
            LoseCount = played - won,
        });
    }

    /// <summary>Returns the first day of the season at a given time.</summary>
    public static DateTime SeasonOf(DateTimeOffset now) =>
        FirstSeason + (Season * Math.Floor((now.UtcDateTime - FirstSeason) / Season));
}
