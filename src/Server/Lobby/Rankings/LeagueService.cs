using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>A player's current season in the leagues, and their best result.</summary>
sealed class LeagueProgress
{
    /// <summary>The first day of the season, or the default value if the player hasn't taken part in any season yet.</summary>
    public DateTime Date { get; set; }

    public LeagueGrade Grade { get; set; }

    public long Gold { get; set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    public LeagueGrade BestGrade { get; set; }

    public int BestRank { get; set; }

    /// <summary>The result of the player's previous season, or null.</summary>
    public LeagueSeasonResult? Finished { get; set; }
}

sealed record LeagueSeasonResult(
    DateTime Date, LeagueGrade Grade, int Rank, BoxKind Box, long Gold = 0, int Wins = 0, int Losses = 0)
{
    /// <summary>The contents of the season's reward box, or null if the player hasn't received a box.</summary>
    public GoldCashItems? Finds { get; set; }
}

/// <summary>The weekly leagues. Players compete in groups for gold. Good ranks earn promotions and reward boxes.</summary>
static class LeagueService
{
    public static readonly TimeSpan Season = TimeSpan.FromDays(7);

    /// <summary>The start of the first season, a Monday. All other seasons are calculated from it.</summary>
    public static readonly DateTime FirstSeason = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    public const int GroupSize = 60;

    public static void Register(RequestRouter routes)
    {
        routes.On<LeagueGradeTableGetReq>(ShowGrades);
        routes.On<LeagueRankGetReq>(Show);
    }

    public static TimeSpan GetTimeLeft(RequestContext context) => SeasonOf(context.Now) + Season - context.Now.UtcDateTime;

    public static void Count(RequestContext context, DuelOutcome outcome, long gold)
    {
        var own = Renew(context);
        own.Gold += gold;
        own.Wins += outcome == DuelOutcome.Won ? 1 : 0;
        own.Losses += outcome == DuelOutcome.Lost ? 1 : 0;
    }

    /// <summary>Returns the additional gold for a win. It depends on the player's league.</summary>
    public static int BonusGold(RequestContext context, int gold) =>
        (int)(gold * (context.Tables.LeagueGradeTable.Get(context.Account.League.Grade)?.BonusGold ?? 0));

    /// <summary>Returns the league's bonus for the number of cards in boxes. For example, 0.05 means 5 % more.</summary>
    public static float BonusCards(RequestContext context) =>
        context.Tables.LeagueGradeTable.Get(context.Account.League.Grade)?.BonusCard ?? 0;

    /// <summary>Returns the best rank in the player's highest league, or 0 until the player's first season is over.</summary>
    public static int BestRank(RequestContext context) => context.Account.League is { BestRank: 0, Finished: not null } own
        ? GetCurrentGroup(context, own).Rank
        : context.Account.League.BestRank;

    static ProtocolRes ShowGrades(RequestContext context, LeagueGradeTableGetReq request) => new LeagueGradeTableGetRes
    {
        LeagueGradeInfos = [.. context.Tables.LeagueGradeTable.Container.Values.Select(row => new LeagueGradeInfo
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

    /// <summary>Returns the ranking of the player's group. The first request after a season also pays its reward.</summary>
    static ProtocolRes Show(RequestContext context, LeagueRankGetReq request)
    {
        var own = Renew(context);
        var answer = new LeagueRankGetRes
        {
            CurrentLeagueInfo = GetCurrentGroup(context, own),
            CurrentLeagueRemainTime = GetTimeLeft(context),
        };
        if (own.Finished is not { } last)
            return answer;
        answer.BeforeLeagueInfo = CreateGroup(
            context, new() { Date = last.Date, Grade = last.Grade, Gold = last.Gold, Wins = last.Wins, Losses = last.Losses },
            share: 1);
        answer.BeforeLeagueInfo.Rank = last.Rank;
        if (FindRewardBox(context, last) is { } box)
        {
            answer.RewardBoxType = last.Box;
            answer.Rewards = last.Finds ??= ItemGranter.GiveAndReturnAmounts(
                context, WalletChangeReason.League, RewardToItemConverter.Box(box.RewardBasicId));
        }
        return answer;
    }

    /// <summary>Returns the reward box for a season, or null if the player hasn't earned one.</summary>
    static SwingvaleTable.RewardBasic? FindRewardBox(RequestContext context, LeagueSeasonResult season) =>
        context.Tables.RewardBasicTable.Get((RewardBoxType)season.Box, RewardBoxOccasion.League);

    /// <summary>Ends the player's previous season if it is over, and returns the current one.</summary>
    static LeagueProgress Renew(RequestContext context)
    {
        var own = context.Account.League;
        var date = SeasonOf(context.Now);
        if (own.Date == date)
            return own;
        if (own.Date == default)
            own.Grade = own.BestGrade = LeagueGrade.Rookie;
        else
            EndSeason(context, own);
        (own.Date, own.Gold, own.Wins, own.Losses) = (date, 0, 0, 0);
        return own;
    }

    static void EndSeason(RequestContext context, LeagueProgress own)
    {
        // If the reward for an earlier season was never paid, send it by mail, because that result is replaced below.
        if (own.Finished is { Finds: null } missed && FindRewardBox(context, missed) is { } box)
            MailService.Send(context, MailTitle.UnpaidReward, ItemKind.Box, box.RewardBasicId, 1);
        var result = new LeagueSeasonRules(context.Tables.LeagueGradeTable.Get(own.Grade)!, GroupSize);
        var rank = CreateGroup(context, own, share: 1).Rank;
        own.Finished = new(
            own.Date, own.Grade, rank, own.Wins > 0 ? result.GetBox(rank) : BoxKind.None, own.Gold, own.Wins, own.Losses);
        if (own.Grade == own.BestGrade)
            own.BestRank = own.BestRank == 0 ? rank : Math.Min(own.BestRank, rank);
        own.Grade = result.GetNextGrade(rank);
        if (own.Grade > own.BestGrade)
            (own.BestGrade, own.BestRank) = (own.Grade, 0);
    }

    static LeagueInfo GetCurrentGroup(RequestContext context, LeagueProgress own) =>
        CreateGroup(context, own, share: Math.Min(1, (context.Now.UtcDateTime - own.Date) / Season));

    /// <summary>Returns the player's group, ranked by gold. The player is last until they have won any gold.</summary>
    /// <param name="share">The part of the season that is over, from 0 to 1. The simulated players' gold grows with it.</param>
    static LeagueInfo CreateGroup(RequestContext context, LeagueProgress own, double share)
    {
        var pictures = new Dictionary<string, int>();
        var ranks = context.SimulatedPlayers.GroupOf(context.Account.Suid, own.Grade, own.Date)
            .Select(suid => SeparatePictures(CreateSimulatedRank(context, own, suid, share)))
            .Append(PublicProfileFactory.FillIn(context.Account, new LeagueRank
            {
                Gold = own.Gold,
                WinCount = own.Wins,
                LoseCount = own.Losses,
                CreateTime = own.Date,
            })).OrderBy(rank => rank.Suid == context.Account.Suid && rank.Gold == 0).ThenBy(static rank => rank).ToList();
        return new()
        {
            LeagueDate = own.Date,
            Grade = own.Grade,
            Channel = SimulatedPlayers.ChannelOf(context.Account.Suid, own.Date) + 1,
            Ranks = ranks,
            Rank = ranks.FindIndex(rank => rank.Suid == context.Account.Suid) + 1,
        };

        // Players with equal results are sorted by CreateTime. In the first days of a season, most results are equal. So give
        // simulated players with the same picture different times, to spread them over the list.
        LeagueRank SeparatePictures(LeagueRank rank)
        {
            var same = pictures[rank.PhotoUrl!] = pictures.GetValueOrDefault(rank.PhotoUrl!) + 1;
            rank.CreateTime = own.Date.AddMinutes(GroupSize - same);
            return rank;
        }
    }

    /// <summary>Returns the row of a simulated player, with the results of their duels so far.</summary>
    static LeagueRank CreateSimulatedRank(RequestContext context, LeagueProgress own, long suid, double share)
    {
        var (played, won) = SimulatedPlayers.CountDuels(suid, own.Date, share);
        return PublicProfileFactory.FillIn(context, suid, new LeagueRank
        {
            Gold = (long)won * context.SimulatedPlayers.ParkOf(suid, own.Grade).WinGold,
            WinCount = won,
            LoseCount = played - won,
        });
    }

    /// <summary>Returns the first day of the season at a given time.</summary>
    public static DateTime SeasonOf(DateTimeOffset now) =>
        FirstSeason + (Season * Math.Floor((now.UtcDateTime - FirstSeason) / Season));
}
